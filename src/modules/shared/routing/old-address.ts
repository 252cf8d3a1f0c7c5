import { AppRoute } from './app-route';
import { RedirectGuard } from './redirect.guard';
import { guardEntry } from './route-guards';

/** A route for addresses from the time when the ids came before the names. */
export function oldAddress(path: string): AppRoute {
  return { path, pathMatch: 'full', ...guardEntry(RedirectGuard), children: [] };
}
