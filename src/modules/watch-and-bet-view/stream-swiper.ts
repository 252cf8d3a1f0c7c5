import { inject } from '@angular/core';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';
import { WatchAndBetViewUiHandler } from './watch-and-bet-view-ui-handler';

/** The way from a stream to those before and after it. */
export abstract class StreamSwiper<Match extends { readonly id: number | string }> {
  private readonly helper = inject(WatchAndBetViewHelper);
  private readonly uiHandler = inject(WatchAndBetViewUiHandler);

  private liveMatchesWithTvStreamExist: readonly Match[] = [];

  /** Without a neighbour the user is told so. */
  findAnotherMatchWithStream(matchId: Match['id'] | undefined, next: boolean): Match | undefined {
    const matches = this.liveMatchesWithTvStreamExist;
    const position = matches.findIndex(({ id }) => id === matchId);
    const neighbour = position === -1 ? undefined : matches[next ? position + 1 : position - 1];
    if (!neighbour) {
      this.helper.displayUIErrorMessage(next);
    }
    return neighbour;
  }

  protected setMatches(matches: readonly Match[]): void {
    this.liveMatchesWithTvStreamExist = matches;
    this.uiHandler.hideScrollIcon(matches.length > 1);
  }
}
