import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { filter, firstValueFrom, from, timeout } from 'rxjs';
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

  /** A failure is shown, and reaches the caller. */
  async payOut(): Promise<void> {
    try {
      await this.exchangeMoney();
    } catch (error) {
      this.fail();
      throw error;
    }
  }

  /** An earlier page has asked for a voucher, and was gone before it came. The request can't be repeated. */
  tellLostMoney(realMoney: number): void {
    if (realMoney < readSentWithdrawal()) {
      this.fail();
    }
  }

  /** Whoever bets has their money still. */
  forgetLast(): void {
    writeSentWithdrawal(0);
  }

  private fail(): void {
    this.forgetLast();
    this.snackbar.show({ notTranslatedContent: WITHDRAWAL_FAILED });
  }

  private async exchangeMoney(): Promise<void> {
    // What they take isn't paid out: the voucher names what is there before the request.
    await firstValueFrom(this.placements.isPlacing$.pipe(filter((isPlacing) => !isPlacing)));
    await this.bridge.disableCashAcceptor();
    const { realMoney } = await this.bookLastNotes();
    writeSentWithdrawal(realMoney);
    const request = this.accounts.put<TerminalCashoutResponse>(
      this.url,
      { printer_width: window.TerminalPrinterWidth?.() },
      JSON_BODY,
    );
    const { uuid, currencyCode = null, paymenticonVoucher } = await firstValueFrom(request.pipe(timeout(ANSWER_LIMIT)));
    this.vouchers.print({ uuid, amount: realMoney, currencyCode, picture: paymenticonVoucher?.url });
    writeSentWithdrawal(0);
    // Not before: until the operator has answered, the money is still there.
    writePlacedBetValue(0);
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
