/*
 * Turns the operator's recommendations into groups for the template. The recommended groups meet
 * the time and TV filters; if either filter is set, the repository is asked for the matches that
 * pass, and entries without such a match drop out. What remains of each group gets a name and an
 * icon, and empty groups vanish. `narrow` and `isAmong` do the filtering, `createGroup` the last
 * step.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { RecommendedCompetition } from '@modules/core/recommendations/recommended-competition';
import { FoldedGroups } from '@modules/matches-container/lists/folded-groups';
import { LeagueToggleComponent } from '@modules/matches-container/widgets/league-toggle/league-toggle.component';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PromotedCompetitionController } from '@modules/sports-groups-container/recommendations/promoted-competition.controller';
import { catchError, combineLatest, map, Observable, of, switchMap } from 'rxjs';
import { RecommendedMatchesComponent } from './recommended-matches.component';

/**
 * One group before it has a heading. Its first entry later gives the name and the icon.
 */
type Competitions = readonly RecommendedCompetition[];

/** The leagues and matches that the operator recommends, in groups that fold. */
@Component({
  selector: 'pre-matches-recommendations',
  imports: [LeagueToggleComponent, RecommendedMatchesComponent],
  templateUrl: './pre-matches-recommendations.component.html',
  providers: [PromotedCompetitionController],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreMatchesRecommendationsComponent {
  private readonly recommendations = inject(RecommendationsShared);
  /**
   * The component provides this controller itself, so it has an instance of its own.
   */
  private readonly filters = inject(PromotedCompetitionController);
  private readonly matches = inject(MatchesRepository);

  /**
   * Undefined until all three sources have given a value. When a filter or the recommendations
   * change, `switchMap` drops a request still under way, so a late answer cannot replace a newer
   * one. With neither filter set, no request is made.
   */
  protected readonly groups = toSignal(
    combineLatest([
      this.recommendations.resolvedAllRecommendedSubcategories$.pipe(this.recommendations.reduceToMaxSelectedMatches()),
      this.filters.getTimeFilterHour(),
      this.filters.getHasTvFilter(),
    ]).pipe(
      switchMap(([groups, end, tv]) => (end || tv ? this.narrow(groups, end, !!tv) : of(groups))),
      map((groups) => groups.flatMap(createGroup)),
    ),
  );
  protected readonly hiddenSubcategories = new FoldedGroups<string>();

  /** Without the leagues and matches whose lists would be empty under the filters of the address. */
  private narrow(
    groups: readonly Competitions[],
    end: Date | null,
    hasTv: boolean,
  ): Observable<readonly Competitions[]> {
    // An entry stands for a league or for one match, whose league is then asked for: league 5 and
    // a match of league 7 give [5, 7]. An entry with neither adds nothing. Should the request
    // fail, all the groups show unfiltered rather than none.
    const leaguesIds = groups.flat().flatMap(({ league, match }) => (league ?? match?.league)?.id ?? []);
    return this.matches.getMatchesPreForSportsGroupsFiltered(leaguesIds, end, hasTv).pipe(
      map((matches) => groups.map((group) => group.filter((competition) => isAmong(matches, competition)))),
      catchError(() => of(groups)),
    );
  }
}

/** Live matches count as well: the lists show them, too. */
function isAmong(matches: readonly MatchApi2[], { league, match }: RecommendedCompetition): boolean {
  // A league stays if any of its matches passed, a single match only if it passed itself.
  return matches.some((other) => (league ? other.league.id === league.id : other.id === match?.id));
}

/**
 * Gives a list of one group or of none, which `flatMap` joins, so a group that the filters have
 * emptied leaves no heading. With `||` an empty subcategory or label gets the default as well. An
 * entry for a league has no match to take a discipline from, unless it carries one too.
 */
function createGroup(competitions: Competitions) {
  const [first] = competitions;
  return first
    ? [
        {
          subcategory: first.subcategory,
          name: first.subcategory || 'recomendado',
          icon: first.match?.discipline.label || 'recommended',
          competitions,
        },
      ]
    : [];
}
