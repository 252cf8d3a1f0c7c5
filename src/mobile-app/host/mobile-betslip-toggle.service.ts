import { inject, Injectable } from '@angular/core';
import { MyBetsPanelService } from '@modules/betslip-my-bets/panel/my-bets-panel.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { Subscription, take } from 'rxjs';
import { DeviceBackButtonService } from './device-back-button.service';

/** The phone's back button closes an open betslip before it leads anywhere. */
@Injectable({ providedIn: 'root' })
export class MobileBetslipToggleService extends ToggleService {
  private readonly backButton = inject(DeviceBackButtonService, { optional: true });
  private readonly myBets = inject(MyBetsPanelService);
  private backPress?: Subscription;

  /** Whoever has closed the panel over the list of their bets finds their picks in it the next time. */
  override toggle(open?: boolean): void {
    super.toggle(open);
    if (!this.betslipActive) {
      this.myBets.isBetslipMyBetsVisible$.next(false);
    }
  }

  protected override setActive(isActive: boolean): void {
    super.setActive(isActive);
    if (this.backPress && !this.backPress.closed) {
      this.backPress.unsubscribe();
      this.backButton?.allowDefault();
    }
    if (this.betslipActive && !this.standsBesidePage()) {
      this.backButton?.preventDefault();
      this.backPress = this.backButton?.backEvent$.pipe(take(1)).subscribe(() => this.toggle(false));
    }
  }
}
