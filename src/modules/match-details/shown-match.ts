import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchDetailsStorage } from '@modules/shared/services/page/match-details-storage.service';
import { distinctUntilChanged, identity, MonoTypeOperatorFunction, pipe, shareReplay, tap } from 'rxjs';
import { isSameStage } from './is-same-stage';
import { MatchDetailsUpdater } from './match-details-updater';

interface Notes {
  /** Passes each record of a match. */
  readonly ofEach?: MonoTypeOperatorFunction<MatchApi2>;
  /** Passes the first one of each match. */
  readonly ofFirst?: MonoTypeOperatorFunction<MatchApi2>;
}

/** The match of a screen's address. Creates its signals with the screen. */
export function followMatchOfAddress({ ofEach = identity, ofFirst = identity }: Notes) {
  const selectors = inject(MatchesDataSelectors);

  /** What was true of each match when its page opened, and again when the match began meanwhile. */
  const stages$ = selectors
    .getFirstMatch()
    .pipe(ofEach, distinctUntilChanged(isSameStage), shareReplay({ bufferSize: 1, refCount: true }));
  /** The first record of each match. */
  const match$ = stages$.pipe(
    distinctUntilChanged((a, b) => a.id === b.id),
    ofFirst,
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  const loadedMatch = toSignal(stages$);
  const latestMatch = toSignal(selectors.getFirstMatchSocket());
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
    markets: toSignal(match$.pipe(selectors.selectMarketsForMatch()), { initialValue: [] }),
  };
}

/** What a match's page shows of it. */
export function followShownMatch({ ofEach, ofFirst = identity }: Notes) {
  const playerBets = inject(PlayerBetsService);
  const shown = followMatchOfAddress({
    ofEach,
    ofFirst: pipe(
      tap(({ id }) => playerBets.checkIsPlayerBetsWidgetAvailableForEvent(id)),
      inject(MatchDetailsStorage).setMatch(),
      ofFirst,
    ),
  });
  const latestStats = toSignal(inject(MatchesDataSelectors).getFirstMatchStatsSocket());
  const hasPlayerBets = toSignal(playerBets.isPlayerBetsWidgetAvailable$, { requireSync: true });
  const wantsPlayerBets = toSignal(playerBets.isMatchPlayerBetsActive$, { requireSync: true });

  return {
    ...shown,
    matchStats: computed(() => {
      const stats = latestStats();
      return stats?.matchId === shown.matchId() ? stats : undefined;
    }),
    showPlayerBets: computed(() => hasPlayerBets() && wantsPlayerBets()),
  };
}
