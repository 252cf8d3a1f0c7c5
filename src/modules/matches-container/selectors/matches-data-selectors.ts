import { inject, Injectable } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { BehaviorSubject, MonoTypeOperatorFunction, NEVER, Observable, OperatorFunction } from 'rxjs';
import { MatchesDataProvider } from '../matches-data-provider';

export type Matches = readonly MatchApi2[];
/** Groups of matches, in the order of their first match. */
export type MatchesGroups = readonly Matches[];
/** Groups that are split again. */
export type MatchesGroups2 = readonly MatchesGroups[];
export type MatchesGroups3 = readonly MatchesGroups2[];

/** What the operator puts forward, in its order. */
export interface PromotedEvents {
  getRecommendedLeaguesApi(): Observable<readonly number[]>;
  getRecommendedMatchesApi(): Observable<readonly string[]>;
}

/** Matches, markets and statistics of one engine, in the shape that its screen shows. */
@Injectable()
export class MatchesDataSelectors {
  private readonly provider = inject(MatchesDataProvider);

  readonly activeDiscipline$ = new BehaviorSubject<SportsGroupApi2 | null>(null);
  /** While it holds a list, only these matches are handed out. */
  readonly filterMatchesByIds$ = new BehaviorSubject<readonly string[] | null>(null);
  readonly isDataCalculated$ = new BehaviorSubject(false);

  // One record

  getMatchSocket!: (match: MatchApi2) => Observable<MatchApi2>;
  getMatchStatsSocket!: (match: MatchApi2) => Observable<MatchStatsApi2>;
  /** At once; null for a match without statistics. */
  getMatchStatsSocketIfExist!: (match: MatchApi2) => Observable<MatchStatsApi2 | null>;
  getMarketSocket!: (market: MarketApi2) => Observable<MarketApi2>;
  getMarketSocketWatchedState!: (market: MarketApi2) => Observable<MarketApi2>;
  getFirstMatch!: () => Observable<MatchApi2>;
  getFirstMatchSocket!: () => Observable<MatchApi2>;
  getFirstMatchStatsSocket!: () => Observable<MatchStatsApi2>;
  selectMarketsForMatch!: () => OperatorFunction<MatchApi2, readonly MarketApi2[]>;
  selectMarketSocketForMarkets!: () => OperatorFunction<readonly MarketApi2[], Readonly<Record<string, MarketApi2>>>;
  hasTvStream!: () => OperatorFunction<MatchApi2, boolean>;
  mapToVisuType!: () => OperatorFunction<MatchApi2, 'vizu' | 'twitch' | 'tv' | null>;

  // The list

  isDataLoaded(): Observable<boolean> {
    return this.provider.isDataLoaded();
  }

  isMarketsLoaded(): Observable<boolean> {
    return this.provider.isMarketsLoaded();
  }

  getMatches(): Observable<Matches> {
    return NEVER;
  }

  getPrimaryMarkets(): Observable<readonly MarketApi2[]> {
    return this.provider.getMarkets();
  }

  /** The map and its arrays grow in place; an array is new when a market enters, leaves, moves, or shows or hides. */
  getPrimaryMarketsGroupByMatch!: () => Observable<ReadonlyMap<string, readonly MarketApi2[]>>;

