import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounce, debounceTime, distinctUntilChanged, EMPTY, startWith, switchMap, timer } from 'rxjs';
import { MatchStatsWebsocketClient } from './match-stats-websocket-client.service';
import { SocketClient } from './socket-client';

/** While a live match is on show, its odds don't stand still for longer. */
const LONGEST_SILENCE = 30_000;
/** Between two pages with live matches nobody follows any. */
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
    // Only live matches have statistics to follow.
    statistics.isFollowed$
      .pipe(
        debounce((isLiveShown) => timer(isLiveShown ? 0 : PAGE_CHANGE)),
        distinctUntilChanged(),
        switchMap((isLiveShown) =>
          isLiveShown ? offer.heard$.pipe(startWith(undefined), debounceTime(LONGEST_SILENCE)) : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        offer.giveUp();
        statistics.giveUp();
      });
  }
}
