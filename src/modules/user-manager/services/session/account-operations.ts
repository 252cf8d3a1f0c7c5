import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import {
  HttpUserManagerService,
  UserManagerTransportOptions,
} from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { catchError, finalize, map, Observable, of, shareReplay, tap } from 'rxjs';
import { AccountDetails } from '../../models/account-details';
import { MyLimits } from '../../models/my-limits';
import { Profile } from '../../models/profile';
import { UserDocuments } from '../../models/user-documents';
import { accountShut } from './account-shut';
import { SeenDialogs } from './seen-dialogs';

const TERMS_NOT_ACCEPTED = 'termsNotAccepted';
/** What players forbid themselves goes out also when the page is closed. Callers read the body of a refusal as text. */
const SELF_LIMITATION: UserManagerTransportOptions = { loadingBar: true, responseType: 'text', keepalive: true };
const JSON_BODY: UserManagerTransportOptions = { loadingBar: true, headers: { 'Content-Type': 'application/json' } };

/** What the signed-in user reads and changes of the account. Errors reach the caller as they come. */
export abstract class AccountOperations extends SeenDialogs {
  protected readonly accounts = inject(HttpUserManagerService);
  protected readonly environment = inject(EnvironmentHelper).environment;
  protected readonly urls = userApiUrls();
  private readonly deviceStorage = inject(LocalStorageService);
  private readonly limitsUrl = this.environment.gatewaysUrl.walletApi + walletApiAddresses.limits;

  /** To be called when something has changed that the server tells of the user: the next question is asked anew. */
  abstract forgetUserInfo(): void;
  /** To be called when something has moved the user's money, or may have. */
  abstract intervalBalanceRequest(): void;

  getDetailsUrl(): string {
    return this.urls.detailsUrl;
  }

  getDetails(): Observable<AccountDetails> {
    return this.accounts.get(this.urls.detailsUrl);
  }

  getProfile(): Observable<Profile> {
    return this.accounts.get(this.urls.profile);
  }

  editProfile(profile: Profile): Observable<{ readonly email_changed?: boolean }> {
    return this.change(this.send(this.urls.profile, profile));
  }

  /** Whether a new telephone number is confirmed by a code. */
  isSmsVerificationEnabled(): Observable<boolean> {
    return this.accounts.get<{ readonly enabled?: boolean }>(this.urls.smsVerification).pipe(
      map(({ enabled }) => !!enabled),
      catchError(() => of(false)),
    );
  }

  sendSmsVerificationCode(telephone: string): Observable<{ readonly clientRef: string }> {
    return this.send(this.urls.sendSmsCode, { telephone });
  }

  /** The old password may be left out only when the server has asked for a new one. */
  changePassword(values: {
    readonly new_password: string;
    readonly new_password_repeat?: string;
    readonly old_password?: string;
  }): Observable<unknown> {
    return this.change(this.send(this.urls.changePassword, values));
  }

  getDocuments(): Observable<UserDocuments> {
    return this.accounts.get(this.urls.getDocumentsUrl);
  }

  uploadDocument(form: FormData): Observable<unknown> {
    return this.accounts.postFormData(this.urls.uploadDocument, form);
  }

  getSelfExclusions(): Observable<{
    readonly results: readonly { readonly key: number | string; readonly name: string }[];
  }> {
    return this.accounts.get(this.urls.selfExclusionsUrl);
  }

  /** Blocks the account for the time with this key, also when the page is left. The server ends the session. */
  setSelfExclusion(time: number | string): Observable<string> {
    const values = { time, product_type: this.accounts.productType };
    accountShut.set();
    return this.send<string>(this.urls.selfExclusionsUrl, values, SELF_LIMITATION).pipe(
      tap({ error: (error: unknown) => (isRefusal(error) ? accountShut.forget() : accountShut.doubt()) }),
      shareReplay(1),
    );
  }

  getMyLimits(): Observable<MyLimits> {
    return this.accounts.get(this.limitsUrl);
  }

