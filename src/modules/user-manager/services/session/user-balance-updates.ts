import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { cachedHttpResponse } from '@modules/shared/helpers/cached-http-response';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { RealityCheck, UserBalance } from '@modules/shared/models/user-balance';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { SignInMark } from '@modules/shared/user/sign-in-mark';
import { UserState } from '@modules/shared/user/user-state';
import { catchError, defer, Observable, of, tap } from 'rxjs';
import { ZvkMessageTransporterService } from '../zvk-message-transporter.service';

/** Callers share an answer for so long. */
const SHARED_TIME = 5000;

/** Asks for the user's money, and shows what the answer wants to be shown. */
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

  constructor(private readonly user: UserState) {}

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
    return this.accounts.get(this.url, { params });
  }

  private apply(balance: UserBalance): void {
    this.hostPage.sendUserBalance(balance);
    this.user.holdBalance(balance);
    this.handleRealityCheck(balance.reality_check);
    if (balance.confirm_limits?.length) {
      this.user.confirmLimits.next(balance.confirm_limits);
      this.redirectionQueue.addToQueue('confirm-limits-modal', 'modal');
    }
  }

  /** The same figures come with every balance: they are shown once. */
  private handleRealityCheck(figures: RealityCheck | null | undefined): void {
    if (figures && !deepEqual(figures, this.user.realityCheckData)) {
      this.user.realityCheckData = figures;
      this.redirectionQueue.addToQueue('reality-check', 'modal');
    }
  }
}
