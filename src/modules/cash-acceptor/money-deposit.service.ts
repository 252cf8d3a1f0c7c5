import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { FakeTerminalApiService } from '@modules/core/api/terminal/fake-terminal-api.service';
import { AcceptorStatusEntry } from '@modules/core/api/terminal/terminal-host';
import { TerminalMoney } from '@modules/core/api/terminal/terminal-money';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { distinctUntilChanged, filter, map, Observable, ReplaySubject, shareReplay, Subject, Subscription } from 'rxjs';
import { readTransaction, sumNotes, toCents } from './acceptor-notes';
import { AcceptorSwitch } from './acceptor-switch';
import { AcceptorTransactionsResponse, AcceptorTransactionsService } from './acceptor-transactions.service';
import { CashAcceptorBridge } from './cash-acceptor-bridge';
import { CashBoxReports } from './cash-box-reports';
import { DepositInfo, DepositInfoSource } from './deposit-info';
import { readPlacedBetValue, writePlacedBetValue } from './placed-bet-value';
import { readSentWithdrawal } from './sent-withdrawal';
import { Withdrawals } from './withdrawals';

/** The cash in a terminal: what the customer has put in, can bet, and gets back. */
@Injectable({ providedIn: 'root' })
export class MoneyDepositService implements TerminalMoney {
  private readonly helper = inject(EnvironmentHelper);
  private readonly authorization = inject(AuthorizationService);
  private readonly settings = inject(SettingsService);
  private readonly bridge = inject(CashAcceptorBridge);
  private readonly transactions = inject(AcceptorTransactionsService);
  private readonly placements = inject(PlacementNoticesService);
  private readonly emulation = inject(FakeTerminalApiService);
  private readonly withdrawals = new Withdrawals();
  private readonly acceptor = new AcceptorSwitch();
  readonly isPayingOut$ = this.acceptor.isPayingOut$.pipe(distinctUntilChanged());
  /** Emits when the customer's money has left the machine, whatever has become of the voucher. */
  readonly paidOut$ = this.withdrawals.paidOut$.asObservable();

  readonly depositInfo = new ReplaySubject<DepositInfo>(2);
  /** Whether the terminal itself is signed in, and not one of its users. */
  readonly isLoggedInAsTerminal = new ReplaySubject<boolean>(1);
  /** Somebody wants the money back. */
  readonly withdrawEmitter = new Subject<true>();
  /** The acceptor takes notes for another session of the terminal. */
  readonly activated = new Subject<void>();

  /** What the customer can bet. Where the operator corrects the sums, only its word counts. */
  readonly availableMoney$: Observable<number> = this.findMoney();
  readonly terminalHasDeposit$ = this.availableMoney$.pipe(map((money) => money > 0));

  /** Whether the operator has booked a note, by the note's id. */
  private readonly confirmedTransactions = new Map<string, boolean>();
  private currency = '';
  private latest?: DepositInfo;
  private listeners = new Subscription();
  private withdrawal?: Promise<void>;
  /** Of several that wait for the settings, only the last one counts. */
  private lastUpdate = 0;

  constructor() {
    // Who asks later still gets the operator's last word, however often the host has spoken since.
    this.availableMoney$.pipe(takeUntilDestroyed()).subscribe();
    new CashBoxReports(this.bridge.hardwareStatus);
    this.bridge.status
      .pipe(
        filter(() => this.isAvailableAPI()),
        takeUntilDestroyed(),
      )
      .subscribe((status) => this.showNotes(status));
    // Somebody else may have signed in before the answer: it isn't given twice.
    this.transactions.data
      .pipe(takeUntilDestroyed())
      .subscribe(({ transactions }) =>
        transactions.forEach(({ transactionId, status }) =>
          this.confirmedTransactions.set(transactionId, status === 'confirmed'),
        ),
      );
    this.authorization.lastLoginAt$
      .pipe(distinctUntilChanged(), takeUntilDestroyed())
      .subscribe(() => void this.updateCashAcceptor());
    // Somebody has moved money that no note tells of.
    this.authorization.balance
      .pipe(
        filter((balance) => isFilled(balance) && balance !== this.authorization.lastBalanceValue),
        filter(() => this.authorization.isLoggedInAsTerminal() && this.isAvailableAPI()),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.bridge.forceEmitCurrentStatus());
  }

