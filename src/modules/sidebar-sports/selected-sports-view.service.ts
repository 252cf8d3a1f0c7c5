import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, Subject } from 'rxjs';

/** Whether the page of chosen leagues is open, and which leagues and live matches are chosen. */
@Injectable({ providedIn: 'root' })
export class SelectedSportsViewService {
  readonly visible = new BehaviorSubject(false);
  readonly selectedLeaguesIds$ = new Subject<readonly number[]>();
  readonly selectedMatchesIds$ = new Subject<readonly string[]>();
  /** The last ones, for those who come late to `selectedMatchesIds$`. */
  selectedMatchesIds: readonly string[] = [];

  setSelectedLeagues(ids: readonly number[]): void {
    this.selectedLeaguesIds$.next(ids);
  }

  getSelectedLeagues(): Observable<readonly number[]> {
    return this.selectedLeaguesIds$;
  }

  setSelectedMatches(ids: readonly string[]): void {
    this.selectedMatchesIds = ids;
    this.selectedMatchesIds$.next(ids);
  }

  getSelectedMatches(): Observable<readonly string[]> {
    return this.selectedMatchesIds$;
  }
}
