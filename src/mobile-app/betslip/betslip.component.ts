import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Vo4BetslipBridgeService } from '../host/vo4-betslip-bridge.service';

@Component({
  selector: 'betslip',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipComponent {
  /** Set while the panel is empty. */
  class = '';

  constructor() {
    // It works by itself for as long as the app lives.
    inject(Vo4BetslipBridgeService);
  }

  onAppResume(): void {
    // Nothing to bring up to date while the panel is empty.
  }
}
