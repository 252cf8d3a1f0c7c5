/*
 * Gives the tag `place-bet-success` an empty view and one input, false by default.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'place-bet-success',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class PlaceBetSuccessComponent {
  readonly isAnimated = input(false);
}
