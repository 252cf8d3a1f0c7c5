import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { MarketGroupWithNameApi2 } from '@modules/shared/models/market-group-with-name-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { SelectionNameApi2 } from '@modules/shared/models/selection-name-api2';
import { BehaviorSubject, concat, distinctUntilChanged, map, Observable, take } from 'rxjs';

/** Looks up the names of markets, their groups and selections. Each change brings new maps. */
@Injectable({ providedIn: 'root' })
export class MarketsDescRequester {
  private readonly requester = inject(MarketsGlobalRequester);
  private readonly groups$ = new BehaviorSubject<ReadonlyMap<number | undefined, MarketGroupWithNameApi2>>(new Map());
  private readonly markets$ = new BehaviorSubject<ReadonlyMap<string, MarketWithNamesApi2>>(new Map());
  private readonly selections$ = new BehaviorSubject<ReadonlyMap<string, SelectionNameApi2>>(new Map());

  readonly marketsGroupsDescById$ = this.groups$.asObservable();
  readonly marketsDescById$ = this.markets$.asObservable();
  readonly selectionsDescById$ = this.selections$.asObservable();

  constructor() {
    this.requester
      .getMarkets()
      .pipe(take(1))
      .subscribe((known) => this.add(known));
    this.requester.marketsUpdated$.pipe(takeUntilDestroyed()).subscribe((added) => this.add(added));
    this.requester.marketsForgotten$.pipe(takeUntilDestroyed()).subscribe((forgotten) => this.remove(forgotten));
  }

  /** As soon as it is there, and again when it changes with the market's line. */
  getSelectionName({ id, marketId }: Pick<SelectionApi2, 'id' | 'marketId'>): Observable<string> {
    const find = () => this.selections$.value.get(id)?.name;
    return concat(this.requester.waitFor(marketId, find), this.selections$.pipe(map(find), filterDefined())).pipe(
      distinctUntilChanged(),
    );
  }

  /** Who has sorted or drawn by the names does so again only when one of them has changed. */
  private add(received: readonly MarketWithNamesApi2[]): void {
    const descriptions = received.filter((market) => !isSameDescription(this.markets$.value.get(market.id), market));
    if (descriptions.length === 0) {
      return;
    }
    const groups = new Map(this.groups$.value);
    const markets = new Map(this.markets$.value);
    const selections = new Map(this.selections$.value);
    for (const market of descriptions) {
      markets.set(market.id, market);
      if (!groups.has(market.marketGroup.id)) {
        groups.set(market.marketGroup.id, market.marketGroup);
      }
      market.selections.forEach((selection) => selections.set(selection.id, selection));
    }
    this.groups$.next(groups);
    this.markets$.next(markets);
    this.selections$.next(selections);
  }

  private remove(descriptions: readonly MarketWithNamesApi2[]): void {
    const markets = new Map(this.markets$.value);
    const selections = new Map(this.selections$.value);
    for (const market of descriptions) {
      markets.delete(market.id);
      market.selections.forEach(({ id }) => selections.delete(id));
    }
    this.markets$.next(markets);
    this.selections$.next(selections);
  }
}

function isSameDescription(held: MarketWithNamesApi2 | undefined, market: MarketWithNamesApi2): boolean {
  return (
    !!held &&
    held.name === market.name &&
    held.label === market.label &&
    held.line === market.line &&
    held.marketClassId === market.marketClassId &&
    held.selections.length === market.selections.length &&
    held.selections.every(({ id, name }, index) => {
      const selection = market.selections[index]!;
      return id === selection.id && name === selection.name;
    }) &&
    deepEqual(held.marketGroup, market.marketGroup) &&
    deepEqual(held.names, market.names)
  );
}
