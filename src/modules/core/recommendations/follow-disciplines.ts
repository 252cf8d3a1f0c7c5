import { inject } from '@angular/core';
import { deepEqual, pluck } from '@modules/shared/helpers/pure-utils';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { DisciplinesByLeague } from './disciplines-by-league';
import { distinctUntilChanged, filter, Observable, of, shareReplay, startWith, switchMap, throwIfEmpty } from 'rxjs';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';
import { repeatFailed } from './look-up-again';
import { SportsGroupsHelper } from './sports-groups-helper.service';

/** The disciplines of the leagues at hand, looked up when other leagues come; shared by all readers. */
export function followDisciplines(
  leagues$: Observable<readonly SportsGroupWithCountApi2[]>,
): Observable<DisciplinesByLeague> {
  const helper = inject(SportsGroupsHelper);
  const { refresh$ } = inject(OfferRefreshService);
  return leagues$.pipe(
    distinctUntilChanged((a, b) => deepEqual(pluck(a, 'id'), pluck(b, 'id'))),
    switchMap((leagues) =>
      leagues.length > 0
        ? helper.findDisciplines(leagues).pipe(
            // Nothing at all is what a failed look-up gives.
            filter((disciplines) => Object.values(disciplines).some(Boolean)),
            throwIfEmpty(),
            repeatFailed(refresh$),
          )
        : of({}),
    ),
    startWith({}),
    shareReplay(1),
  );
}
