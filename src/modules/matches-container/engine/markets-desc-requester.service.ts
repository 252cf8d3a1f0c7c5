import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MarketGroupWithNameApi2 } from '@modules/shared/models/market-group-with-name-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { SelectionNameApi2 } from '@modules/shared/models/selection-name-api2';
import { BehaviorSubject, Observable, take } from 'rxjs';
import { MarketsGlobalRequester } from './markets-global-requester.service';

/** Looks up the names of markets, their groups and selections. The maps grow in place and are emitted again. */
@Injectable({ providedIn: 'root' })
export class MarketsDescRequester {
  private readonly requester = inject(MarketsGlobalRequester);
  private readonly groups = new Map<number | undefined, MarketGroupWithNameApi2>();
  private readonly markets = new Map<string, MarketWithNamesApi2>();
  private readonly selections = new Map<string, SelectionNameApi2>();

  private readonly groups$ = new BehaviorSubject<ReadonlyMap<number | undefined, MarketGroupWithNameApi2>>(this.groups);
  private readonly markets$ = new BehaviorSubject<ReadonlyMap<string, MarketWithNamesApi2>>(this.markets);
  private readonly selections$ = new BehaviorSubject<ReadonlyMap<string, SelectionNameApi2>>(this.selections);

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

  /** One value, as soon as it is there. */
  getSelectionName({ id, marketId }: Pick<SelectionApi2, 'id' | 'marketId'>): Observable<string> {
    return this.requester.waitFor(marketId, () => this.selections.get(id)?.name);
  }

  private add(descriptions: readonly MarketWithNamesApi2[]): void {
    for (const market of descriptions) {
      this.markets.set(market.id, market);
      if (!this.groups.has(market.marketGroup.id)) {
        this.groups.set(market.marketGroup.id, market.marketGroup);
      }
      market.selections.forEach((selection) => this.selections.set(selection.id, selection));
    }
    this.groups$.next(this.groups);
    this.markets$.next(this.markets);
    this.selections$.next(this.selections);
  }

  private remove(descriptions: readonly MarketWithNamesApi2[]): void {
    for (const market of descriptions) {
      this.markets.delete(market.id);
      market.selections.forEach(({ id }) => this.selections.delete(id));
    }
  }
}
