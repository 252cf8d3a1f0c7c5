import { inject, Injectable } from '@angular/core';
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
import { catchError, map, Observable, of, shareReplay, Subject, tap } from 'rxjs';
import { AccountDetails } from '../../models/account-details';
import { MyLimits } from '../../models/my-limits';
import { LoginResponse } from '../../models/login-response';
import { Profile } from '../../models/profile';
import { UserDocuments } from '../../models/user-documents';
import { asMoneyRequest } from '../money-request';
import { accountShut } from './account-shut';
import { UserInfoRequests } from './user-info-requests';

const TERMS_NOT_ACCEPTED = [LocalStorageNamespace.AUTHORIZATION_SETTINGS, 'termsNotAccepted'] as const;
/** The password lies there for whoever signs in by PIN, finger or face. */
const STORED_PASSWORDS = [LocalStorageNamespace.LOGIN_MOBILE2, LocalStorageNamespace.BIOMETRIC_LOGIN_MOBILE];
/** What players forbid themselves goes out also when the page is closed. Callers read the body of a refusal as text. */
const SELF_LIMITATION: UserManagerTransportOptions = { loadingBar: true, responseType: 'text', keepalive: true };
const JSON_BODY: UserManagerTransportOptions = { loadingBar: true, headers: { 'Content-Type': 'application/json' } };

/**
 * What the signed-in user reads and changes of the account. Errors reach the caller as they come. Features find these
 * functions in `AuthorizationService`, which hands them on as they are: they have to be fields.
 */
@Injectable({ providedIn: 'root' })
export class AccountOperations {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly infoRequests = inject(UserInfoRequests);
  private readonly deviceStorage = inject(LocalStorageService);
  private readonly urls = userApiUrls();
  private readonly limitsUrl = inject(EnvironmentHelper).environment.gatewaysUrl.walletApi + walletApiAddresses.limits;

  /** Something has moved the user's money, or may have. */
  readonly moneyMoved$ = new Subject<void>();

  readonly getDetailsUrl = (): string => this.urls.detailsUrl;

  readonly getDetails = (): Observable<AccountDetails> => this.accounts.get(this.urls.detailsUrl);

  readonly getProfile = (): Observable<Profile> => this.accounts.get(this.urls.profile);

  readonly editProfile = (profile: Profile): Observable<{ readonly email_changed?: boolean }> =>
    this.change(this.send(this.urls.profile, profile));

  /** Whether a new telephone number is confirmed by a code. */
  readonly isSmsVerificationEnabled = (): Observable<boolean> =>
    this.accounts.get<{ readonly enabled?: boolean }>(this.urls.smsVerification).pipe(
      map(({ enabled }) => !!enabled),
      catchError(() => of(false)),
    );

  readonly sendSmsVerificationCode = (telephone: string): Observable<{ readonly clientRef: string }> =>
    this.send(this.urls.sendSmsCode, { telephone });

  /** The old password may be left out only when the server has asked for a new one. */
  readonly changePassword = (values: {
    readonly new_password: string;
    readonly new_password_repeat?: string;
    readonly old_password?: string;
  }): Observable<unknown> =>
    this.change(this.send(this.urls.changePassword, values).pipe(tap(() => this.forgetStoredPasswords())));

  readonly getDocuments = (): Observable<UserDocuments> => this.accounts.get(this.urls.getDocumentsUrl);

  readonly uploadDocument = (form: FormData): Observable<unknown> =>
    this.accounts.postFormData(this.urls.uploadDocument, form);

  readonly getSelfExclusions = (): Observable<{
    readonly results: readonly { readonly key: number | string; readonly name: string }[];
  }> => this.accounts.get(this.urls.selfExclusionsUrl);

  /** Blocks the account for the time with this key, also when the page is left. The server ends the session. */
  readonly setSelfExclusion = (time: number | string): Observable<string> => {
    const values = { time, product_type: this.accounts.productType };
    accountShut.set();
    return this.send<string>(this.urls.selfExclusionsUrl, values, SELF_LIMITATION).pipe(
      tap({ error: (error: unknown) => (isRefusal(error) ? accountShut.forget() : accountShut.doubt()) }),
      shareReplay(1),
    );
  };

  readonly getMyLimits = (): Observable<MyLimits> => this.accounts.get(this.limitsUrl);

