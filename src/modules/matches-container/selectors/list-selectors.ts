/*
 * Derives the lists that screens read from the matches of the provider. The matches first pass the
 * filter by ids, then two shared streams sort them, by start and by sports groups; the public
 * methods filter or group one of these three. Screens steer the result through two subjects, one
 * for the active discipline and one for the ids. Methods that follow sockets work on single
 * matches and switch when the match or the list changes.
 */
import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { MatchVizuTypeFilterService } from '@modules/match-vizu-type-filter/match-vizu-type-filter.service';
import { groupBy } from '@modules/shared/helpers/pure-utils';
import { distinctDeep, mapFilter } from '@modules/shared/helpers/stream-operators';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import {
  BehaviorSubject,
  combineLatest,
  distinctUntilChanged,
  map,
  MonoTypeOperatorFunction,
  Observable,
  of,
  scan,
  shareReplay,
  startWith,
  switchMap,
} from 'rxjs';
import { MarketSelectors } from './market-selectors';
import {
  groupByDay,
  groupByDiscipline,
  groupByLeague,
  groupByRegion,
  groupByStart,
  Matches,
  MatchesGroups,
  MatchesGroups2,
  MatchesGroups3,
} from './match-groups';
import {
  disciplinesOf,
  sortByLeagueAndStart,
  sortBySportsGroups,
  sortByStart,
  sortByStartAndHome,
  sortLeaguesByOrderAndName,
} from './match-order';

/**
 * Numbers of visible matches by the id of the discipline.
 */
type VisibleCounts = Readonly<Record<number, number>>;

/** The matches of a screen, sorted and grouped once for all that read them. Changed odds alone bring no list again. */
export abstract class ListSelectors extends MarketSelectors {
  private readonly queryParams$ = inject(ActivatedRoute).queryParams;
  private readonly vizuTypeFilter = inject(MatchVizuTypeFilterService);

  /** While it is null, the first discipline by `order` counts as the active one. */
  readonly activeDiscipline$ = new BehaviorSubject<SportsGroupApi2 | null>(null);
  /** While it holds a list, only these matches are handed out. */
  readonly filterMatchesByIds$ = new BehaviorSubject<readonly string[] | null>(null);

  /**
   * Any list of ids filters, even an empty one, which lets no match through; null turns the filter
   * off. The matches keep their own order, not that of the ids. Field initialisers run from top to
   * bottom, so this has to stand below the subject it reads and above the sorted streams.
   */
  private readonly matches$: Observable<Matches> = combineLatest([
    this.provider.getMatches(),
    this.filterMatchesByIds$,
  ]).pipe(
    map(([matches, ids]) => (ids ? matches.filter(({ id }) => ids.includes(id)) : matches)),
    shareLatest(),
  );
  /**
   * Shared, so that several grouped lists on a screen cost one sort for each new list.
   */
  private readonly matchesByStart$ = this.matches$.pipe(map(sortByStart), shareLatest());
  private readonly matchesBySportsGroups$ = this.matches$.pipe(map(sortBySportsGroups), shareLatest());

  // The first match: the one that a match page is about

  getFirstMatch(): Observable<MatchApi2> {
    return this.provider.getFirstMatch();
  }

  getFirstMatchSocket(): Observable<MatchApi2> {
    // The socket follows the id of the first match, not each new record of it.
    return this.followFirstMatch((match) => this.getMatchSocket(match));
  }

  getFirstMatchStatsSocket(): Observable<MatchStatsApi2> {
    return this.followFirstMatch((match) => this.getMatchStatsSocket(match));
  }

  // Plain lists

  getMatches(): Observable<Matches> {
    return this.matches$;
  }

  getMatchesSortedByDateAsc(): Observable<Matches> {
    return this.matchesByStart$;
  }

  getLiveMatches(): Observable<Matches> {
    // Being live is read from the records in the list; a change that brings no new list is not
    // seen here.
    return this.matches$.pipe(mapFilter(({ state }) => state.isLive));
  }

  getLiveMatchesSortedByGroupOrder(): Observable<Matches> {
    return this.matchesBySportsGroups$.pipe(mapFilter(({ state }) => state.isLive));
  }

  /** The matches that can be watched in one of the ways that the page's address asks for. */
  getMatchesVizuFiltered(): Observable<Matches> {
    // The user info is not passed to the filter, but a change of it runs the filter again. Nothing
    // comes out before all three streams have a value.
    return combineLatest([this.queryParams$, this.matches$, this.userInfo$]).pipe(
      map(([queryParams, matches]) => this.vizuTypeFilter.filterMatches([queryParams, matches])),
    );
  }

