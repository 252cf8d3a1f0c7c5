/*
 * Gives the tag `betslip-place-bet-button` an empty view, without inputs or state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip-place-bet-button',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class PlaceBetButtonComponent {}
