import { Type, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Route, RouterStateSnapshot } from '@angular/router';

type Question = 'canActivate' | 'canActivateChild' | 'canDeactivate';

/** Asks these guards before the route opens. */
export function guardEntry(...guards: Type<object>[]): Pick<Route, 'canActivate'> {
  return { canActivate: guards.map((guard) => ask(guard, 'canActivate')) };
}

/** Asks these guards before the route opens and before each page below it does. */
export function guardSection(...guards: Type<object>[]): Pick<Route, 'canActivate' | 'canActivateChild'> {
  return { ...guardEntry(...guards), canActivateChild: guards.map((guard) => ask(guard, 'canActivateChild')) };
}

/** Tells these guards when the route opens and when it is left. */
export function guardVisit(...guards: Type<object>[]): Pick<Route, 'canActivate' | 'canDeactivate'> {
  return {
    ...guardEntry(...guards),
    canDeactivate: guards.map((guard) => () => ask(guard, 'canDeactivate')(undefined as never, undefined as never)),
  };
}

function ask(guard: Type<object>, question: Question) {
  return (route: ActivatedRouteSnapshot, state: RouterStateSnapshot) => {
    const asked = inject(guard) as Partial<Record<Question, (...args: unknown[]) => boolean>>;
    return asked[question]?.(route, state) ?? true;
  };
}
