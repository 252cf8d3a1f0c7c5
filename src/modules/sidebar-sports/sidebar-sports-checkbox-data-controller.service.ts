import { Injectable } from '@angular/core';
import { EMPTY, Observable } from 'rxjs';
import { MaxSelectedErrorType } from './max-selected-error-type.enum';

/** The leagues and live matches that the user has picked in the sidebar. */
@Injectable({ providedIn: 'root' })
export class SidebarSportsCheckboxDataControllerService {
  updateSelectedLeaguesIds(
    _regionId: number,
    _leaguesIds: readonly number[],
    _setFlag?: boolean,
    _checked?: boolean,
  ): void {
    // Still to come.
  }

  updateSelectedMatchesIds(_groupId: number, _matchesIds: readonly string[], _navigate = true): void {
    // Still to come.
  }

  removeMultiSingleMatch(_matchId: string): void {
    // Still to come.
  }

  /** Pages that show live matches from their address call it when they start: the picked matches are then filled in. */
  liveListComponentsCreated(): void {
    // Still to come.
  }

  setIsPrematchView(_isPrematchView: boolean): void {
    // Still to come.
  }

  clearSelectedData(): void {
    // Still to come.
  }

  getMaxSelectedError(): Observable<MaxSelectedErrorType> {
    return EMPTY;
  }
}
