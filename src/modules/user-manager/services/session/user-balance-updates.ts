import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { cachedHttpResponse } from '@modules/shared/helpers/cached-http-response';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { UserBalance } from '@modules/shared/models/user-balance';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { SignInMark } from '@modules/shared/user/sign-in-mark';
import { UserState } from '@modules/shared/user/user-state';
import { catchError, defer, mergeMap, Observable, of, tap } from 'rxjs';
import { AccountOperations } from './account-operations';
import { BalanceRequestSpeedUp } from './balance-request-speed-up';
import { ZvkMessageTransporterService } from '../zvk-message-transporter.service';

const GET_BALANCE_INTERVAL = 30_000;
/** Callers share an answer for so long. */
const SHARED_TIME = 5000;

/** The one that holds the balance, and tells when it is worth asking for. */
interface User extends Pick<UserState, 'holdBalance' | 'isLoggedIn' | 'realityCheckData'> {
  intervalActionOnlyForLogged(period: number): Observable<unknown>;
}

/**
 * The user's money: when it is asked for, which answers count, and what they want to be shown. `UserState.holdBalance`
 * makes the figures of an answer that counts.
 */
export class UserBalanceUpdates {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly hostPage = inject(ZvkMessageTransporterService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly url = inject(EnvironmentHelper).environment.gatewaysUrl.walletApi + walletApiAddresses.balance;
  private readonly signInMark = inject(SignInMark);
  private kept?: Observable<UserBalance>;
  /** Something has moved the money since the last question. */
  private isOutdated = false;
  /** The next question is the first one since the app's start or a sign-in. */
  private pageRefreshed = true;

  private readonly speedUp = new BalanceRequestSpeedUp((isAnew) => this.refresh(isAnew));

  constructor(private readonly user: User) {
    inject(AccountOperations)
      .moneyMoved$.pipe(takeUntilDestroyed())
      .subscribe(() => this.refreshRepeatedly());
  }

  /** To be called once, when the app starts. */
  keepFresh(): void {
    this.user
      .intervalActionOnlyForLogged(GET_BALANCE_INTERVAL)
      .pipe(
        mergeMap(() => this.refresh()),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  request(): Observable<UserBalance> {
    if (!this.kept || this.isOutdated) {
      this.isOutdated = false;
      this.kept = this.createRequest();
    }
    return this.kept;
  }

  /** The next question shares no answer with those before it, and counts more than they do. */
  askAnew(): void {
    this.isOutdated = true;
  }

  /** Emits once, whatever happens: for those who can wait for the next answer. */
  refresh(isAnew = false): Observable<unknown> {
    if (isAnew) {
      this.askAnew();
    }
    return this.user.isLoggedIn.value ? this.request().pipe(catchError(() => of(null))) : of(null);
  }

  /** After something that is about to change the balance. */
  refreshRepeatedly(): void {
    this.askAnew();
    this.speedUp.start();
  }

  /** What is still on its way isn't applied any more. The next question is the first one of a new user. */
  forget(): void {
    this.kept = undefined;
    this.pageRefreshed = true;
  }

  private createRequest(): Observable<UserBalance> {
    const request: Observable<UserBalance> = defer(() => this.send()).pipe(
      tap({
        next: (balance) => {
          // In another window somebody else may have signed in, whose money it is.
          if (request === this.kept && this.signInMark.isOwn()) {
            this.apply(balance);
          }
        },
        // It tells nothing that could be shared.
        error: () => this.askAnew(),
      }),
      cachedHttpResponse(SHARED_TIME),
    );
    return request;
  }

  private send(): Observable<UserBalance> {
    const params = { product_type: this.accounts.productType, page_refreshed: this.pageRefreshed };
    this.pageRefreshed = false;
    return this.accounts.get(this.url, { params, cache: 'no-store' });
  }

  private apply(balance: UserBalance): void {
    const { realityCheckData: shownFigures } = this.user;
    this.hostPage.sendUserBalance(balance);
    this.user.holdBalance(balance);
    // The same figures come with every balance: they are shown once.
    if (balance.reality_check && !deepEqual(balance.reality_check, shownFigures)) {
      this.redirectionQueue.addToQueue('reality-check', 'modal');
    }
    if (balance.confirm_limits?.length) {
      this.redirectionQueue.addToQueue('confirm-limits-modal', 'modal');
    }
  }
}
