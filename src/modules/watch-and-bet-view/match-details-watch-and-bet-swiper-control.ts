import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchVisuStreamHelper } from '@modules/match-details/match-visu-stream-helper.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { catchError, EMPTY, take } from 'rxjs';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';
import { WatchAndBetViewUiHandler } from './watch-and-bet-view-ui-handler';

/** The way from a stream to those before and after it. */
@Injectable()
export class MatchDetailsWatchAndBetSwiperControl {
  private readonly helper = inject(WatchAndBetViewHelper);
  private readonly uiHandler = inject(WatchAndBetViewUiHandler);
  private readonly repository = inject(MatchesRepository);
  private readonly streams = inject(MatchVisuStreamHelper);
  private readonly destroyRef = inject(DestroyRef);

  /** The earliest first. */
  private liveMatchesWithTvStreamExist: readonly MatchApi2[] = [];

  init(): void {
    this.repository
      .getMatchesLive()
      .pipe(
        take(1),
        catchError(() => EMPTY),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((matches) => {
        this.liveMatchesWithTvStreamExist = matches
          .filter((match) => this.streams.hasTvStream(match))
          .sort((a, b) => Date.parse(a.date) - Date.parse(b.date));
        this.uiHandler.hideScrollIcon(this.liveMatchesWithTvStreamExist.length > 1);
      });
  }

  /** Without a neighbour the user is told so. */
  findAnotherMatchWithStream(matchId: string | undefined, next: boolean): MatchApi2 | undefined {
    const matches = this.liveMatchesWithTvStreamExist;
    const position = matches.findIndex(({ id }) => id === matchId);
    const neighbour = position === -1 ? undefined : matches[next ? position + 1 : position - 1];
    if (!neighbour) {
      this.helper.displayUIErrorMessage(next);
    }
    return neighbour;
  }
}
