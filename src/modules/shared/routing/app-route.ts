import { Data, Route } from '@angular/router';

/** A route as this app writes it: with the page's name for the breadcrumb beside its path. */
export interface AppRoute extends Route {
  label?: string;
  /** The path of a route with a `matcher`, in lower case: the router refuses `path` beside one. */
  matchedPath?: string;
  data?: RouteData;
  children?: AppRoutes;
}

export type AppRoutes = AppRoute[];

/** What guards, breadcrumb and the frame around the pages read of a route; sections add keys of their own. */
export interface RouteData extends Data {
  /** The section that the page belongs to. */
  subPage?: string;
  subSubPage?: string;
  subPageParent?: string;
  /** The breadcrumb label of a route without one of its own. */
  label?: string;
  icon?: string;
  breadcrumbVisible?: boolean;
  /** The page stands without the bar that shows the way to it. */
  hideBreadcrumb?: boolean;
  topNavSportsVisible?: boolean;
  /** Most users go on to this page: it loads while they still see the one before. */
  preload?: boolean;
}
