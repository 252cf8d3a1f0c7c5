import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { distinctUntilChanged, identity, MonoTypeOperatorFunction, shareReplay, tap } from 'rxjs';
import { MatchDetailsStorage } from './match-details-storage.service';
import { MatchDetailsUpdater } from './match-details-updater';

interface Notes {
  /** Passes each record of a match. */
  readonly ofEach?: MonoTypeOperatorFunction<MatchApi2>;
  /** Passes the first one of each match. */
  readonly ofFirst?: MonoTypeOperatorFunction<MatchApi2>;
}

/** What a match's page shows of the match of its address. Creates its signals with the page. */
export function followShownMatch({ ofEach = identity, ofFirst = identity }: Notes) {
  const selectors = inject(MatchesDataSelectors);
  const playerBets = inject(PlayerBetsService);

  /** The first record of each match: what was true of it when its page opened. */
  const match$ = selectors.getFirstMatch().pipe(
    ofEach,
    distinctUntilChanged((a, b) => a.id === b.id),
    tap(({ id }) => playerBets.checkIsPlayerBetsWidgetAvailableForEvent(id)),
    inject(MatchDetailsStorage).setMatch(),
    ofFirst,
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  const loadedMatch = toSignal(match$);
  const latestMatch = toSignal(selectors.getFirstMatchSocket());
  const latestStats = toSignal(selectors.getFirstMatchStatsSocket());
  const hasPlayerBets = toSignal(playerBets.isPlayerBetsWidgetAvailable$, { requireSync: true });
  const wantsPlayerBets = toSignal(playerBets.isMatchPlayerBetsActive$, { requireSync: true });
  const matchId = toSignal(inject(MatchDetailsUpdater).matchId$);

  return {
    match$,
    matchId,
    /** Nothing while the match of the address is still to come: no odds of another one stand below it. */
    match: computed(() => {
      const match = loadedMatch();
      return match?.id === matchId() ? match : undefined;
    }),
    matchSocket: computed(() => {
      const match = latestMatch();
      return match?.id === matchId() ? match : undefined;
    }),
    matchStats: computed(() => {
      const stats = latestStats();
      return stats?.matchId === matchId() ? stats : undefined;
    }),
    markets: toSignal(match$.pipe(selectors.selectMarketsForMatch()), { initialValue: [] }),
    showPlayerBets: computed(() => hasPlayerBets() && wantsPlayerBets()),
  };
}
