import { config } from '@environments';

interface Hooks {
  ngOnInit?(): void;
  ngOnDestroy?(): void;
}

/**
 * Puts classes on the page's body while a component lives, in every brand or only in those named. The classes aren't
 * counted: the first of two live components that goes takes a shared class with it.
 */
export function BodyClass(classNames: readonly string[], brands: readonly string[] = []) {
  return (component: { readonly prototype: object }): void => {
    // The framework reads both methods from the prototype when the first instance is made.
    const hooks = component.prototype as Hooks;
    const { ngOnInit, ngOnDestroy } = hooks;
    const classes = classNames.filter((className) => className !== '');

    hooks.ngOnInit = function (this: unknown): void {
      if (brands.length === 0 || brands.includes(config.brand)) {
        document.body?.classList.add(...classes);
      }
      ngOnInit?.call(this);
    };
    hooks.ngOnDestroy = function (this: unknown): void {
      document.body?.classList.remove(...classes);
      ngOnDestroy?.call(this);
    };
  };
}
