import { inject } from '@angular/core';
import { HttpErrorResponse } from '@angular/common/http';
import { EnvironmentHelper } from '@environments/environment-helper';
import { triggerCheckSession } from '@modules/core/api/user-manager/check-session-trigger';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { cachedHttpResponse } from '@modules/shared/helpers/cached-http-response';
import { defer, Observable, tap } from 'rxjs';
import { UserBalance } from '../models/user-balance';

/** Callers share an answer for so long. */
const SHARED_TIME = 5000;

/** Keeps the question about the user's money, so that callers share it. */
export class UserBalanceRequests {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly url = inject(EnvironmentHelper).environment.gatewaysUrl.walletApi + walletApiAddresses.balance;
  private kept?: Observable<UserBalance>;
  private isFirst = true;

  /** Takes each answer once, unless the user has changed since the question. */
  constructor(private readonly apply: (balance: UserBalance) => void) {}

  take(): Observable<UserBalance> {
    return (this.kept ??= this.create());
  }

  /** The next question is the first one of a new user. */
  forget(): void {
    this.kept = undefined;
    this.isFirst = true;
  }

  private create(): Observable<UserBalance> {
    const request: Observable<UserBalance> = defer(() => this.send()).pipe(
      tap({
        next: (balance) => {
          if (request === this.kept) {
            this.apply(balance);
          }
        },
        error: (error: unknown) => this.onUnauthorizedRequest(error),
      }),
      cachedHttpResponse(SHARED_TIME),
    );
    return request;
  }

  private send(): Observable<UserBalance> {
    const params = { product_type: this.accounts.productType, page_refreshed: this.isFirst };
    this.isFirst = false;
    return this.accounts.get(this.url, { params });
  }

  /** The client of the user APIs reports the other sign of an ended session itself. */
  private onUnauthorizedRequest(error: unknown): void {
    if (error instanceof HttpErrorResponse && error.status === 401) {
      triggerCheckSession();
    }
  }
}