  readonly setMyLimit = (type: MyLimitType, period: MyLimitPeriod, amount: number): Observable<string> => {
    const values =
      type === MyLimitType.GAME_SESSION_TIME
        ? { game_session_time_limit: ['on', amount] }
        : { [`${type}_limit_period`]: period, [`${type}_limit`]: amount };
    const form = this.accounts.createUrlEncoding(values, true);
    return this.change(this.accounts.post(this.limitsUrl, form, SELF_LIMITATION));
  };

  readonly acceptDepositSetLimitsTerms = (): Observable<unknown> =>
    this.send(this.urls.acceptLimitsTerms).pipe(shareReplay(1));

  readonly parallelLimitsAccept = (): Observable<unknown> => this.change(this.send(this.urls.parallelLimitsAccept));

  /** The terms count as accepted when the answer's status is "success". */
  readonly acceptNewTerms = (accepted: boolean): Observable<{ readonly status?: string }> =>
    this.change(this.send(this.urls.acceptNewTermsUrl, { accept_new_terms: accepted }));

  /** Remembers that the user has left to read the terms without accepting them. */
  readonly setUpLocalStorageTermsNotAccepted = (): void => {
    this.deviceStorage.setValue(...TERMS_NOT_ACCEPTED, true);
  };

  readonly forgetTermsNotAccepted = (): void => {
    this.deviceStorage.deleteValue(...TERMS_NOT_ACCEPTED);
  };

  /** The answer tells whether a consent is on record. */
  readonly setGeneralDataProtectionRegulation = (
    accepted: boolean,
  ): Observable<{ readonly gdpr_personal_data_processing?: boolean }> =>
    this.change(
      this.send(this.urls.generalDataProtectionRegulation.agreements, {
        gdpr_personal_data_processing: accepted,
      }),
    );

  readonly generalDataProtectionRegulationConfirmation = (): Observable<unknown> =>
    this.change(this.send(this.urls.generalDataProtectionRegulation.confimation));

  /** Credits the code's bonus, also when the page is left. */
  readonly usePromocode = (
    code: string,
  ): Observable<{ readonly bonus?: { readonly amount: number; readonly currency: string } }> =>
    this.moveMoney(this.send(this.urls.promocodeUse, { code }));

  /** Asks whether there is such a coupon. It isn't used up before the deposit. */
  readonly useCoupon = (promocode: string): Observable<unknown> => this.send(this.urls.paymentsCoupon, { promocode });

  readonly getRedeemPoints = (): Observable<{ readonly ffp_points: number; readonly equivalent_money: number }> =>
    this.accounts.get(this.urls.points);

  readonly redeemPoints = (): Observable<unknown> => this.moveMoney(this.send(this.urls.points));

  /** The code of the two-factor authentication. */
  readonly sendAuthorizationToken = (token: string): Observable<LoginResponse> =>
    this.send(this.urls.checkTwoFactorAuthentication, { email_token: token });

  /** Takes the whole message of the payment provider's page. */
  readonly paymenticonLogIn = (message: object): Observable<{ readonly status: GetInfoStatus }> =>
    this.accounts.post(this.urls.paymenticonLoginUrl, message, JSON_BODY);

  readonly getPaymenticonPaymentData = (payCode?: string): Observable<{ readonly iframe_src: string }> => {
    const params = payCode ? { pay_code: payCode } : undefined;
    return this.accounts.get(this.urls.paymenticonDataUrl, { loadingBar: true, params });
  };

  /** The old one would be refused at each sign-in, until the account is blocked. */
  private forgetStoredPasswords(): void {
    STORED_PASSWORDS.forEach((namespace) => this.deviceStorage.clearLocalStorage(namespace));
  }

  private send<Answer>(url: string, values: object = {}, options?: UserManagerTransportOptions): Observable<Answer> {
    return this.accounts.post(url, this.accounts.createUrlEncoding(values), options);
  }

  /** Changes what the server tells of the user, unless it refuses. The request goes on when its screen is left. */
  private change<Answer>(request: Observable<Answer>): Observable<Answer> {
    return request.pipe(
      tap({
        next: () => this.infoRequests.forget(),
        error: (error: unknown) => isRefusal(error) || this.infoRequests.forget(),
      }),
      shareReplay(1),
    );
  }

  private moveMoney<Answer>(request: Observable<Answer>): Observable<Answer> {
    return request.pipe(asMoneyRequest(() => this.moneyMoved$.next()));
  }
}
