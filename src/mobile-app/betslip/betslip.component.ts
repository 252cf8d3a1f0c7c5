import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'betslip',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipComponent {
  /** Set while the panel is empty. */
  class = '';

  onAppResume(): void {
    // Nothing to bring up to date while the panel is empty.
  }
}