  get isPayingOut(): boolean {
    return this.acceptor.isPayingOut$.value;
  }

  hasMoneyUnconfirmedInDeposit(): Observable<boolean> {
    return this.depositInfo.pipe(map(({ unconfirmedSum }) => unconfirmedSum > 0));
  }

  checkIfTerminalBlocked(): boolean {
    return this.acceptor.terminalBlocked;
  }

  /** A cashier has freed the terminal. */
  unblockTerminal(): void {
    this.acceptor.unblockTerminal();
  }

  emitWithdraw(): void {
    this.withdrawEmitter.next(true);
  }

  /** Pays everything out as a printed voucher; one withdrawal runs at a time. Its failure is shown, and reaches the caller. */
  withdraw(): Promise<void> {
    return this.runPayout(() => this.payOut());
  }

  isAvailableAPI(): boolean {
    return (
      this.bridge.isAvailableAPI() && !!window.TerminalPrinterWidth && !!window.TerminalSave && !!window.TerminalLoad
    );
  }

  async isEnabled(): Promise<boolean> {
    return !!(await this.settings.getSettings()).terminal?.cashAcceptor;
  }

  async updateCashAcceptor(): Promise<void> {
    this.isLoggedInAsTerminal.next(this.authorization.isLoggedInAsTerminal());
    const update = ++this.lastUpdate;
    const isEnabled = await this.isEnabled();
    if (update !== this.lastUpdate) {
      return;
    }
    this.followLostPayout();
    if (!isEnabled || !this.isAvailableAPI()) {
      return;
    }
    this.listeners.unsubscribe();
    if (this.authorization.isLoggedInAsTerminal()) {
      this.listen();
      this.activated.next();
      this.withdrawals.vouchers.printKept();
      console.log('user logged as terminal enable cash acceptor');
    } else {
      console.log('user logged as NOT terminal disable cash acceptor');
    }
    await this.acceptor.followSession();
  }

  /** Puts money into the emulated acceptor of a developer. */
  fakeDeposit(): void {
    this.emulation.depositValue = 222;
    void this.updateDepositInfo();
    void this.updateCashAcceptor();
  }

  private findMoney(): Observable<number> {
    const { emoneyCardLoginEnabled, backendCorrectionDeposit } = this.helper.environment.terminal;
    const money$ = emoneyCardLoginEnabled
      ? this.authorization.balance.pipe(map((balance) => balance ?? 0))
      : this.depositInfo.pipe(
          filter(({ source }) => !backendCorrectionDeposit || source === DepositInfoSource.Backend),
          map(({ sum }) => sum),
        );
    return money$.pipe(distinctUntilChanged(), shareReplay(1));
  }

  private listen(): void {
    this.listeners = this.transactions.data.subscribe((answer) => this.takeAnswer(answer));
    this.listeners.add(this.bridge.status.subscribe((status) => void this.book(status)));
    this.listeners.add(
      this.placements.placed$.pipe(filter(isFilled)).subscribe(({ totalStake }) => {
        writePlacedBetValue(toCents(readPlacedBetValue() + totalStake.gross));
        // The operator's figure follows at once.
        void this.bridge.forceEmitCurrentStatus();
      }),
    );
  }

  /** The customer sees a note as soon as it is in, whoever is signed in and whether the operator can be reached or not. */
  private showNotes(status: readonly AcceptorStatusEntry[]): void {
    for (const { transaction_id: id, server_confirmed: isBooked } of status.map(readTransaction)) {
      // What the operator has answered itself counts more.
      if (id && !this.confirmedTransactions.has(id)) {
        this.confirmedTransactions.set(id, !!isBooked);
      }
    }
    void this.updateDepositInfo();
  }

