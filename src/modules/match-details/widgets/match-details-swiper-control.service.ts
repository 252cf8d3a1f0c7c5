/*
 * Holds the matches of the current match's league in order of start, for the inherited navigation
 * to search, and opens the neighbour it finds. One instance serves the whole application, so the
 * list is shared; init must run before a swipe can lead anywhere.
 */
import { inject, Injectable } from '@angular/core';
import { keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { distinctUntilChanged, EMPTY, endWith, map, Observable, startWith, switchMap } from 'rxjs';
import { LeagueSwiper } from './league-swiper';

@Injectable({ providedIn: 'root' })
export class MatchDetailsSwiperControl extends LeagueSwiper<MatchApi2> {
  private readonly repository = inject(MatchesRepository);
  private readonly singleMatchView = inject(SingleMatchViewService);

  /** Follows the page's match until that stream ends. */
  init(match$: Observable<MatchApi2>): void {
    // The empty list from startWith clears the old league at once, so no swipe leads back into it
    // while the request runs. The closing undefined is needed because switchMap keeps its inner
    // stream, with its retries, after the source has completed.
    match$
      .pipe(
        map(({ league }) => league.id),
        distinctUntilChanged(),
        // Nobody waits for the answer any more.
        endWith(undefined),
        switchMap((leagueId) =>
          leagueId === undefined
            ? EMPTY
            : this.repository.getMatchesForLeague([leagueId]).pipe(keepTryingUnlessRefused(), startWith([])),
        ),
      )
      .subscribe((matches) => {
        // Sorts a copy, since sort works in place and the answer is readonly.
        this.preAndLiveMatches = [...matches].sort((a, b) => Date.parse(a.date) - Date.parse(b.date));
      });
  }

  protected open(match: MatchApi2): void {
    this.singleMatchView.openMatchApi2(match);
  }
}