  getMatchesFromDiscipline(disciplineId: number): Observable<Matches> {
    return this.matches$.pipe(mapFilter(({ discipline }) => discipline.id === disciplineId));
  }

  getMatchesFromLeague(leagueId: number): Observable<Matches> {
    return this.matches$.pipe(mapFilter(({ league }) => league.id === leagueId));
  }

  // Disciplines

  /** Callers set the flag; there is no other order. */
  getUniqueDisciplinesSortedByOrder(_sorted = true): Observable<readonly SportsGroupApi2[]> {
    return this.matches$.pipe(map(disciplinesOf), distinctDeep());
  }

  /** How many matches of each discipline are visible; 0 when all that it had are gone. */
  countVisibleMatchesInDisciplines(): Observable<VisibleCounts> {
    // Starting with the known record spares combineLatest the wait for every socket. For an empty
    // list combineLatest would complete without a value, so of([]) takes its place and lets the
    // counts fall to 0. The scan stands outside switchMap, since it has to remember disciplines
    // from earlier lists.
    return this.matches$.pipe(
      switchMap((matches) =>
        matches.length > 0
          ? combineLatest(matches.map((match) => this.getMatchSocket(match).pipe(startWith(match))))
          : of([]),
      ),
      scan(countVisible, {}),
      distinctDeep(),
    );
  }

  getMatchesForActiveDiscipline(): Observable<Matches> {
    return this.inActiveDiscipline(this.matches$);
  }

  getMatchesForActiveDisciplineSortedByGroupOrder(): Observable<Matches> {
    // The default discipline is chosen from the same matches, so sorting them beforehand changes
    // the order within the result, not the way the choice is made.
    return this.inActiveDiscipline(this.matchesBySportsGroups$);
  }

  getMatchesForActiveDisciplineSortedByLeagueAndDateOrAlphabetically(): Observable<Matches> {
    // Sorting comes after the filter, so only the matches of one discipline are sorted.
    return this.getMatchesForActiveDiscipline().pipe(map(sortByLeagueAndStart));
  }

  getMatchesForActiveDisciplineGroupedByLeagueSortedByGroupOrder(): Observable<MatchesGroups> {
    return this.getMatchesForActiveDisciplineSortedByGroupOrder().pipe(map(groupByLeague));
  }

  // Groups of disciplines

  getMatchesGroupedByDisciplinesAsObj(): Observable<Readonly<Partial<Record<number, Matches>>>> {
    // A discipline without matches has no entry, hence the Partial in the type.
    return this.matches$.pipe(map((matches) => groupBy(matches, ({ discipline }) => discipline.id)));
  }

  getMatchesGroupedByDisciplinesAndSortedByGroupOrder(): Observable<MatchesGroups> {
    return this.matchesBySportsGroups$.pipe(map(groupByDiscipline));
  }

  /** Disciplines, then leagues. */
  getMatchesGroupedByDisciplineAndLeaguesSortedByGroupOrder(): Observable<MatchesGroups2> {
    return this.matchesBySportsGroups$.pipe(map((matches) => groupByDiscipline(matches).map(groupByLeague)));
  }

  /** Disciplines, leagues, days. */
  getMatchesGroupedDisciplineAndLeagueAndSortedByDate(): Observable<MatchesGroups3> {
    return this.matchesByStart$.pipe(map((matches) => groupByDiscipline(matches).map(groupByLeagueAndDay)));
  }

  /** Disciplines, regions, leagues, start times. */
  getMatchesGroupedBySportsGroupsAndLeaguesGroupedByDate(): Observable<readonly MatchesGroups3[]> {
    // Each function splits one level and hands its groups to the one defined before it. The
    // innermost lists are sorted last, so that matches with the same start have an order too.
    const splitLeague = (league: Matches) => groupByStart(league).map(sortByStartAndHome);
    const splitRegion = (region: Matches) => groupByLeague(region).map(splitLeague);
    const splitDiscipline = (discipline: Matches) => groupByRegion(discipline).map(splitRegion);
    return this.matchesBySportsGroups$.pipe(map((matches) => groupByDiscipline(matches).map(splitDiscipline)));
  }

  // Groups of leagues

