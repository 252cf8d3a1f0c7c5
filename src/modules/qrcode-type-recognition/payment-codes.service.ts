import { inject, Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { catchError, defer, finalize, Observable, of, switchMap, take, throwError } from 'rxjs';

/** This operator among those whose customers the webcash service knows. */
const OPERATOR = 2;

/**
 * Codes of outside payment services, which only the operator can read. Each answer comes with the news of the user; each
 * failure is shown, and gives the operator's text, if it has one.
 */
@Injectable({ providedIn: 'root' })
export class PaymentCodesService {
  private readonly http = inject(HttpUserManagerService);
  private readonly authorization = inject(AuthorizationService);
  private readonly snackbar = inject(SnackbarService);
  private readonly urls = userApiUrls().paymentCodes;
  private readonly sent = new Set<string>();

  /** The operator has been sent the code, and not answered yet. */
  isSent(code: string): boolean {
    return this.sent.has(code);
  }

  /** Signs in whom the code names. */
  loginWithWebcashCode(code: string): Observable<unknown> {
    return this.use(code, this.urls.webcash, { token: code, operator: OPERATOR });
  }

  /** Books the money that the code stands for. */
  loginWithWalxpayCode(code: string): Observable<unknown> {
    return this.use(code, this.urls.walxpay, { transaction_ref: code });
  }

  private use(code: string, url: string, body: object): Observable<unknown> {
    return defer(() => {
      this.sent.add(code);
      return this.send(url, body);
    }).pipe(
      // Even where only the answer is lost, the header soon tells what the code has done.
      finalize(() => this.authorization.intervalBalanceRequest()),
      // The code has been used, whether the news of the user come now or later.
      switchMap(() =>
        this.authorization.getInfo(true).pipe(
          take(1),
          catchError(() => of(undefined)),
        ),
      ),
      finalize(() => this.sent.delete(code)),
    );
  }

  private send(url: string, body: object): Observable<unknown> {
    return this.http
      .post(`${url}?product_type=${this.http.productType}`, body, { headers: { 'Content-Type': 'application/json' } })
      .pipe(
        catchError((error: unknown) => {
          const { error_message: message } = readRefusal(error);
          this.snackbar.show({ notTranslatedContent: message, containerCssClass: 'webcash-error' });
          if (!message) {
            this.authorization.refreshSession(false, true);
          }
          return throwError(() => message);
        }),
      );
  }
}
