import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MarketsLineSliderData } from './markets-line-slider-data';

export interface SliderMove {
  /** The place of the row in its list, where the host has given one. */
  readonly groupIndex: number | undefined;
  readonly currentLineIndex: number;
}

@Component({
  selector: 'markets-list-slider',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketsListSliderComponent {
  /** The host's own record: the slider moves its line. */
  readonly data = input.required<MarketsLineSliderData>();
  readonly index = input<number>();

  readonly updateSlider = output<SliderMove>();
}
