import type { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { combineLatest, map, OperatorFunction, take } from 'rxjs';
import { cmsSlideRestrictionFilter, Restricted } from './cms-slide-restriction-filter';

/** Only what whoever looks may see, from the moment on when it is known who that is. */
export function forWhoeverLooks<Item extends Restricted>(
  authorization: AuthorizationService,
): OperatorFunction<readonly Item[], Item[]> {
  return (items$) =>
    combineLatest([
      items$,
      authorization.walletInfoMisc$,
      // Comes with the first answer about the user.
      authorization.getUserCountryWithDefault().pipe(take(1)),
    ]).pipe(map(([items, user]) => cmsSlideRestrictionFilter([items, user])));
}
