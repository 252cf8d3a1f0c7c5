import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { LinesOfRows } from './lines-of-rows.service';
import { MarketItemComponent } from './market-item.component';
import { MarketsListSliderComponent } from './markets-list-slider.component';
import { MarketsRow } from './rows-of-markets';

/** The markets of one kind. Where they differ by their line alone, one stands for all, above a slider. */
@Component({
  selector: 'markets-row',
  imports: [MarketItemComponent, MarketsListSliderComponent],
  template: `
    @if (watchAndBet.canShowMarket(lines())) {
      <!-- By their places: the title and the slider stay when the line moves. -->
      @for (market of shownMarkets(); track $index) {
        <market-item
          [match]="match()"
          [market]="market"
          [showMarketName]="$first"
          [hasSlider]="lines().sliderReady"
          [sliderVisible]="sliderVisible()"
          [belowOdds]="lines().sliderReady && sliderVisible() ? slider : undefined"
          (hideSlider)="hideSlider()"
        />
      }
    }
    <ng-template #slider>
      <markets-list-slider [data]="lines()" (updateSlider)="currentLineIndex.set($event.currentLineIndex)" />
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    /* The lines of one market. */
    market-item:not(:last-child) {
      padding-bottom: var(--kv-s1);
      border-bottom: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketsRowComponent {
  readonly match = input.required<Match>();
  readonly row = input.required<MarketsRow>();

  protected readonly watchAndBet = inject(StreamScreenService);
  private readonly linesOfRows = inject(LinesOfRows);

  private readonly matchId = computed(() => this.match().id);
  protected readonly lines = computed(() => {
    const { label, markets } = this.row();
    return this.linesOfRows.get(`${this.matchId()} ${markets[0]!.marketGroup?.id} ${label}`, markets);
  });
  protected readonly currentLineIndex = linkedSignal(() => this.lines().currentLineIndex);
  protected readonly sliderVisible = linkedSignal(() => this.lines().sliderVisible);
  protected readonly shownMarkets = computed(() => {
    const { markets, sliderReady } = this.lines();
    return sliderReady && this.sliderVisible() ? [markets[this.currentLineIndex()] ?? markets[0]!] : markets;
  });

  protected hideSlider(): void {
    const lines = this.lines();
    lines.sliderVisible = !lines.sliderVisible;
    this.sliderVisible.set(lines.sliderVisible);
  }
}
