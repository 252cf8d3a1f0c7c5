import { Injectable } from '@angular/core';
import { Observable, ReplaySubject, Subject } from 'rxjs';
import { DepositInfo, DepositInfoSource } from './deposit-info';

/** The cash in a terminal: what the customer has put in, can bet, and gets back. */
@Injectable({ providedIn: 'root' })
export class MoneyDepositService {
  readonly depositInfo = new ReplaySubject<DepositInfo>(2);
  /** Whether the terminal itself is signed in, and not one of its users. */
  readonly isLoggedInAsTerminal = new ReplaySubject<boolean>(1);
  /** Somebody wants the money back. */
  readonly withdrawEmitter = new Subject<true>();
  readonly activated = new Subject<void>();

  /** Whether there is anything to bet with. */
  readonly terminalHasDeposit$ = new Observable<boolean>();
  /** True when the first money of a new customer has come. */
  readonly isTerminalSessionStart$ = new Observable<boolean>();

  hasMoneyUnconfirmedInDeposit(): Observable<boolean> {
    return new Observable();
  }

  checkIfTerminalBlocked(): boolean {
    return false;
  }

  /** A cashier has freed the terminal. */
  unblockTerminal(): void {
    this.updateCashAcceptor();
  }

  /** Pays everything out as a printed voucher. */
  async withdraw(): Promise<void> {
    this.updateCashAcceptor();
  }

  emitWithdraw(): void {
    this.withdrawEmitter.next(true);
  }

  isAvailableAPI(): boolean {
    return false;
  }

  async isEnabled(): Promise<boolean> {
    return false;
  }

  updateCashAcceptor(): void {
    this.depositInfo.next({ sum: 0, unconfirmedSum: 0, currency: '', source: DepositInfoSource.Terminal });
  }

  /** Puts money into the emulated acceptor of a developer. */
  fakeDeposit(): void {
    this.updateCashAcceptor();
  }
}
