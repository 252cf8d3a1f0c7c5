import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { filter, firstValueFrom, from, ReplaySubject, timeout, timer } from 'rxjs';
import { AcceptorTransactionsResponse, AcceptorTransactionsService } from './acceptor-transactions.service';
import { CashAcceptorBridge } from './cash-acceptor-bridge';
import { cashUrl, JSON_BODY } from './cash-url';
import { writePlacedBetValue } from './placed-bet-value';
import { readSentWithdrawal, writeSentWithdrawal } from './sent-withdrawal';
import { UnprintedVouchers, WITHDRAWAL_FAILED } from './unprinted-vouchers';

interface TerminalCashoutResponse {
  /** The voucher's code. */
  readonly uuid: string;
  readonly currencyCode?: string;
  /** Of a payment provider, as a picture. */
  readonly paymenticonVoucher?: { readonly url: string };
}

/** In milliseconds: how soon the operator is asked again what has become of a request. */
const OUTCOME_INTERVAL = 1000;

/** Turns the money in a terminal into a voucher. The acceptor is off afterwards. */
export class Withdrawals {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly bridge = inject(CashAcceptorBridge);
  private readonly transactions = inject(AcceptorTransactionsService);
  private readonly placements = inject(PlaceBetQueueService);
  private readonly snackbar = inject(SnackbarService);
  private readonly isByProvider = inject(EnvironmentHelper).environment.terminal.usePaymenticonCashout;
  private readonly url = cashUrl(this.isByProvider ? 'paymenticon-cashout' : 'terminal-cashout');

  readonly vouchers = new UnprintedVouchers();
  /** Whoever listens only when the first page stands hears of a payout that an earlier page has left. */
  readonly paidOut$ = new ReplaySubject<void>(1);

  /** A failure is shown, and reaches the caller. */
  async payOut(): Promise<void> {
    try {
      await this.exchangeMoney();
    } catch (error) {
      this.fail();
      throw error;
    }
  }

  /**
   * An earlier page has asked for a voucher, and was gone before it came. Ends when the money has gone, or stays for good:
   * nothing else may take any of it until then.
   */
  async followLost(): Promise<void> {
    if (await this.findOutcome(performance.now())) {
      this.fail();
    }
  }

  private fail(): void {
    this.snackbar.show({ notTranslatedContent: WITHDRAWAL_FAILED });
  }

  private async exchangeMoney(): Promise<void> {
    // What they take isn't paid out: the voucher names what is there before the request.
    await firstValueFrom(this.placements.isPlacing$.pipe(filter((isPlacing) => !isPlacing)));
    await this.bridge.disableCashAcceptor();
    const { realMoney } = await this.bookLastNotes();
    writeSentWithdrawal(realMoney);
    const sentAt = performance.now();
    try {
      await this.buyVoucher(realMoney);
      writeSentWithdrawal(0);
    } catch (error) {
      if (isRefusal(error)) {
        writeSentWithdrawal(0);
      } else {
        await this.findOutcome(sentAt);
      }
      throw error;
    }
    // Not before: until the operator has answered, the money is still there.
    writePlacedBetValue(0);
    this.paidOut$.next();
  }

  private async buyVoucher(amount: number): Promise<void> {
    const body = { printer_width: window.TerminalPrinterWidth?.() };
    const request = this.accounts.put<TerminalCashoutResponse>(this.url, body, JSON_BODY);
    const { uuid, currencyCode = null, paymenticonVoucher } = await firstValueFrom(request.pipe(timeout(ANSWER_LIMIT)));
    this.vouchers.print({ uuid, amount, currencyCode, picture: paymenticonVoucher?.url });
  }

  /**
   * Whether a request without an answer, which can't be repeated, has paid the money out. The operator may do so for as
   * long as an answer may take. When the machine's session ends before that, its next one has to ask again.
   */
  private async findOutcome(sentAt: number): Promise<boolean> {
    const sum = readSentWithdrawal();
    while (true) {
      const isOver = performance.now() - sentAt >= ANSWER_LIMIT;
      const answer = await this.transactions.sendTransactions(await this.bridge.getStatus());
      if (!answer) {
        return false;
      }
      const isPaidOut = answer.realMoney < sum;
      if (isPaidOut || isOver) {
        writeSentWithdrawal(0);
        if (isPaidOut) {
          this.paidOut$.next();
        }
        return isPaidOut;
      }
      await firstValueFrom(timer(OUTCOME_INTERVAL));
    }
  }

  /** They are tried without end. Whoever waits for the money isn't. */
  private async bookLastNotes(): Promise<AcceptorTransactionsResponse> {
    const answer$ = from(this.transactions.sendTransactions(await this.bridge.getStatus()));
    const answer = await firstValueFrom(answer$.pipe(timeout(ANSWER_LIMIT)));
    if (!answer) {
      throw new Error("The terminal's session has ended.");
    }
    await this.bridge.confimTransactions(answer.transactions.map(({ transactionId }) => transactionId));
    return answer;
  }
}
