import { inject, Injectable } from '@angular/core';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { SingleMatchViewService } from '@modules/single-match-view/single-match-view.service';
import { catchError, distinctUntilChanged, map, Observable, of, startWith, switchMap } from 'rxjs';

/** The way from a match to its neighbours in the league. */
@Injectable({ providedIn: 'root' })
export class MatchDetailsSwiperControl {
  private readonly repository = inject(MatchesRepository);
  private readonly singleMatchView = inject(SingleMatchViewService);
  private readonly snackbar = inject(SnackbarService);

  /** All matches of the page's league, the earliest first. */
  private preAndLiveMatches: readonly MatchApi2[] = [];

  /** Follows the page's match until that stream ends. */
  init(match$: Observable<MatchApi2>): void {
    match$
      .pipe(
        map(({ league }) => league.id),
        distinctUntilChanged(),
        switchMap((leagueId) =>
          this.repository.getMatchesForLeague([leagueId]).pipe(
            catchError(() => of([])),
            startWith([]),
          ),
        ),
      )
      .subscribe((matches) => {
        this.preAndLiveMatches = [...matches].sort((a, b) => Date.parse(a.date) - Date.parse(b.date));
      });
  }

  /** A gesture that began in one of the excluded elements or on a link changes nothing. */
  navNextMatch(
    matchId: string,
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
      this.singleMatchView.openMatchApi2(neighbour);
    } else {
      this.snackbar.show({
        content: next ? SnackContentEnum.SWIPE_NEXT_MATCH_ERROR : SnackContentEnum.SWIPE_PREVIOUS_MATCH_ERROR,
      });
    }
  }
}

function isOnLink({ tagName, parentElement }: Element): boolean {
  return tagName === 'A' || parentElement?.tagName === 'A';
}
