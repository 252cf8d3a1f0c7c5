import { inject, Injectable, signal } from '@angular/core';
import { FavouriteMarketsService } from '@modules/markets-list/favourite-markets.service';
import { LinesOfRows } from '@modules/markets-list/lines-of-rows.service';
import { MarketsLineSliderData } from '@modules/markets-list/markets-line-slider-data';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { SingleViewTypeService } from '@modules/shared/services/page/single-view-type.service';
import { BehaviorSubject } from 'rxjs';
import { keyOfRow } from './keep-same-groups';
import { MarketsLabelGroup } from './markets-label-group';

/** What one view of markets shares with its rows. */
@Injectable()
export class MatchMarketsViewUiHandler {
  private readonly favourites = inject(FavouriteMarketsService);
  private readonly viewType = inject(SingleViewTypeService);

  /** The rows of the chosen tab; none stands for "tudo". */
  readonly toggleActiveMarketGroupedByLabel$ = new BehaviorSubject<readonly MarketsLabelGroup[] | undefined>(undefined);

  private readonly singleColumn = signal(true);
  private readonly lines = new LinesOfRows();

  /** The markets show only while they stand in one column. */
  get isSingleColumnActive(): boolean {
    return this.singleColumn();
  }

  toggleSingleColumnActive(isActive: boolean): void {
    this.singleColumn.set(isActive);
  }

  /** The row's own record: its slider moves the line in it. */
  getLines(row: MarketsLabelGroup): MarketsLineSliderData<MarketApi2> {
    return this.lines.get(keyOfRow(row), row.markets);
  }

  toggleAsFavorite(market: MarketApi2): void {
    this.favourites.toggleMarket(market);
  }

  isMarketFavorite(market: MarketApi2): boolean {
    return this.favourites.isMarketFavourite(market);
  }

  /** Whether the market may be shown: the user may want to see the pinned ones alone. */
  isMarketVisible(market: MarketApi2): boolean {
    return !this.favourites.isFirstContainerFavouritesView || this.isMarketFavorite(market);
  }

  /** Whether several matches stand side by side. */
  isMultiSingleView(): boolean {
    return this.viewType.singleViewType === SingleViewType.multi;
  }

  resetActiveMarkets(): void {
    this.toggleActiveMarketGroupedByLabel$.next(undefined);
  }

  toggleActiveMarketsGroupedByLabel(
    rows: readonly MarketsLabelGroup[] | undefined,
    markets: readonly MarketApi2[] | undefined,
  ): void {
    this.toggleActiveMarketGroupedByLabel$.next(rows);
    this.favourites.firstContainerAllMarketLabelsChange$.next(labelsOf(markets ?? []));
  }

  /** Takes the markets that the chosen tab has by now: others may have opened in it. */
  reportOpenedMarkets(markets: readonly MarketApi2[]): void {
    const reported$ = this.favourites.firstContainerAllMarketLabelsChange$;
    const labels = labelsOf(markets);
    if (labels.some((label) => !reported$.value.includes(label))) {
      reported$.next(labels);
    }
  }
}

function labelsOf(markets: readonly MarketApi2[]): readonly string[] {
  return [...new Set(markets.map(({ label = '' }) => label))];
}
