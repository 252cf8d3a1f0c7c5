import { Injectable } from '@angular/core';
import { AcceptorHardwareStatus, AcceptorStatusEntry, TerminalHost } from '@modules/core/api/terminal/terminal-host';
import { firstValueFrom, Subject, timer } from 'rxjs';

/** A note that is still moving when the acceptor is switched off has so long to settle. */
export const SETTLING_TIME = 2000;

const ACCEPTOR_FUNCTIONS: readonly (keyof TerminalHost)[] = [
  'TerminalEnableMoneyDeposit',
  'TerminalPauseMoneyDeposit',
  'TerminalDisableMoneyDeposit',
  'TerminalServerConfirmedMoneyTransaction',
  'TerminalGetMoneyDepositStatus',
  'TerminalGetMoneyDepositHardware',
];

/** The host's cash acceptor. There is one, and so there is one of these. */
@Injectable({ providedIn: 'root' })
export class CashAcceptorBridge {
  private readonly status$ = new Subject<readonly AcceptorStatusEntry[]>();
  private readonly hardware$ = new Subject<AcceptorHardwareStatus>();

  /** Every list of notes that the host has reported. */
  readonly status = this.status$.asObservable();
  readonly hardwareStatus = this.hardware$.asObservable();

  constructor() {
    window.onTerminalMoneyDepositStatus = (status) => this.status$.next(status);
    window.onTerminalMoneyDepositHardwareStatus = (event) => this.hardware$.next(event);
  }

  isAvailableAPI(): boolean {
    return (
      ACCEPTOR_FUNCTIONS.every((name) => !!window[name]) &&
      window.TerminalGetMoneyDepositHardware?.().deposit_supported === true
    );
  }

  async getStatus(): Promise<readonly AcceptorStatusEntry[]> {
    return window.TerminalGetMoneyDepositStatus?.() ?? [];
  }

  async enableCashAcceptor(): Promise<void> {
    console.log('[CashAcceptor] Enabling...');
    window.TerminalEnableMoneyDeposit?.();
    console.log('[CashAcceptor] Enabled');
    await this.forceEmitCurrentStatus();
  }

  async pauseCashAcceptor(): Promise<void> {
    console.log('[CashAcceptor] Pausing...');
    window.TerminalPauseMoneyDeposit?.();
    console.log('[CashAcceptor] Paused');
  }

  async disableCashAcceptor(): Promise<void> {
    console.log('[CashAcceptor] Disabling...');
    window.TerminalDisableMoneyDeposit?.();
    console.log('[CashAcceptor] Disabled');
    await firstValueFrom(timer(SETTLING_TIME));
    await this.forceEmitCurrentStatus();
  }

  /** The operator has answered them: the host needn't report them as open any more. */
  async confimTransactions(ids: readonly string[]): Promise<void> {
    ids.forEach((id) => window.TerminalServerConfirmedMoneyTransaction?.(id));
  }

  async forceEmitCurrentStatus(): Promise<void> {
    this.status$.next(await this.getStatus());
  }
}
