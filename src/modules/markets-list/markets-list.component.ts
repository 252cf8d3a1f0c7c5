import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RateFormat } from '@modules/core/api/rate/rate.service';
import { ScenicViewContainer } from '@modules/scenic-view/scenic-view-container.enum';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';

/** Markets of one first-generation match. Those that differ by their line alone share a row. */
@Component({
  selector: 'markets-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketsListComponent {
  readonly match = input.required<Match>();
  /** A new list whenever something other than odds has changed. */
  readonly markets = input.required<readonly Market[]>();
  readonly rateType = input<RateFormat>('decimal');
  /** Where two matches stand side by side: whose pins decide what shows. */
  readonly container = input<ScenicViewContainer>();
}
