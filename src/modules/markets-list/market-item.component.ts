import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output, TemplateRef } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { RateButton4Component } from '@modules/rate-button/rate-button-4.component';
import { RateButtonData } from '@modules/rate-button/rate-button-data';
import { RateButtonService } from '@modules/rate-button/rate-button.service';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { farHeight } from '@modules/shared/helpers/near-screen';
import { standStill } from '@modules/shared/helpers/stand-still';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { SingleViewTypeService } from '@modules/shared/services/page/single-view-type.service';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { combineLatest, Observable, of, switchMap } from 'rxjs';
import { FavouriteMarketsService } from './favourite-markets.service';
import { isTwoColumnsMarket } from './is-two-columns-market';
import { MarketEntryHeadComponent } from './market-entry-head.component';
import { MarketSelection } from './market-selection';

/** One first-generation market: its title, and its odds while they are near the screen. */
@Component({
  selector: 'market-item',
  imports: [NgTemplateOutlet, RateButton4Component, MarketEntryHeadComponent],
  templateUrl: './market-item.component.html',
  styles: ':host { display: block; }',
  host: {
    class: 'market-entry',
    '[class.is-hidden]': '!isVisible()',
    '[class.is-suspended]': 'match().isSuspended || market().isSuspended',
    '[style.min-height.px]': 'farHeight()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketItemComponent {
  readonly match = input.required<Match>();
  readonly market = input.required<Market>();
  /** In place of the market's own, where one entry holds several markets. */
  readonly selections = input<readonly MarketSelection[]>();
  readonly showMarketName = input(true);
  /** Whether the market is one of several lines. */
  readonly hasSlider = input(false);
  /** Whether it stands for all of them. */
  readonly sliderVisible = input(false);

  /** Is drawn with the odds, below them. */
  readonly belowOdds = input<TemplateRef<unknown>>();

  /** The user wants to see all lines, or one again. */
  readonly hideSlider = output();

  private readonly betslip = inject(BetslipService);
  private readonly favourites = inject(FavouriteMarketsService);
  private readonly marketTypes = inject(PrimaryMarketTypesService).types;
  private readonly rateButtons = inject(RateButtonService);
  private readonly viewType = inject(SingleViewTypeService);
  protected readonly watchAndBet = inject(StreamScreenService);

  protected readonly farHeight = farHeight();
  protected readonly isVisible = computed(() => {
    const [match, market] = [this.match(), this.market()];
    return market.matchId === match.id && match.isVisible && market.isVisible;
  });
  protected readonly isPinned = computed(() => this.favourites.isMarketFavourite(this.market()));
  protected readonly columnsCount = computed(() => {
    const { label, selections } = this.market();
    return selections.length > 2 && !isTwoColumnsMarket(label) ? 3 : 2;
  });

  private readonly shownSelections = computed<readonly MarketSelection[]>(() => {
    const market = this.market();
    return this.selections() ?? market.selections.map((selection) => ({ market, selection }));
  });
  protected readonly buttonLines = computed(() => Math.ceil(this.shownSelections().length / this.columnsCount()));
  /** None while they are far from the screen. */
  protected readonly rateButtonsData = toSignal(
    toObservable(computed(() => (this.farHeight() === undefined ? this.follow(this.match()) : []))).pipe(
      switchMap((states) => (states.length > 0 ? combineLatest(states) : of([]))),
    ),
    { initialValue: [] },
  );
  /**
   * Where one entry holds several lines, their odds stand in columns: a closed selection leaves its place empty as long as
   * another one of its line is open.
   */
  protected readonly openLines = computed(() => {
    const ids = (data: readonly RateButtonData[]) =>
      new Set(data.map(({ betslipSelection }) => betslipSelection?.market.id));
    const data = this.rateButtonsData();
    return ids(data).size > 1 ? ids(data.filter(({ isClosed }) => !isClosed)) : undefined;
  });
  /** Those of the lists stand in place of the selections' names on the odds of the match's result. */
  protected readonly columns = computed(() => {
    const { label, primaryColumn } = this.market();
    const type = label === 'match-result' && primaryColumn ? this.marketTypes().get(primaryColumn) : undefined;
    return type?.columns.filter((name) => !!name) ?? [];
  });

  constructor() {
    standStill();
  }

  protected isMultiSingleView(): boolean {
    return this.viewType.singleViewType === SingleViewType.multi;
  }

  protected toggleAsFavourite(): void {
    this.favourites.toggleMarket(this.market());
  }

  protected onRateButtonClick({ betslipSelection }: RateButtonData): void {
    if (betslipSelection) {
      this.betslip.addSelection.next(betslipSelection);
    }
  }

  private follow(match: Match): readonly Observable<RateButtonData>[] {
    return this.shownSelections().map(({ market, selection }) =>
      this.rateButtons.getRateButtonSubject(match, market, selection),
    );
  }
}
