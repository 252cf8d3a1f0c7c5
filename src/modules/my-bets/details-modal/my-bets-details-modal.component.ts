import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'my-bets-details-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsModalComponent {
  /** The bet that another user has shared. */
  readonly shareBetUUID = input<string>();
}
