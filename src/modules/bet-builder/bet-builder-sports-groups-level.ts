import { inject, Injectable } from '@angular/core';
import { BetbuilderRepository } from '@modules/core/api-repository/betbuilder-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { SportsGroupsGridViewConfig } from '@modules/sports-groups-container/grid/sports-groups-grid-view-config';
import { SportsGroupsLevel } from '@modules/sports-groups-container/grid/sports-groups-level';
import { map, Observable } from 'rxjs';

/** The groups that have matches for the bet builder. No channel counts these: the level is asked for again. */
@Injectable()
export class BetBuilderSportsGroupsLevel implements Pick<SportsGroupsLevel, 'failed$' | 'follow' | 'retry'> {
  private readonly repository = inject(BetbuilderRepository);
  private readonly groups = inject(Loader);

  readonly failed$ = this.groups.failed$;

  retry(): void {
    this.groups.retry();
  }

  /** The kept answer serves the first time. */
  follow({ parentId }: SportsGroupsGridViewConfig): Observable<readonly SportsGroupWithCountApi2[]> {
    let isFresh = false;
    return this.groups.follow(() => {
      const groups$ = this.repository.getSportsGroupsByParentId(parentId, isFresh);
      isFresh = true;
      return groups$.pipe(map((groups) => groups.filter(({ count }) => (count?.prematch ?? 0) > 0)));
    });
  }
}
