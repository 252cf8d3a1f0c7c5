import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MarketSelectComponent } from './market-select.component';

/** Stands above the rows of a list: the market whose odds they show, and the captions of these. A tap offers others. */
@Component({
  selector: 'market-select-modal-button',
  template: '',
  host: { class: 'market-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketSelectModalButtonComponent extends MarketSelectComponent {}
