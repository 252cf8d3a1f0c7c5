/*
 * An effect fills `vars` from the input and rebuilds the embedded view whenever the input changes.
 * The template reads `vars` through its context and writes to it through the two update functions.
 * Both change the object in place and then ask for a check.
 */
import {
  ChangeDetectorRef,
  Directive,
  TemplateRef,
  ViewContainerRef,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';

export interface TemplateVarContext<T extends object> {
  readonly vars: T;
  readonly updateVar: <K extends keyof T>(key: K, value: T[K]) => void;
  readonly updateVarObject: <K extends keyof T, S extends keyof T[K]>(key: K, subKey: S, value: T[K][S]) => void;
}

/** Gives a template variables of its own. They start as a copy of the first record given, and outlive later ones. */
@Directive({ selector: '[templateVar]' })
export class TemplateVarDirective<T extends object> {
  readonly templateVar = input.required<T | null | undefined>();

  private readonly template = inject<TemplateRef<TemplateVarContext<T>>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);
  private readonly changeDetector = inject(ChangeDetectorRef);
  private vars?: T;

  constructor() {
    effect(() => {
      const initial = this.templateVar();
      // Null or undefined leaves `vars` open for a later record. The clone is deep, so nested
      // updates stay out of the caller's record; a record holding functions would make it throw.
      this.vars ??= initial ? structuredClone(initial) : undefined;
      // Signals read while the view is built would otherwise become dependencies of this effect.
      untracked(() => this.createView());
    });
  }

  static ngTemplateContextGuard<T extends object>(
    _directive: TemplateVarDirective<T>,
    _context: unknown,
  ): _context is TemplateVarContext<T> {
    return true;
  }

  createView(): void {
    this.container.clear();
    const { vars } = this;
    if (vars) {
      this.container.createEmbeddedView(this.template, {
        vars,
        updateVar: (key, value) => {
          vars[key] = value;
          // A write to a plain property notifies nobody, so an OnPush parent would not be redrawn
          // without this.
          this.changeDetector.markForCheck();
        },
        updateVarObject: (key, subKey, value) => {
          vars[key][subKey] = value;
          this.changeDetector.markForCheck();
        },
      });
    }
  }
}
