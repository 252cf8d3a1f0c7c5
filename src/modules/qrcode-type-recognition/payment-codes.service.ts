import { inject, Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { catchError, Observable, throwError } from 'rxjs';

/** This operator among those whose customers the webcash service knows. */
const OPERATOR = 2;

/** Codes of outside payment services, which only the operator can read. Each fails with the operator's text, if it has one. */
@Injectable({ providedIn: 'root' })
export class PaymentCodesService {
  private readonly http = inject(HttpUserManagerService);
  private readonly urls = userApiUrls().paymentCodes;

  /** Signs in whom the code names. */
  loginWithWebcashCode(token: string): Observable<unknown> {
    return this.send(this.urls.webcash, { token, operator: OPERATOR });
  }

  /** Books the money that the code stands for. */
  loginWithWalxpayCode(reference: string): Observable<unknown> {
    return this.send(this.urls.walxpay, { transaction_ref: reference });
  }

  private send(url: string, body: object): Observable<unknown> {
    return this.http
      .post(`${url}?product_type=${this.http.productType}`, body, { headers: { 'Content-Type': 'application/json' } })
      .pipe(catchError((error: unknown) => throwError(() => readRefusal(error).error_message)));
  }
}
