/* eslint-disable @typescript-eslint/no-unused-vars */
import { inject, Injectable } from '@angular/core';
import { MobileGuardService } from '@modules/core/device/mobile-guard.service';
import { Match } from '@modules/shared/models/match';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { NEVER, Observable, of } from 'rxjs';
import { AbiosgamingConfig } from './abiosgaming-config';
import { VizuState } from './vizu-state.enum';

/** What can be watched of the page's match. */
@Injectable()
export class MatchDetailsHelper {
  readonly isMobileApp = inject(MobileGuardService).isMobileApp;

  /** Follows the statistics widget with this tracker number. */
  getIsIframeLoaded(trackerId = 1): Observable<VizuState> {
    return of(VizuState.loadNotReady);
  }

  getTvStream(match$: Observable<MatchApi2 | null>): Observable<MatchTvStreamApi2> {
    return NEVER;
  }

  /** What the statistics widget draws; null when there is nothing. */
  getMatchVizu(): Observable<Match | null> {
    return of(null);
  }

  /** Without an argument it follows the page's match. */
  isVizuOrScoreFrameExist(match$?: Observable<MatchApi2>): Observable<boolean> {
    return of(false);
  }

  /** The address of the animation. */
  getBcVizuIframe(): Observable<string | null> {
    return of(null);
  }

  /** Nothing for a match without e-sports widgets, and once one of them has failed. */
  getAbiosgamingConfig(): Observable<AbiosgamingConfig | undefined> {
    return of(undefined);
  }
}
