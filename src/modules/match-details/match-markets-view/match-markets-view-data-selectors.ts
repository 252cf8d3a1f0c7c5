import { inject, Injectable } from '@angular/core';
import { MarketsDescRequester } from '@modules/matches-container/engine/markets-desc-requester.service';
import { toggleInArray } from '@modules/shared/helpers/pure-utils';
import { filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import {
  combineLatest,
  filter,
  map,
  MonoTypeOperatorFunction,
  Observable,
  OperatorFunction,
  ReplaySubject,
  scan,
  startWith,
  switchMap,
  take,
  timer,
} from 'rxjs';
import { keepSameGroups } from './keep-same-groups';
import { MarketsLabelGroup } from './markets-label-group';
import { MatchMarketsViewController } from './match-markets-view-controller';
import { groupByLabel, groupByMarketGroup, MarketsGroups, sortMarkets, sortMarketsGroups } from './order-markets';

/** In milliseconds. So long do the rows wait for names that are still to come; then they go without. */
const NAMES_TIME = 2000;

/**
 * Puts the markets of one match into groups and rows. Each view of markets has its own.
 * The steps stand one after another: `getMarketsGroupedByMarketGroup`, both sorting ones, then the rows by label.
 */
@Injectable()
export class MatchMarketsViewDataSelectors {
  private readonly controller = inject(MatchMarketsViewController);
  private readonly names = inject(MarketsDescRequester);
  private readonly markets$ = new ReplaySubject<readonly MarketApi2[]>(1);

  setMarkets(markets: readonly MarketApi2[]): void {
    this.markets$.next(markets);
  }

  getMarkets(): Observable<readonly MarketApi2[]> {
    return this.markets$;
  }

  getMarketsGroupedByMarketGroup(): Observable<MarketsGroups> {
    return this.markets$.pipe(map(groupByMarketGroup));
  }

  /** Again when the names of groups change. */
  sortMarketsGroupByPositionOrAlphabetically(): MonoTypeOperatorFunction<MarketsGroups> {
    return (groups$) =>
      combineLatest([groups$, this.names.marketsGroupsDescById$]).pipe(
        map(([groups, names]) => sortMarketsGroups(groups, names)),
      );
  }

  /** Again when the names of markets change. */
  sortMarketsByPositionOrAlphabeticallyOrLineAsc(): MonoTypeOperatorFunction<MarketsGroups> {
    return (groups$) =>
      combineLatest([groups$, this.names.marketsDescById$]).pipe(
        map(([groups, names]) => groups.map((markets) => sortMarkets(markets, names))),
      );
  }

  /**
   * The rows of each market group. The first ones come as soon as all markets have names; a market that stays without
   * holds the others up no longer than for a moment. Rows in which nothing but odds has changed stay the same objects.
   */
  getMarketsGroupedByMarketGroupAndByLabel(): OperatorFunction<
    MarketsGroups,
    readonly (readonly MarketsLabelGroup[])[]
  > {
    return (groups$) =>
      combineLatest([groups$.pipe(filterNotEmpty()), timer(NAMES_TIME).pipe(startWith(undefined))]).pipe(
        switchMap(([groups, isLate]) =>
          this.names.marketsDescById$.pipe(
            // With newer names the groups come anew.
            take(1),
            filter((names) => isLate !== undefined || groups.flat().every(({ id }) => names.has(id))),
            map((names) => groups.map((markets) => groupByLabel(markets, names))),
          ),
        ),
        scan(keepSameGroups),
      );
  }

  /** How many of the markets are visible in each group, by the group's id. */
  countVisibleMarketsInMarketGroups(): OperatorFunction<
    readonly MarketApi2[],
    ReadonlyMap<number | undefined, number>
  > {
    return map((markets) => {
      const counts = new Map<number | undefined, number>();
      for (const { marketGroup, state } of markets) {
        counts.set(marketGroup.id, (counts.get(marketGroup.id) ?? 0) + Number(state.isVisible));
      }
      return counts;
    });
  }

  countAllVisibleMarkets(): OperatorFunction<readonly MarketApi2[], number> {
    return map((markets) => markets.filter(({ state }) => state.isVisible).length);
  }

  getExpandedMarketsIds(): Observable<readonly string[]> {
    return this.controller.toggleExpandMarketIds$.pipe(foldToggles<string>([]));
  }

  /** All at first. */
  getExpandedMarketsIdsDefaultAll(): Observable<readonly string[]> {
    return this.foldFromAll(this.controller.toggleExpandMarketIds$, ({ id }) => id);
  }

  /** All at first. */
  getExpandedMarketsGroupIdsDefaultAll(): Observable<readonly (number | undefined)[]> {
    return this.foldFromAll(this.controller.toggleExpandMarketGroup$, ({ marketGroup }) => marketGroup.id);
  }

  private foldFromAll<Id>(toggled$: Observable<Id>, idOf: (market: MarketApi2) => Id): Observable<readonly Id[]> {
    return this.markets$.pipe(
      filterNotEmpty(),
      take(1),
      switchMap((markets) => {
        const all = [...new Set(markets.map(idOf))];
        return toggled$.pipe(foldToggles(all), startWith(all));
      }),
    );
  }
}

function foldToggles<Id>(expanded: readonly Id[]): OperatorFunction<Id, readonly Id[]> {
  return scan((ids: readonly Id[], id) => toggleInArray([...ids], id), expanded);
}
