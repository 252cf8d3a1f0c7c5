import { Injectable } from '@angular/core';
import { SportsGroupLink } from '@modules/core/api-repository/sports-group-navigation';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { EMPTY, Observable } from 'rxjs';
import { SportsGroupsCountKey, SportsGroupsGridViewConfig } from './sports-groups-grid-view-config';

/** One level of the sports tree. Each screen provides its own. */
@Injectable()
export class SportsGroupsGridViewDataSelectors {
  readonly config$: Observable<SportsGroupsGridViewConfig> = EMPTY;
  readonly parentId$: Observable<number | null> = EMPTY;
  readonly sportsGroups$: Observable<readonly SportsGroupWithCountApi2[]> = EMPTY;
  readonly parentSportsGroup$: Observable<SportsGroupWithCountApi2 | undefined> = EMPTY;

  setConfig(_config: SportsGroupsGridViewConfig): void {
    // Still to come.
  }

  getCountKey(): Observable<SportsGroupsCountKey | null> {
    return EMPTY;
  }

  getSportsGroupsOnce(): Observable<readonly SportsGroupWithCountApi2[]> {
    return EMPTY;
  }

  getNumberOfAllPrematches(): Observable<number> {
    return EMPTY;
  }

  getSportsGroupsLinks(): Observable<Partial<Record<number, SportsGroupLink>>> {
    return EMPTY;
  }

  isTimeFilterWorking(): Observable<boolean> {
    return EMPTY;
  }

  isSportsGroupsLoading(): Observable<boolean> {
    return EMPTY;
  }
}
