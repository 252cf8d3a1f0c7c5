import { Injectable } from '@angular/core';
import { EMPTY, MonoTypeOperatorFunction, Observable } from 'rxjs';
import { SportsGroupsGridViewOptions } from './sports-groups-grid-view-config';

/** Reads from the address which level of the sports tree is shown. Each screen provides its own. */
@Injectable()
export class SportsGroupsGridViewController {
  changeConfig(_options: SportsGroupsGridViewOptions): void {
    // Still to come.
  }

  getSportsGroupsIdsFromUrl(): Observable<readonly number[]> {
    return EMPTY;
  }

  getLastSportsGroupId(): Observable<number | null> {
    return EMPTY;
  }

  getTimeFilterHour(): Observable<string | undefined> {
    return EMPTY;
  }

  getHasTvFilter(): Observable<string | undefined> {
    return EMPTY;
  }

  runIfLeagueLevel<T>(): MonoTypeOperatorFunction<T> {
    return (values$) => values$;
  }

  isShowAllButtonVisible(): Observable<boolean> {
    return EMPTY;
  }
}
