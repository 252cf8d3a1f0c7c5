import { inject, Injectable } from '@angular/core';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { map, Observable, shareReplay } from 'rxjs';

/** Tells match rows which matches have bets on the performance of single players. */
@Injectable()
export class MatchesPlayerBetsHelper {
  private readonly playerBets = inject(PlayerBetsService);

  private readonly playerBetsEventsDictionary$: Observable<ReadonlySet<number | string>> = this.playerBets
    .getPlayerBetsEvents()
    .pipe(
      map((ids) => new Set(ids)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );

  hasPlayerBet({ id }: Pick<MatchApi2, 'id'>): Observable<boolean> {
    return this.playerBetsEventsDictionary$.pipe(map((events) => !!id && events.has(id)));
  }

  /** Whether the match page shows the player bets in place of its markets. */
  setShowPlayerBets(show: boolean): void {
    this.playerBets.setPlayerBetsActive(show);
  }
}
