/** The deepest route that is reached by the first child of each route. */
export function findLastActivatedRouteChild<Route extends { readonly firstChild: Route | null }>(route: Route): Route {
  return route.firstChild ? findLastActivatedRouteChild(route.firstChild) : route;
}
