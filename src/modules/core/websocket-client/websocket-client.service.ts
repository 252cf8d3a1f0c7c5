import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import {
  combineLatest,
  debounce,
  debounceTime,
  distinctUntilChanged,
  map,
  NEVER,
  startWith,
  switchMap,
  timer,
} from 'rxjs';
import { MatchStatsWebsocketClient } from './match-stats-websocket-client.service';
import { SocketClient } from './socket-client';

/** While a live match is on show, its odds don't stand still for longer. */
const LONGEST_SILENCE = 30_000;
/** Coming matches may rest longer. */
const LONGEST_REST = 120_000;
/** Between two pages nobody follows any matches. */
const PAGE_CHANGE = 3000;

/** Matches, markets and sports groups. */
@Injectable({ providedIn: 'root' })
export class WebsocketClient extends SocketClient {
  constructor() {
    super('sportsBookWs2');
    this.watchSilence();
  }

  /** A connection may end without a word. Its neighbour has then most likely done so too. */
  private watchSilence(): void {
    const offer = this.getSocket();
    const statistics = inject(MatchStatsWebsocketClient).getSocket();
    combineLatest([
      // Only live matches have statistics to follow.
      statistics.isFollowed$,
      offer.isFollowed$,
      inject(VisibilityService).isAppActive(),
    ])
      .pipe(
        map(([isLiveShown, isOfferShown, isActive]) =>
          isLiveShown ? LONGEST_SILENCE : isOfferShown && isActive ? LONGEST_REST : Infinity,
        ),
        debounce((limit) => timer(limit === LONGEST_SILENCE ? 0 : PAGE_CHANGE)),
        distinctUntilChanged(),
        switchMap((limit) =>
          limit === Infinity ? NEVER : offer.heard$.pipe(startWith(undefined), debounceTime(limit)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        offer.giveUp();
        statistics.giveUp();
      });
  }
}
