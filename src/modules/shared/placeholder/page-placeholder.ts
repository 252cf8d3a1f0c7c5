import { AppRoutes, RouteData } from '../routing/app-route';
import { PagePlaceholderComponent } from './page-placeholder.component';

/** The routes of a section that is not there yet: one page for its own address and all below it. */
export function pagePlaceholder(data?: RouteData): AppRoutes {
  return [{ path: '**', component: PagePlaceholderComponent, data }];
}
