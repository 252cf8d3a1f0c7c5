import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { paymentApiAddresses } from '@modules/core/api/payment-api-addresses';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { Device } from '@modules/shared/enums/device.enum';
import { Observable, of, shareReplay } from 'rxjs';
import { PageOf } from '../models/page-of';
import { BankAccountForm, DepositMethod, UserTransaction, UserWithdrawal } from '../models/payments';
import { AuthorizationService } from './authorization.service';
import { asMoneyRequest } from './money-request';

const PAYMENTICON_METHOD_ID = 25;
/** For a cashier with the phone app. */
const MOBILE_PAYMENTICON_METHOD_ID = 58;
const PRODUCT_QUERY = '?product_type=sportsbook';

interface DepositRequest {
  readonly methodId?: number;
  readonly body?: object;
}

/** The client of the payment API. Refusals reach the caller as they come. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly http = inject(HttpUserManagerService);
  private readonly authorization = inject(AuthorizationService);
  private readonly deviceType = inject(DeviceTypeService);
  private readonly base = inject(EnvironmentHelper).environment.gatewaysUrl.paymentApi;

  /** Without a page the server answers the first one. */
  getUserTransactions(page = 0): Observable<PageOf<UserTransaction>> {
    return this.getPage(paymentApiAddresses.usertransactionsUrl, page);
  }

  getUserWithdrawals(page = 0): Observable<PageOf<UserWithdrawal>> {
    return this.getPage(paymentApiAddresses.userwithdrawalsUrl, page);
  }

  /** Only an answer whose `success` is true has cancelled it; without one the balance tells. */
  cancelWithdrawals(id: number): Observable<{ readonly success?: boolean } | null> {
    const url = `${this.base}${paymentApiAddresses.withdrawalsCancel}${id}/`;
    return this.http
      .post<{ readonly success?: boolean } | null>(url, '{}')
      .pipe(asMoneyRequest(() => this.authorization.intervalBalanceRequest()));
  }

  getBankAccountFields(): Observable<BankAccountForm> {
    return this.http.get(this.base + paymentApiAddresses.addAccountNumber);
  }

  /** A refusal has `error` for the whole form or `errors` for its fields. The request goes on when its screen is left. */
  postBankAccount(values: object): Observable<unknown> {
    return this.send(paymentApiAddresses.addAccountNumber, values).pipe(shareReplay(1));
  }

  getBankAccount(): Observable<unknown> {
    return this.http.get(this.base + paymentApiAddresses.editAccountNumber);
  }

  setBankAccount(values: object): Observable<unknown> {
    return this.send(paymentApiAddresses.editAccountNumber, values);
  }

  /** Where the scanned code is paid with. Answers an empty record where no such deposit is possible. */
  postPaymenticonDepositMethod(payCode?: string): Observable<DepositMethod> {
    const { methodId, body } = this.getPaymenticonDepositMethodParams(payCode);
    return methodId && body
      ? this.send(paymentApiAddresses.depositMethodDetailsUrl + methodId + PRODUCT_QUERY, body)
      : of({});
  }

  getPaymenticonDepositMethodParams(payCode?: string): DepositRequest {
    const { device } = this.deviceType;
    if (device === Device.terminal) {
      return { methodId: PAYMENTICON_METHOD_ID, body: { bonus_id: 0, host: 'terminal', pay_code: payCode } };
    }
    if (device !== Device.mobileApp || !this.authorization.isLoggedInAsMerchant()) {
      return {};
    }
    const pointOfSale = this.authorization.terminalAuthResponse$.value;
    return {
      methodId: MOBILE_PAYMENTICON_METHOD_ID,
      body: {
        bonus_id: 0,
        host: pointOfSale?.type,
        pay_code: payCode,
        // Cashiers' pages exist in this language alone.
        lang: 'pl',
        betting_shop_location_id: pointOfSale?.location?.id,
        pos_name: pointOfSale?.name,
      },
    };
  }

  private getPage<Entry>(address: string, page: number): Observable<PageOf<Entry>> {
    return this.http.get(this.base + address + (page ? `?page=${page}` : ''));
  }

  private send<Answer>(address: string, values: object): Observable<Answer> {
    return this.http.post(this.base + address, this.http.createUrlEncoding(values));
  }
}
