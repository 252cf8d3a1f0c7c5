import { inject, Injectable } from '@angular/core';
import { SportsGroupsCachedTimeService } from '@modules/core/api-cached/sports-groups-cached-time.service';
import { SportsGroupsApiProvider } from '@modules/core/api-providers/sports-groups-api-provider.service';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { mergeAll, Observable, shareReplay, switchMap } from 'rxjs';
import { BaseSportsGroupsRepository } from './base-sports-groups-repository';

/** The tree of the offer: disciplines, their regions, and the regions' leagues. */
@Injectable({ providedIn: 'root' })
export class SportsGroupsRepository extends BaseSportsGroupsRepository<SportsGroupWithCountApi2> {
  protected override readonly provider = inject(SportsGroupsApiProvider);
  protected override readonly cache = inject(SportsGroupsCachedTimeService);

  /** Asked for once; after a failure the next subscriber asks again. */
  readonly primaryColumnConfigsForAllDisciplines$: Observable<readonly PrimaryColumn[]> =
    this.getSportsGroupsByParentId().pipe(
      switchMap((disciplines) => this.getPrimaryColumns(pluck(disciplines, 'id'))),
      shareReplay(1),
    );

  /** One group at a time. */
  getSportsGroupsByIdsAsStream(ids: readonly number[] | null | undefined): Observable<SportsGroupWithCountApi2> {
    return this.getSportsGroupsByIds(ids).pipe(mergeAll());
  }
}