  setMyLimit(type: MyLimitType, period: MyLimitPeriod, amount: number): Observable<string> {
    const values =
      type === MyLimitType.GAME_SESSION_TIME
        ? { game_session_time_limit: ['on', amount] }
        : { [`${type}_limit_period`]: period, [`${type}_limit`]: amount };
    const form = this.accounts.createUrlEncoding(values, true);
    return this.change(this.accounts.post(this.limitsUrl, form, SELF_LIMITATION));
  }

  acceptDepositSetLimitsTerms(): Observable<unknown> {
    return this.send(this.urls.acceptLimitsTerms).pipe(shareReplay(1));
  }

  parallelLimitsAccept(): Observable<unknown> {
    return this.change(this.send(this.urls.parallelLimitsAccept));
  }

  /** The terms count as accepted when the answer's status is "success". */
  acceptNewTerms(accepted: boolean): Observable<{ readonly status?: string }> {
    return this.change(this.send(this.urls.acceptNewTermsUrl, { accept_new_terms: accepted }));
  }

  setNewTermsAsAccepted(): void {
    this.newTermsAccepted = true;
    this.deviceStorage.deleteValue(LocalStorageNamespace.AUTHORIZATION_SETTINGS, TERMS_NOT_ACCEPTED);
  }

  /** Remembers that the user has left to read the terms without accepting them. */
  setUpLocalStorageTermsNotAccepted(): void {
    this.deviceStorage.setValue(LocalStorageNamespace.AUTHORIZATION_SETTINGS, TERMS_NOT_ACCEPTED, true);
  }

  /** The answer tells whether a consent is on record. */
  setGeneralDataProtectionRegulation(
    accepted: boolean,
  ): Observable<{ readonly gdpr_personal_data_processing?: boolean }> {
    return this.change(
      this.send(this.urls.generalDataProtectionRegulation.agreements, {
        gdpr_personal_data_processing: accepted,
      }),
    );
  }

  generalDataProtectionRegulationConfirmation(): Observable<unknown> {
    return this.change(this.send(this.urls.generalDataProtectionRegulation.confimation));
  }

  /** Credits the code's bonus, also when the page is left. */
  usePromocode(code: string): Observable<{ readonly bonus?: { readonly amount: number; readonly currency: string } }> {
    return this.moveMoney(this.send(this.urls.promocodeUse, { code }));
  }

  /** Asks whether there is such a coupon. It isn't used up before the deposit. */
  useCoupon(promocode: string): Observable<unknown> {
    return this.send(this.urls.paymentsCoupon, { promocode });
  }

  getRedeemPoints(): Observable<{ readonly ffp_points: number; readonly equivalent_money: number }> {
    return this.accounts.get(this.urls.points);
  }

  redeemPoints(): Observable<unknown> {
    return this.moveMoney(this.send(this.urls.points));
  }

  /** Takes the whole message of the payment provider's page. */
  paymenticonLogIn(message: object): Observable<{ readonly status: GetInfoStatus }> {
    return this.accounts.post(this.urls.paymenticonLoginUrl, message, JSON_BODY);
  }

  getPaymenticonPaymentData(payCode?: string): Observable<{ readonly iframe_src: string }> {
    const params = payCode ? { pay_code: payCode } : undefined;
    return this.accounts.get(this.urls.paymenticonDataUrl, { loadingBar: true, params });
  }

  protected send<Answer>(url: string, values: object = {}, options?: UserManagerTransportOptions): Observable<Answer> {
    return this.accounts.post(url, this.accounts.createUrlEncoding(values), options);
  }

  /** Changes what the server tells of the user, unless it refuses. The request goes on when its screen is left. */
  private change<Answer>(request: Observable<Answer>): Observable<Answer> {
    return request.pipe(
      tap({
        next: () => this.forgetUserInfo(),
        error: (error: unknown) => isRefusal(error) || this.forgetUserInfo(),
      }),
      shareReplay(1),
    );
  }

  /**
   * The balance tells what became of the money: when the caller stops waiting, and once more when the answer comes only
   * after that. The request goes on when its screen is left.
   */
  private moveMoney<Answer>(request: Observable<Answer>): Observable<Answer> {
    const showBalance = finalize<Answer>(() => this.intervalBalanceRequest());
    return request.pipe(showBalance, shareReplay(1), showBalance);
  }
}
