import { inject, Injectable } from '@angular/core';
import { AcceptorStatusEntry } from '@modules/core/api/terminal/terminal-host';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { UserQueries } from '@modules/shared/user/user-queries';
import { firstValueFrom, Subject, timeout, timer } from 'rxjs';
import { findOpenNotes } from './acceptor-notes';
import { cashUrl, JSON_BODY } from './cash-url';

export interface AcceptorTransactionsResponse {
  readonly transactions: readonly { readonly transactionId: string; readonly status: string }[];
  /** All that the customer can bet. */
  readonly realMoney: number;
  readonly currency: string;
}

/** Each further try waits so much longer. */
const RETRY_DELAY = 1000;

/** Has the operator book the notes that the acceptor has taken: one request at a time, and again until it has answered. */
@Injectable({ providedIn: 'root' })
export class AcceptorTransactionsService {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly user = inject(UserQueries);
  private readonly url = cashUrl('acceptor-transactions');
  private readonly answers$ = new Subject<AcceptorTransactionsResponse>();
  private lastCall: Promise<unknown> = Promise.resolve();

  /** Every answer. */
  readonly data = this.answers$.asObservable();

  /** Gives nothing when the terminal's own session has ended before the operator has answered: the host keeps the notes. */
  sendTransactions(status: readonly AcceptorStatusEntry[]): Promise<AcceptorTransactionsResponse | undefined> {
    const call = this.lastCall.then(() => this.sendUntilAnswered(status));
    this.lastCall = call;
    return call;
  }

  private async sendUntilAnswered(
    status: readonly AcceptorStatusEntry[],
  ): Promise<AcceptorTransactionsResponse | undefined> {
    for (let retries = 0; this.user.isLoggedInAsTerminal(); retries++) {
      if (retries > 0) {
        console.log(`retry send transaction no: ${retries}`);
      }
      try {
        const answer = await this.send(status);
        this.answers$.next(answer);
        return answer;
      } catch (error) {
        console.error('[CashAcceptor] transactions were not answered', error);
      }
      await firstValueFrom(timer(RETRY_DELAY * (retries + 1)));
    }
    return undefined;
  }

  private send(status: readonly AcceptorStatusEntry[]): Promise<AcceptorTransactionsResponse> {
    const request = this.accounts.put<AcceptorTransactionsResponse>(this.url, findOpenNotes(status), JSON_BODY);
    return firstValueFrom(request.pipe(timeout(ANSWER_LIMIT)));
  }
}
