import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { onCheckSession } from '@modules/core/api/user-manager/check-session-trigger';
import { IovationService } from '@modules/core/api/user-manager/iovation.service';
import { isUnknownToServer, readRefusal } from '@modules/shared/forms/read-refusal';
import { ANSWER_LIMIT, START_LIMIT } from '@modules/shared/helpers/answer-limit';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import {
  catchError,
  defer,
  filter,
  map,
  Observable,
  of,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  tap,
  throwError,
  timeout,
  timer,
  withLatestFrom,
} from 'rxjs';
import { LoginResponse, LoginResponseStatus } from '../models/login-response';
import { AccountOperations } from './session/account-operations';
import { accountShut } from './session/account-shut';
import { computeDeviceFingerprint } from './session/device-fingerprint';
import { reportUserToHostPage } from './session/host-page-reports';
import { LoginSteps } from './session/login-steps';
import { resetNotices } from './session/session-notices';
import { UserUpdates } from './session/user-updates';

const STILL_SIGNED_IN = 'Não foi possível encerrar sua sessão. Saia pelo menu e entre de novo.';

/**
 * Who is using the app: signs users in and out, and notices when a session has ended. The rest stands in its parts:
 *
 * - the balance: `session/user-balance-updates.ts`
 * - who the server says is there, also after a sign-in in another window: `session/user-updates.ts`
 * - what the app holds of the user, and what features ask about it: `UserState` and `UserQueries` in `shared/user`
 * - the account's data, limits and documents: `session/account-operations.ts`
 * - the dialogs that ask the user something, and their order: `session/account-dialogs.ts`
 * - which of them the user has seen or put off: `session/seen-dialogs.ts`
 * - a code, or another step before a sign-in is complete: `session/login-steps.ts`
 * - a break that the user has taken: `session/account-shut.ts`
 * - the socket, cash-out and push messages of the user: `session/user-dependents.ts`
 * - the page around the app: `session/host-page-reports.ts`
 * - a shop's machines, and a cashier's phone: `machines`
 *
 * They open dialogs by the router and by services that don't know the user. `NavigationService` and the guards ask who
 * the user is: neither this service nor its parts can inject them.
 */
@Injectable({ providedIn: 'root' })
export class AuthorizationService extends UserUpdates {
  private readonly iovation = inject(IovationService);
  private readonly loginSteps = new LoginSteps(this);
  private readonly account = inject(AccountOperations);
  /** Counts sign-ins and sign-outs: what was asked before one is no answer for after it. */
  private visit = 0;
  private readonly newLogIn$ = new Subject<void>();
  private fingerprint?: string;

  // What the account's screens ask and send.
  readonly getDetailsUrl = this.account.getDetailsUrl;
  readonly getDetails = this.account.getDetails;
  readonly getProfile = this.account.getProfile;
  readonly editProfile = this.account.editProfile;
  readonly isSmsVerificationEnabled = this.account.isSmsVerificationEnabled;
  readonly sendSmsVerificationCode = this.account.sendSmsVerificationCode;
  readonly changePassword = this.account.changePassword;
  readonly getDocuments = this.account.getDocuments;
  readonly uploadDocument = this.account.uploadDocument;
  readonly getSelfExclusions = this.account.getSelfExclusions;
  readonly setSelfExclusion = this.account.setSelfExclusion;
  readonly getMyLimits = this.account.getMyLimits;
  readonly setMyLimit = this.account.setMyLimit;
  readonly acceptDepositSetLimitsTerms = this.account.acceptDepositSetLimitsTerms;
  readonly parallelLimitsAccept = this.account.parallelLimitsAccept;
  readonly acceptNewTerms = this.account.acceptNewTerms;
  readonly setUpLocalStorageTermsNotAccepted = this.account.setUpLocalStorageTermsNotAccepted;
  readonly setGeneralDataProtectionRegulation = this.account.setGeneralDataProtectionRegulation;
  readonly generalDataProtectionRegulationConfirmation = this.account.generalDataProtectionRegulationConfirmation;
  readonly usePromocode = this.account.usePromocode;
  readonly useCoupon = this.account.useCoupon;
  readonly getRedeemPoints = this.account.getRedeemPoints;
  readonly redeemPoints = this.account.redeemPoints;
  readonly paymenticonLogIn = this.account.paymenticonLogIn;
  readonly getPaymenticonPaymentData = this.account.getPaymenticonPaymentData;

  constructor() {
    super();
    this.followHostPage();
    this.watchSession();
    this.keepUserCurrent();
  }

  /**
   * Emits whether the user is signed in now. If a further step is needed first, it has been opened by then. A newer
   * sign-in ends one that waits for its answer: it doesn't emit.
   */
  logIn(login: string, password: string): Observable<boolean> {
    return defer(() => {
      this.newLogIn$.next();
      return this.sendPassword(login, password).pipe(takeUntil(this.newLogIn$));
    }).pipe(map((response) => this.handleLogIn(response)));
  }

  /**
   * Fails as a sign-in does when the password isn't that of the signed-in user. No address only checks a password: who
   * asks signs the user out afterwards, for which the answer to who the user is brings the token of the new session.
   */
  checkPassword(password: string): Observable<unknown> {
    return defer(() => this.sendPassword(this.username, password)).pipe(
      switchMap(() => this.ignoreFailure(this.takeInfoRequest(true).answer$)),
    );
  }

  getDeviceFingerPrintHash(): Observable<readonly [hash: string]> {
    return defer(() => of([(this.fingerprint ??= computeDeviceFingerprint(this.window))] as const));
  }

