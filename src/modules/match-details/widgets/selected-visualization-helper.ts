/* eslint-disable @typescript-eslint/no-unused-vars, @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { NEVER, Observable } from 'rxjs';

/** What a match page shows first, unless the user wants no pictures. */
@Injectable()
export class SelectedVisualizationHelper {
  getSelectedVisualizationType(match$: Observable<MatchApi2>): Observable<VisualizationType> {
    return NEVER;
  }

  getMatchVisualizationType(
    match: MatchApi2 | null,
    isLoggedIn: boolean,
    stream: MatchTvStreamApi2,
    hasTwitch: boolean,
  ): VisualizationType {
    return VisualizationType.none;
  }

  setVisuOff(): void {}

  resetVisuOff(): void {}

  isVisuOff(): boolean {
    return false;
  }
}
