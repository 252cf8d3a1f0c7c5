import { inject } from '@angular/core';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';

/** The way from a match to its neighbours in the league. */
export abstract class LeagueSwiper<Match extends { readonly id: number | string }> {
  private readonly snackbar = inject(SnackbarService);

  /** All matches of the page's league, the earliest first. */
  protected preAndLiveMatches: readonly Match[] = [];

  /** A gesture that began in one of the excluded elements or on a link changes nothing. */
  navNextMatch(
    matchId: Match['id'],
    next: boolean,
    event?: Pick<Event, 'target'>,
    excluded: readonly (Element | undefined)[] = [],
  ): void {
    const target = event?.target;
    if (target instanceof Element && (isOnLink(target) || excluded.some((element) => element?.contains(target)))) {
      return;
    }
    const position = this.preAndLiveMatches.findIndex(({ id }) => id === matchId);
    const neighbour = this.preAndLiveMatches[next ? position + 1 : position - 1];
    if (neighbour) {
      this.open(neighbour);
    } else {
      this.snackbar.show({
        content: next ? SnackContentEnum.SWIPE_NEXT_MATCH_ERROR : SnackContentEnum.SWIPE_PREVIOUS_MATCH_ERROR,
      });
    }
  }

  protected abstract open(match: Match): void;
}

function isOnLink({ tagName, parentElement }: Element): boolean {
  return tagName === 'A' || parentElement?.tagName === 'A';
}