  /** Applies the answer to any way of signing in. The page that hosts the app needn't hear of its own. */
  handleLogIn(response: LoginResponse, notifyHost = true): boolean {
    if (notifyHost) {
      this.hostPage.sendLoginInfo(response);
    }
    resetNotices();
    this.sliderInfoResponseSubject$.next(null);
    const isSuccess = response.status === LoginResponseStatus.SUCCESS;
    if (isSuccess) {
      this.dismissFormerUser();
      this.beginVisit();
      this.signInMark.renew();
      accountShut.forget();
      this.username = response.user ?? '';
      this.isLoggedIn.next(true);
      this.checkIfWelcomeModal(response);
    } else if (!this.loginSteps.open(response)) {
      this.emitLoginChange(false);
    }
    return isSuccess;
  }

  /** The user has entered the code of the two-factor authentication. */
  sendAuthorizationToken(token: string): Observable<LoginResponse> {
    return this.account.sendAuthorizationToken(token).pipe(tap((response) => this.handleLogIn(response)));
  }

  setNewTermsAsAccepted(): void {
    this.newTermsAccepted = true;
    this.account.forgetTermsNotAccepted();
  }

  /** Reaches the server even when the page is being left. A late answer doesn't concern who has signed in meanwhile. */
  logOut(): Observable<unknown> {
    const isUserGone$ = this.userGone$.pipe(
      map(() => true),
      startWith(false),
    );
    return this.accounts.post(this.urls.logout, '', { loadingBar: true, keepalive: true }).pipe(
      withLatestFrom(isUserGone$),
      map(([answer, isUserGone]) => (isUserGone && this.isLoggedIn.value ? answer : this.handleLogout(answer))),
    );
  }

  /** For a session that the server has ended already. */
  logoutWithoutHttp(): void {
    this.handleLogout();
  }

  /** For whoever has to sign in again with a new password or e-mail address: they hear of it if they are still there. */
  logOutAfterChange(): Observable<unknown> {
    return this.logOut().pipe(tap({ error: () => this.snackbar.show({ notTranslatedContent: STILL_SIGNED_IN }) }));
  }

  /** The account has a new e-mail address. */
  changeMailLogout(): void {
    this.ignoreFailure(this.logOutAfterChange()).subscribe();
  }

  /** Takes the user for signed out, and hands the given result back. */
  handleLogout<Result>(result?: Result): Result | undefined {
    this.beginVisit();
    this.signInMark.renew();
    this.logout$.next(true);
    this.dismissUser();
    return result;
  }

  /** Asks whether the session still lives. */
  checkSession(): void {
    const { visit } = this;
    this.accounts
      .get<{ readonly status?: GetInfoStatus }>(this.urls.checkSessionUrl, { cache: 'no-store' })
      .pipe(
        map(({ status }) => status),
        catchError((error: unknown) => of(isUnknownToServer(error) ? GetInfoStatus.notLogged : undefined)),
      )
      .subscribe((status) => {
        if (visit === this.visit) {
          this.handleSessionStatus(status);
        }
        this.sessionChecked$.next(true);
      });
  }

  protected override beginVisit(): void {
    this.visit++;
    super.beginVisit();
  }

  private sendPassword(login: string, password: string): Observable<LoginResponse> {
    return this.getDeviceFingerPrintHash().pipe(
      switchMap(([fingerprint]) => {
        // A phone's suggestions end in a blank.
        const fields = { login: login.trim(), password, fingerprint };
        this.iovation.extendPayLoad(fields);
        const form = this.accounts.convertFormValuesToFormData(fields, true);
        const url = `${this.urls.login}?product_type=${this.accounts.productType}`;
        const request = this.accounts.postFormData<LoginResponse>(url, form);
        return request.pipe(
          // The answer to who the user is brings a browser that has lost its cookies a new one.
          catchError((error: unknown) =>
            isForeign(error) ? this.getInfo(true).pipe(switchMap(() => request)) : throwError(() => error),
          ),
          timeout(ANSWER_LIMIT),
        );
      }),
    );
  }

  private checkIfWelcomeModal({ limits_welcome: isNew }: LoginResponse): void {
    if (isNew) {
      this.redirectionQueue.addToQueue('welcome-modal', 'modal');
    }
  }

  private handleSessionStatus(status: GetInfoStatus | undefined): void {
    if (status === GetInfoStatus.logged) {
      accountShut.heedLivingSession();
    }
    if (status === GetInfoStatus.logged && this.isLoggedIn.value === undefined) {
      this.isLoggedIn.next(true);
    } else if (status === GetInfoStatus.notLogged) {
      if (this.isLoggedIn.value) {
        this.beginVisit();
      }
      this.handleSignedOutAnswer();
    }
  }

  private followHostPage(): void {
    this.hostPage
      .didLogin()
      .pipe(
        filter(() => !this.isLoggedIn.value),
        takeUntilDestroyed(),
      )
      .subscribe((response) => this.handleLogIn(response, false));
    this.hostPage
      .didLogout()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.handleLogout());
    this.hostPage
      .doUpdateUserInfo()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.refreshSession(false, true));
    reportUserToHostPage(this.hostPage, this).pipe(takeUntilDestroyed()).subscribe();
  }

  private watchSession(): void {
    this.checkSession();
    // The app opens then even if nothing tells whether the session lives.
    timer(START_LIMIT)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.sessionChecked$.next(true));
    onCheckSession()
      .pipe(
        filter(() => !!this.isLoggedIn.value),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.checkSession());
  }
}

/** Whether the server takes a sign-in for forged, instead of refusing it with a word for the user. */
function isForeign(error: unknown): boolean {
  return error instanceof HttpErrorResponse && error.status === 403 && !readRefusal(error).error_message;
}