  private async book(status: readonly AcceptorStatusEntry[]): Promise<void> {
    const answer = await this.transactions.sendTransactions(status);
    if (answer) {
      await this.bridge.confimTransactions(answer.transactions.map(({ transactionId }) => transactionId));
      await this.authorization.getBalance(true).catch(() => undefined);
      await this.updateDepositInfo();
    }
  }

  /** The notes of the answer count as booked already: none counts twice against the limit. */
  private async takeAnswer({ transactions, realMoney, currency }: AcceptorTransactionsResponse): Promise<void> {
    this.currency = currency;
    await this.bridge.confimTransactions(transactions.map(({ transactionId }) => transactionId));
    const terminal = await this.readDeposit();
    if (terminal.sum !== realMoney) {
      console.error(`money deposit sum conflict: terminal(${terminal.sum}) != backend(${realMoney})`);
    }
    if (this.helper.environment.terminal.backendCorrectionDeposit) {
      const sum = this.emulation.isFakeApiActive ? terminal.unconfirmedSum : realMoney;
      const corrected = { ...terminal, sum, source: DepositInfoSource.Backend };
      this.publish(corrected);
      await this.acceptor.checkDepositLimits(corrected);
    }
  }

  private async updateDepositInfo(): Promise<void> {
    this.publish(await this.readDeposit());
  }

  /** As the host's notes and the stakes tell it. */
  private async readDeposit(): Promise<DepositInfo> {
    const notes = (await this.bridge.getStatus()).map(readTransaction);
    const open = notes.filter(({ transaction_id: id }) => !id || !this.confirmedTransactions.get(id));
    return {
      sum: toCents(sumNotes(notes) - readPlacedBetValue()),
      unconfirmedSum: sumNotes(open),
      currency: this.currency,
      source: DepositInfoSource.Terminal,
    };
  }

  private publish(info: DepositInfo): void {
    this.latest = info;
    this.depositInfo.next(info);
  }

  private async payOut(): Promise<void> {
    if (this.emulation.isFakeApiActive) {
      this.emulation.depositValue = 0;
      if (this.latest) {
        this.publish({ ...this.latest, unconfirmedSum: 0 });
      }
    }
    await this.withdrawals.payOut();
    // All the money is on the voucher now. The operator says so only with its next answer.
    this.publish({ ...(await this.readDeposit()), sum: 0, source: DepositInfoSource.Backend });
    this.acceptor.onPaidOut();
  }

  /** One at a time. */
  private runPayout(payout: () => Promise<void>): Promise<void> {
    this.withdrawal ??= this.shutWhile(payout).finally(() => (this.withdrawal = undefined));
    return this.withdrawal;
  }

  private async shutWhile(payout: () => Promise<void>): Promise<void> {
    const { isPayingOut$ } = this.acceptor;
    isPayingOut$.next(true);
    try {
      await payout();
    } finally {
      isPayingOut$.next(this.isPayoutLost());
      if (await this.isEnabled()) {
        // With this the notes are sent once more: the answer tells what the operator has.
        await this.acceptor.followSession();
      }
      await this.updateDepositInfo();
    }
  }

  /**
   * Finds out about a payout that an earlier page or session has left on its way. Only the machine's own session can
   * hear of it.
   */
  private followLostPayout(): void {
    if (this.withdrawal) {
      return;
    }
    const isLost = this.isPayoutLost();
    this.acceptor.isPayingOut$.next(isLost);
    if (isLost && this.authorization.isLoggedInAsTerminal()) {
      void this.runPayout(() => this.withdrawals.followLost());
    }
  }

  /**
   * Whether a payout was sent whose end nobody knows, also while the network is away. It doesn't concern the money of a
   * player who has signed in meanwhile.
   */
  private isPayoutLost(): boolean {
    return (
      readSentWithdrawal() > 0 && !this.authorization.isUserTypePlayer() && !this.authorization.isUserTypeMerchant()
    );
  }
}
