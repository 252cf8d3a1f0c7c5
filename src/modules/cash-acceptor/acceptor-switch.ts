import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject } from 'rxjs';
import { CashAcceptorBridge } from './cash-acceptor-bridge';
import { DepositInfo } from './deposit-info';
import { keepBlockScreen } from './keep-block-screen';
import { readSentWithdrawal } from './sent-withdrawal';

/**
 * When the acceptor takes notes: in the terminal's own session, on whose account they are booked, and below the limit.
 * A terminal that has reached it is blocked until a cashier comes.
 */
export class AcceptorSwitch {
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);
  private readonly snackbar = inject(SnackbarService);
  private readonly bridge = inject(CashAcceptorBridge);
  private readonly balanceLimit = inject(EnvironmentHelper).environment.terminal.balanceLimit;

  /**
   * The acceptor is off meanwhile, whatever the sums are and whoever signs in. A page that was loaded anew begins with it
   * when the one before has left a payout on its way.
   */
  readonly isPayingOut$ = new BehaviorSubject(readSentWithdrawal() > 0);
  terminalBlocked = false;
  /** The app hasn't switched the acceptor on, or has paused it. */
  private cashAcceptorDisabled = true;
  /** Reaching the limit blocks the terminal, once until it is empty again. A payout empties it, whatever goes in next. */
  private blockTerminalOnLimit = true;

  constructor() {
    keepBlockScreen(() => this.terminalBlocked);
  }

  async followSession(): Promise<void> {
    if (!this.user.isLoggedInAsTerminal()) {
      await this.pause();
    } else if (!this.isPayingOut$.value) {
      await this.switchOn();
    }
  }

  async checkDepositLimits({ sum, unconfirmedSum }: DepositInfo): Promise<void> {
    if (this.balanceLimit === null || !this.user.isLoggedInAsTerminal()) {
      return;
    }
    const total = sum + unconfirmedSum;
    if (total === 0) {
      this.blockTerminalOnLimit = true;
    }
    if (this.isPayingOut$.value) {
      return;
    }
    if (!this.cashAcceptorDisabled && total >= this.balanceLimit) {
      await this.pause();
      this.snackbar.show({ content: SnackContentEnum.CASH_ACCEPTOR_DISABLED });
      this.block();
    } else if (this.cashAcceptorDisabled && total < this.balanceLimit) {
      await this.switchOn();
      this.snackbar.show({ content: SnackContentEnum.CASH_ACCEPTOR_ENABLED });
    }
  }

  onPaidOut(): void {
    this.blockTerminalOnLimit = true;
  }

  unblockTerminal(): void {
    this.terminalBlocked = false;
    void this.navigation.unblockTerminal();
  }

  private block(): void {
    if (this.blockTerminalOnLimit) {
      this.blockTerminalOnLimit = false;
      this.terminalBlocked = true;
      void this.navigation.blockTerminal();
    }
  }

  private async switchOn(): Promise<void> {
    this.cashAcceptorDisabled = false;
    await this.bridge.enableCashAcceptor();
  }

  private async pause(): Promise<void> {
    this.cashAcceptorDisabled = true;
    await this.bridge.pauseCashAcceptor();
  }
}