  getMatchesGroupedByLeague(): Observable<MatchesGroups> {
    return this.matches$.pipe(map(groupByLeague));
  }

  /** The leagues below a discipline or region. */
  getMatchesForDisciplineAndRegionGroupedByLeague(sportsGroupId: number): Observable<MatchesGroups> {
    // The id is compared with both levels, so the caller needn't say which of the two it means.
    return this.matches$.pipe(
      mapFilter(({ discipline, region }) => discipline.id === sportsGroupId || region.id === sportsGroupId),
      map(groupByLeague),
    );
  }

  getMatchesGroupedByLeagueSortedByDateAsc(): Observable<MatchesGroups> {
    // Matches are sorted before the grouping and leagues after it, because the second sort moves
    // whole groups.
    return this.matchesByStart$.pipe(map((matches) => sortLeaguesByOrderAndName(groupByLeague(matches))));
  }

  /** Leagues, then days. */
  getMatchesGroupedByLeagueAndSortedByDate(): Observable<MatchesGroups2> {
    return this.matchesByStart$.pipe(map(groupByLeagueAndDay));
  }

  /** Leagues by order and name, then days. */
  getMatchesGroupedBySportsGroupsAndLeaguesGroupedByLeague(): Observable<MatchesGroups2> {
    return this.matchesBySportsGroups$.pipe(map(groupByOrderedLeagueAndDay));
  }

  /** Leagues by order and name, then days. */
  getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabetically(): Observable<MatchesGroups2> {
    // The same stream as that of the method above, under a second name.
    return this.getMatchesGroupedBySportsGroupsAndLeaguesGroupedByLeague();
  }

  /** Leagues by order and name, then days; only matches of the bet builder. */
  getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabeticallyAndFilteredByBgBetBuilderExists(): Observable<MatchesGroups2> {
    // A missing flag counts as false.
    return this.matchesBySportsGroups$.pipe(
      mapFilter(({ bgBetbuilderExist }) => !!bgBetbuilderExist),
      map(groupByOrderedLeagueAndDay),
    );
  }

  /**
   * A new record of the same match keeps the running stream. Another id makes switchMap leave the
   * old stream and follow the new one.
   */
  private followFirstMatch<Item>(follow: (match: MatchApi2) => Observable<Item>): Observable<Item> {
    return this.getFirstMatch().pipe(
      distinctUntilChanged((a, b) => a.id === b.id),
      switchMap(follow),
    );
  }

  private inActiveDiscipline(matches$: Observable<Matches>): Observable<Matches> {
    return combineLatest([matches$, this.activeDiscipline$]).pipe(
      map(([matches, active]) => {
        // The default is worked out anew for each list, so it can change with the matches. A
        // chosen discipline is kept even when it has no matches, and the result is then empty.
        // Without any matches there is no default either, and the filter has nothing to do.
        const discipline = active ?? disciplinesOf(matches)[0];
        return matches.filter((match) => match.discipline.id === discipline?.id);
      }),
    );
  }
}

function shareLatest<T>(): MonoTypeOperatorFunction<T> {
  // Late readers get the last value at once. When the last reader leaves, the source is dropped
  // along with its value, and the next reader starts it afresh.
  return shareReplay({ bufferSize: 1, refCount: true });
}

function groupByLeagueAndDay(matches: Matches): MatchesGroups2 {
  return groupByLeague(matches).map(groupByDay);
}

/**
 * Leagues are put in order first, then each is sorted by itself before it is split into days.
 */
function groupByOrderedLeagueAndDay(matches: Matches): MatchesGroups2 {
  return sortLeaguesByOrderAndName(groupByLeague(matches)).map((league) => groupByDay(sortByStartAndHome(league)));
}

/**
 * Counts the matches anew but keeps the disciplines seen before. From {1: 2, 4: 1} and two matches
 * of discipline 1, one of them visible, comes {1: 1, 4: 0}.
 */
function countVisible(before: VisibleCounts, matches: Matches): VisibleCounts {
  // A fresh object, since the earlier counts have already been handed out and must not change.
  const counts: Record<number, number> = Object.fromEntries(Object.keys(before).map((id) => [id, 0]));
  for (const { discipline, state } of matches) {
    // A discipline seen for the first time starts at 0, so it gets an entry even if none of its
    // matches is visible.
    counts[discipline.id] = (counts[discipline.id] ?? 0) + Number(state.isVisible);
  }
  return counts;
}
