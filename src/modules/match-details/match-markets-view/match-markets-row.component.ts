import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { MarketEntryHeadComponent } from '@modules/markets-list/market-entry-head.component';
import { MarketsListSliderComponent } from '@modules/markets-list/markets-list-slider.component';
import { OddsButtonsSettings } from '@modules/matches-container/widgets/odds-buttons/odds-buttons-settings';
import { OddsButtonsComponent } from '@modules/matches-container/widgets/odds-buttons/odds-buttons.component';
import { farHeight } from '@modules/shared/helpers/near-screen';
import { standStill } from '@modules/shared/helpers/stand-still';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { MarketsLabelGroup } from './markets-label-group';
import { MatchMarketsViewSettings } from './match-markets-view-settings';
import { MatchMarketsViewUiHandler } from './match-markets-view-ui-handler';

/** The markets of one kind. Where they differ by their line alone, one stands for all, above a slider. */
@Component({
  selector: 'match-markets-row',
  imports: [MarketsListSliderComponent, OddsButtonsComponent, MarketEntryHeadComponent],
  templateUrl: './match-markets-row.component.html',
  styles: ':host { display: block; }',
  host: { '[style.min-height.px]': 'farHeight()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchMarketsRowComponent {
  readonly match = input.required<MatchApi2>();
  readonly matchSocket = input<MatchApi2>();
  readonly settings = input(new MatchMarketsViewSettings());
  readonly marketsGroup = input.required<MarketsLabelGroup>();

  protected readonly uiHandler = inject(MatchMarketsViewUiHandler);
  protected readonly watchAndBet = inject(StreamScreenService);
  protected readonly farHeight = farHeight();

  protected readonly lines = computed(() => this.uiHandler.getLines(this.marketsGroup()));
  protected readonly currentLineIndex = linkedSignal(() => this.lines().currentLineIndex);
  protected readonly sliderVisible = linkedSignal(() => this.lines().sliderVisible);
  protected readonly firstMarket = computed(() => this.marketsGroup().markets[0]!);
  protected readonly shownMarkets = computed(() => {
    const { markets, sliderReady } = this.lines();
    return sliderReady && this.sliderVisible() ? [markets[this.currentLineIndex()] ?? markets[0]!] : markets;
  });
  /** How many lines of buttons there are. */
  protected readonly buttonLines = computed(() =>
    this.shownMarkets().reduce((sum, { selections: { length } }) => sum + Math.ceil(length / (length > 2 ? 3 : 2)), 0),
  );
  protected readonly oddsSettings = computed<OddsButtonsSettings>(() => ({
    type: this.settings().oddsButtonsType,
    isSelectionNameInside: true,
  }));

  constructor() {
    standStill();
  }

  protected hideSlider(): void {
    const lines = this.lines();
    lines.sliderVisible = !lines.sliderVisible;
    this.sliderVisible.set(lines.sliderVisible);
  }
}
