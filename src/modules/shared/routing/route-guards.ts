import { Type } from '@angular/core';
import {
  CanActivate,
  CanActivateChild,
  CanDeactivate,
  Route,
  mapToCanActivate,
  mapToCanActivateChild,
  mapToCanDeactivate,
} from '@angular/router';

/** Asks these guards before the route opens. */
export function guardEntry(...guards: Type<CanActivate>[]): Pick<Route, 'canActivate'> {
  return { canActivate: mapToCanActivate(guards) };
}

/** Asks these guards before the route opens and before each page below it does. */
export function guardSection(
  ...guards: Type<CanActivate & CanActivateChild>[]
): Pick<Route, 'canActivate' | 'canActivateChild'> {
  return { canActivate: mapToCanActivate(guards), canActivateChild: mapToCanActivateChild(guards) };
}

/** Asks these guards before the route opens and before it is left. */
export function guardVisit(
  ...guards: Type<CanActivate & CanDeactivate<unknown>>[]
): Pick<Route, 'canActivate' | 'canDeactivate'> {
  return { canActivate: mapToCanActivate(guards), canDeactivate: mapToCanDeactivate(guards) };
}
