import { signal } from '@angular/core';
import { distinctDeep, filterDefined } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import {
  BehaviorSubject,
  combineLatest,
  distinctUntilChanged,
  map,
  Observable,
  OperatorFunction,
  shareReplay,
  startWith,
  take,
} from 'rxjs';
import { atLeastFirstColumn, columnsIndexes, columnsOfDisciplines, defaultColumn } from './market-columns';
import { groupMarketsByMatch, MarketsByMatch } from './markets-by-match';
import { Matches, MatchesGroups, MatchesGroups2 } from './match-groups';
import { RecordSelectors } from './record-selectors';

const NO_MARKETS: readonly MarketApi2[] = [];

/** The markets of a list, and the columns in which the user has chosen to see them. */
export abstract class MarketSelectors extends RecordSelectors {
  private readonly marketsByMatch$: Observable<MarketsByMatch> = this.provider
    .getMarkets()
    .pipe(groupMarketsByMatch(), shareReplay({ bufferSize: 1, refCount: true }));
  private readonly columns$ = this.provider.getPrimaryColumnsConfig();
  private readonly chosenColumnsIds$ = new BehaviorSubject<Readonly<Record<string, number>>>({});

  /** What the user has chosen, by key. `getPrimaryColumn` tells what is shown, which may be all that is offered. */
  readonly wishedColumnsIds = signal<Readonly<Record<string, number | undefined>>>({});

  /** Again with each change of a market but that of its odds. These are followed with `getMarketSocket`. */
  getPrimaryMarkets(): Observable<readonly MarketApi2[]> {
    return this.marketsByMatch$.pipe(map((markets) => [...markets.values()].flat()));
  }

  /** Empty at first. An array stays the same while only odds change: the newer records are written into it. */
  getPrimaryMarketsGroupByMatch(): Observable<MarketsByMatch> {
    return this.marketsByMatch$.pipe(startWith(new Map()));
  }

  /** From a match to its markets in the engine. */
  selectMarketsForMatch(): OperatorFunction<Pick<MatchApi2, 'id'>, readonly MarketApi2[]> {
    return (match$) =>
      combineLatest([match$, this.marketsByMatch$]).pipe(
        map(([{ id }, markets]) => markets.get(id) ?? NO_MARKETS),
        distinctUntilChanged(),
      );
  }

  /** The chosen columns by key. */
  getPrimaryColumn(): Observable<Readonly<Record<string, PrimaryColumn>>> {
    return combineLatest([this.chosenColumnsIds$, this.columns$]).pipe(
      map(([chosen, columns]) =>
        Object.fromEntries(
          Object.entries(chosen).flatMap(([key, chosenId]) =>
            columns.filter(({ id }) => id === chosenId).map((column) => [key, column]),
          ),
        ),
      ),
      distinctDeep(),
    );
  }

  setPrimaryColumn(key: number | string, primaryColumnId: number): void {
    const chosen = this.chosenColumnsIds$.value;
    if (chosen[key] !== primaryColumnId) {
      this.chosenColumnsIds$.next({ ...chosen, [key]: primaryColumnId });
    }
  }

  getPrimaryColumnConfigOnce(primaryColumnId: number): Observable<PrimaryColumn> {
    return this.columns$.pipe(
      map((columns) => columns.find(({ id }) => id === primaryColumnId)),
      filterDefined(),
      take(1),
    );
  }

  getPrimaryColumnsGroupedByDiscipline(): Observable<ReadonlyMap<number, readonly PrimaryColumn[]>> {
    return this.columns$.pipe(
      map((columns) => {
        const disciplinesIds = new Set(columns.map(({ sportsGroupId }) => sportsGroupId));
        return new Map(
          [...disciplinesIds].map((id) => [id, columns.filter(({ sportsGroupId }) => sportsGroupId === id)]),
        );
      }),
    );
  }

  selectDefaultPrimaryColumnConfig(): OperatorFunction<Matches, PrimaryColumn> {
    return (matches$) =>
      combineLatest([matches$, this.getPrimaryMarketsGroupByMatch(), this.columns$]).pipe(
        map(([matches, markets, columns]) => defaultColumn(matches, markets, columns)),
        filterDefined(),
        distinctUntilChanged(),
      );
  }

  selectDefaultPrimaryColumnConfigs(): OperatorFunction<Matches, readonly PrimaryColumn[]> {
    return (matches$) =>
      combineLatest([matches$, this.columns$]).pipe(
        map(([matches, columns]) => columnsOfDisciplines(matches, columns)),
        distinctDeep(),
      );
  }

  /** The indexes of the market columns that a screen can show, for each discipline. */
  selectPrimaryMarketsLengthForGroupedByDiscipline(): OperatorFunction<MatchesGroups, readonly (readonly number[])[]> {
    return this.withMarkets((disciplines, markets) => disciplines.map((matches) => columnsIndexes(matches, markets)));
  }

  /** The indexes of the market columns that a screen can show. */
  selectPrimaryMarketsLengthForGroupedByLeagueAndSortedByDate(): OperatorFunction<MatchesGroups2, readonly number[]> {
    return this.withMarkets((leagues, markets) => columnsIndexes(leagues.flat(2), markets));
  }

  selectPrimaryMarketsLengthForGroupedByLeagueSortedByDateAsc(): OperatorFunction<MatchesGroups, readonly number[]> {
    return this.withMarkets((leagues, markets) => columnsIndexes(leagues.flat(), markets));
  }

  /** Names the first column also while there are no markets. */
  selectFirstMarketsColumnNotEmpty(): OperatorFunction<readonly number[], readonly number[]> {
    return map(atLeastFirstColumn);
  }

  /** As `selectFirstMarketsColumnNotEmpty`, for each discipline. */
  selectFirstMarketsColumnNotEmpty2(): OperatorFunction<
    readonly (readonly number[])[],
    readonly (readonly number[])[]
  > {
    return map((disciplines) => disciplines.map(atLeastFirstColumn));
  }

  private withMarkets<Groups, Result>(
    select: (groups: Groups, markets: MarketsByMatch) => Result,
  ): OperatorFunction<Groups, Result> {
    return (groups$) =>
      combineLatest([groups$, this.getPrimaryMarketsGroupByMatch()]).pipe(
        map(([groups, markets]) => select(groups, markets)),
        distinctDeep(),
      );
  }
}
