import { inject, Injectable } from '@angular/core';
import { isRefusal, keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { UserQueries } from '@modules/shared/user/user-queries';
import { catchError, filter, Observable, of, shareReplay, startWith, Subject, switchMap, tap, timeout } from 'rxjs';
import { BaseApiService } from '../base/base-api.service';

/** The signed-in user as the betting system knows them. */
export interface ClientRecord {
  /** The account is one of the operator's own, for tests. */
  readonly isTest?: boolean;
  /** What the betslip does when odds change: "none", "accept_any" or "accept_higher". */
  oddsBetslipBehavior?: string;
}

@Injectable({ providedIn: 'root' })
export class ClientService extends BaseApiService {
  protected override readonly url = `${this.systemUrl}clients/me${this.hasSystemGateway ? '/' : ''}`;

  client: ClientRecord | null = null;

  /** A change has failed that the server may have made all the same. */
  private readonly changeLost$ = new Subject<void>();

  /**
   * Asked for at each sign-in until the server answers: it treats bets by what it holds, whatever the app shows. Null
   * while signed out, so that no user is taken for the one before.
   */
  readonly client$: Observable<ClientRecord | null> = inject(UserQueries).isLoggedIn.pipe(
    filter(isDefined),
    switchMap((isLoggedIn) =>
      isLoggedIn
        ? this.changeLost$.pipe(
            startWith(undefined),
            switchMap(() => this.requestClient()),
          )
        : of(null),
    ),
    tap((client) => (this.client = client)),
    shareReplay(1),
  );

  /**
   * The record at hand changes at once, the server's when somebody subscribes. After a failure the former one stands
   * again, and unless the server has refused the change, it is asked what it holds now.
   */
  setOddsChange(oddsBetslipBehavior: string): Observable<ClientRecord> {
    const { client } = this;
    const former = client?.oddsBetslipBehavior;
    if (client) {
      client.oddsBetslipBehavior = oddsBetslipBehavior;
    }
    const body = this.hasSystemGateway ? { oddsBetslipBehavior } : { oddsBetslipBehavior, id: 'me' };
    return this.http.put<ClientRecord>(this.url, body, { withCredentials: true }).pipe(
      timeout(ANSWER_LIMIT),
      catchError((error: unknown) => {
        if (client?.oddsBetslipBehavior === oddsBetslipBehavior) {
          client.oddsBetslipBehavior = former;
        }
        if (!isRefusal(error)) {
          this.changeLost$.next();
        }
        return this.handlerErrorRx(error);
      }),
    );
  }

  private requestClient(): Observable<ClientRecord> {
    return this.http.get<ClientRecord>(this.url, { withCredentials: true }).pipe(keepTryingUnlessRefused());
  }
}