  getMatchesSortedByDateAsc!: () => Observable<Matches>;
  getLiveMatches!: () => Observable<Matches>;
  getLiveMatchesSortedByGroupOrder!: () => Observable<Matches>;
  getMatchesVizuFiltered!: () => Observable<Matches>;
  getMatchesFromDiscipline!: (disciplineId: number) => Observable<Matches>;
  getMatchesFromLeague!: (leagueId: number) => Observable<Matches>;
  getMatchLink!: (match: MatchApi2, parentViewType?: number) => Observable<string>;
  getMatchesForActiveDiscipline!: () => Observable<Matches>;
  getMatchesForActiveDisciplineSortedByGroupOrder!: () => Observable<Matches>;
  getMatchesForActiveDisciplineSortedByLeagueAndDateOrAlphabetically!: () => Observable<Matches>;
  getMatchesForActiveDisciplineGroupedByLeagueSortedByGroupOrder!: () => Observable<MatchesGroups>;
  getMatchesForActiveDisciplineLimitedGroupedByLeagueSortedByGroupOrder!: (
    promotedEvents: PromotedEvents,
    limit: number,
  ) => Observable<MatchesGroups>;
  getMatchesForDisciplineAndRegionGroupedByLeague!: (sportsGroupId: number) => Observable<MatchesGroups>;
  getMatchesGroupedByDisciplinesAndSortedByGroupOrder!: () => Observable<MatchesGroups>;
  getMatchesGroupedByDisciplineAndLeaguesSortedByGroupOrder!: () => Observable<MatchesGroups2>;
  getMatchesGroupedByDisciplinesAsObj!: () => Observable<Readonly<Record<number, Matches>>>;
  getMatchesGroupedByLeague!: () => Observable<MatchesGroups>;
  /** Leagues, then days. */
  getMatchesGroupedByLeagueAndSortedByDate!: () => Observable<MatchesGroups2>;
  getMatchesGroupedByLeagueSortedByDateAsc!: () => Observable<MatchesGroups>;
  getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabetically!: () => Observable<MatchesGroups2>;
  getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabeticallyAndFilteredByBgBetBuilderExists!: () => Observable<MatchesGroups2>;
  /** Disciplines, leagues, days. */
  getMatchesGroupedDisciplineAndLeagueAndSortedByDate!: () => Observable<MatchesGroups3>;
  /** Disciplines, regions, leagues, start times. */
  getMatchesGroupedBySportsGroupsAndLeaguesGroupedByDate!: () => Observable<readonly MatchesGroups3[]>;
  /** Leagues, then days. */
  getMatchesGroupedBySportsGroupsAndLeaguesGroupedByLeague!: () => Observable<MatchesGroups2>;
  getUniqueDisciplinesSortedByOrder!: (flag: boolean) => Observable<readonly SportsGroupApi2[]>;
  countVisibleMatchesInDisciplines!: () => Observable<Readonly<Record<number, number>>>;

  // Sorting and grouping

  sortMatchesByDateAndSportsGroupOrderAndAlphabetically!: (matches: Matches) => MatchApi2[];
  sortMatchesBySportsGroupOrder!: (matches: Matches) => MatchApi2[];
  sortLeaguesByPromotedLeagues!: (
    leagues: MatchesGroups,
    leaguesIds: readonly number[],
    matchesIds: readonly string[],
  ) => MatchesGroups;
  sortLeaguesByOrderAndName!: (leagues: MatchesGroups) => MatchesGroups;
  sortMatchApi2ByDateAndHomeParticipantName!: (matches: Matches) => MatchApi2[];
  groupMatchApi2ByDate!: (matches: Matches) => MatchesGroups;
  sortMatchesByPromotedEvents!: (promotedEvents: PromotedEvents) => OperatorFunction<Matches, Matches>;
  sortMatchesByCmsRx!: (promotedEvents: PromotedEvents) => OperatorFunction<Matches, Matches>;
  moveLeaguesFromCMStoTopOfDisciplines!: (
    promotedEvents: PromotedEvents,
  ) => OperatorFunction<MatchesGroups2, MatchesGroups2>;
  moveRegionsFromCMStoTopOfDisciplines!: (
    promotedEvents: PromotedEvents,
  ) => OperatorFunction<MatchesGroups2, MatchesGroups2>;
  sortMatchesInGrouped2ByDateAndPlayers!: () => OperatorFunction<MatchesGroups2, MatchesGroups2>;
  sortOuterGroupsBySportsGroupsOrder!: () => OperatorFunction<MatchesGroups2, MatchesGroups2>;

  // The choice of a market column

  /** The chosen columns by key. */
  getPrimaryColumn!: () => Observable<Readonly<Record<string, PrimaryColumn>>>;
  setPrimaryColumn!: (key: number | string, primaryColumnId: number) => void;
  getPrimaryColumnsGroupedByDiscipline!: () => Observable<ReadonlyMap<number, readonly PrimaryColumn[]>>;
  selectDefaultPrimaryColumnConfig!: () => OperatorFunction<Matches, PrimaryColumn>;
  selectDefaultPrimaryColumnConfigs!: () => OperatorFunction<Matches, readonly PrimaryColumn[]>;
  getPrimaryColumnConfigOnce!: (primaryColumnId: number) => Observable<PrimaryColumn>;

  setIsDataCalculated!: <Groups>() => MonoTypeOperatorFunction<Groups>;
}
