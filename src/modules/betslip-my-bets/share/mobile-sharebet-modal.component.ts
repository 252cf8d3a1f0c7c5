import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ShareBetRequest } from '../betslip-my-bets-requests';

/** The ways to share a placed bet. It stands once in the app, above everything from which a bet is shared. */
@Component({
  selector: 'mobile-sharebet-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileSharebetModalComponent {
  /** The sheet opens with each new one. */
  readonly request = input<ShareBetRequest>();
}
