import { ActivatedRoute } from '@angular/router';

/** The deepest route that is reached by the first child of each route. */
export function findLastActivatedRouteChild(route: ActivatedRoute): ActivatedRoute {
  return route.firstChild ? findLastActivatedRouteChild(route.firstChild) : route;
}
