/*
 * Keeps the matches of the open match's league, so that a swipe can lead to the next one.
 * `prepareSwipeData` starts a load when the league changes, and the sorted result goes into
 * `preAndLiveMatches` for the inherited swiping, which opens a match through `open`.
 */
import { inject, Injectable } from '@angular/core';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { LeagueSwiper } from '@modules/match-details/widgets/league-swiper';
import { SortMatchesService } from '@modules/matches-list/services/sort-matches.service';
import { uniqueByProperty } from '@modules/shared/helpers/pure-utils';
import { Match } from '@modules/shared/models/match';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';

@Injectable({ providedIn: 'root' })
export class SingleMatchViewSwiperControlService extends LeagueSwiper<Match> {
  private readonly matches = inject(MatchesService);
  private readonly singleMatchView = inject(SingleMatchViewService);
  private readonly sorter = inject(SortMatchesService);

  private currentLeagueId?: number;

  /** For the match of the open page. Its league is asked for once, as long as all matches are of the same one. */
  prepareSwipeData({ sportsGroups }: Match): void {
    const leagueId = sportsGroups[2]?.id;
    // A match without a third sports group leaves the present list as it is.
    if (leagueId !== undefined && leagueId !== this.currentLeagueId) {
      this.currentLeagueId = leagueId;
      this.preAndLiveMatches = [];
      void this.loadLeague(leagueId);
    }
  }

  protected open(match: Match): void {
    this.singleMatchView.openMatch(match);
  }

  private async loadLeague(leagueId: number): Promise<void> {
    const lists = [false, true].map((isLive) => this.matches.getMatches([leagueId], isLive));
    // If either list fails, both are dropped, so a half-filled league is never offered.
    const answer = await Promise.all(lists).catch(() => undefined);
    // An answer for a league that has been left meanwhile must not overwrite the newer one.
    if (leagueId !== this.currentLeagueId) {
      return;
    }
    if (answer) {
      this.preAndLiveMatches = this.sorter.sortMatchesByDate(answer.flat().filter(uniqueByProperty('id')));
    } else {
      // The next match of the league asks again.
      this.currentLeagueId = undefined;
    }
  }
}
