import { HttpErrorResponse } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { onCheckSession } from '@modules/core/api/user-manager/check-session-trigger';
import { IovationService } from '@modules/core/api/user-manager/iovation.service';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { UserBalance } from '@modules/shared/models/user-balance';
import { GetInfoStatus, UserInfo } from '@modules/shared/models/user-info';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { getSignInDialog } from '@modules/shared/services/navigation/sign-in-address';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { SignInMark } from '@modules/shared/user/sign-in-mark';
import {
  catchError,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  first,
  firstValueFrom,
  fromEvent,
  interval,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  share,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  takeWhile,
  tap,
  throwError,
  timeout,
  timer,
  withLatestFrom,
} from 'rxjs';
import { LoginResponse, LoginResponseStatus } from '../models/login-response';
import { AccountDialogs } from './account-dialogs';
import { AccountOperations } from './account-operations';
import { BalanceRequestSpeedUp } from './balance-request-speed-up';
import { computeDeviceFingerprint } from './device-fingerprint';
import { reportUserToHostPage } from './host-page-reports';
import { LoginSteps } from './login-steps';
import { resetNotices } from './session-notices';
import { SetLimitsModalManagement } from './set-limits-modal-management';
import { UserBalanceUpdates } from './user-balance-updates';
import { UserDependents } from './user-dependents';
import { UserInAppActivityService } from './user-in-app-activity.service';
import { UserInfoRequest, UserInfoRequests } from './user-info-requests';
import { ZvkMessageTransporterService } from './zvk-message-transporter.service';

const GET_BALANCE_INTERVAL = 30_000;
const GET_INFO_INTERVAL = 300_000;
/** The app opens after so long even if nothing tells whether the session lives. */
const CHECK_LIMIT = 5000;
/** The question about the user is repeated until the first answer, and until that to each sign-in. */
const UNKNOWN_USER_INTERVAL = 5000;

/** Who is using the app. Whatever navigates or guards injects this service, so it injects none of them. */
@Injectable({ providedIn: 'root' })
export class AuthorizationService extends AccountOperations {
  protected readonly config = inject(EnvironmentHelper).config;
  private readonly window = inject(DOCUMENT).defaultView!;
  private readonly iovation = inject(IovationService);
  protected readonly activity = inject(UserInAppActivityService);
  private readonly hostPage = inject(ZvkMessageTransporterService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  protected readonly signInMark = inject(SignInMark);
  protected readonly snackbar = inject(SnackbarService);

  private readonly infoRequests = new UserInfoRequests();
  private readonly balanceUpdates = new UserBalanceUpdates(this);
  private readonly speedUp = new BalanceRequestSpeedUp(() => this.balanceUpdates.refresh());
  private readonly loginSteps = new LoginSteps(this);
  private readonly dependents = new UserDependents(this);
  /** Counts sign-ins and sign-outs: what was asked before one is no answer for after it. */
  private visit = 0;
  private readonly newLogIn$ = new Subject<void>();
  /** Somebody of whom a notice tells already, until the whole app knows them. */
  private introduced?: string;
  private fingerprint?: string;

  /**
   * Asks whether the user whom this window shows is still the one who is signed in; if not, a notice says who is. The
   * listeners hear it first, and then the whole app.
   */
  readonly isUserStillThere$ = defer(() => this.takeInfoRequest(true).answer$).pipe(
    map((info) => this.isShown(info)),
    catchError(() => {
      this.snackbar.show({ content: SnackContentEnum.CONNECTION_PROBLEM });
      return of(false);
    }),
    finalize(() => this.refreshSession()),
    share(),
  );

  readonly setLimitsModalManagement = new SetLimitsModalManagement(inject(Router), inject(ModalOutletService));
  private readonly dialogs = new AccountDialogs(this, this.setLimitsModalManagement);

  constructor() {
    super();
    this.followHostPage();
    this.keepInfoAndBalanceFresh();
    this.watchSession();
    this.followOtherWindows();
    this.getUserInfoOnStartup();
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
      this.username = response.user ?? '';
      this.isLoggedIn.next(true);
      this.checkIfWelcomeModal(response);
    } else if (!this.loginSteps.open(response)) {
      this.emitLoginChange(false);
    }
    return isSuccess;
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

  /** The account has a new e-mail address, with which the user signs in again. */
  changeMailLogout(): void {
    this.ignoreFailure(this.logOut()).subscribe();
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
      .get<{ readonly status?: GetInfoStatus }>(this.urls.checkSessionUrl, {})
      .pipe(
        map(({ status }) => status),
        catchError((error: unknown) => of(isRefusal(error) ? GetInfoStatus.notLogged : undefined)),
      )
      .subscribe((status) => {
        if (visit === this.visit) {
          this.handleSessionStatus(status);
        }
        this.sessionChecked$.next(true);
      });
  }

  /** Asks who the user is, and if wanted for the location once more, or for an answer of its own. */
  refreshSession(isLocationAsked = false, isForced = false): void {
    if (isLocationAsked) {
      this.modalShowed = false;
    }
    this.ignoreFailure(this.getInfo(isForced)).subscribe();
  }

  /** Asks who the user is. Nothing is sent before a subscription; callers share an answer for a moment. */
  getInfo(isForced = false): Observable<UserInfo> {
    return defer(() => {
      const request = this.takeInfoRequest(isForced || this.config.app === 'terminal');
      return request.answer$.pipe(
        tap({
          next: (info) => {
            if (this.infoRequests.isKept(request)) {
              this.takeInfo(info, request);
            }
          },
          error: (error: unknown) => this.handleGetInfoError(error),
        }),
      );
    });
  }

  forgetUserInfo(): void {
    this.infoRequests.forget();
  }

  /** Forced after something has moved the money: an answer to an earlier question doesn't tell of it. */
  getBalance(isForced = false): Promise<UserBalance> {
    if (isForced) {
      this.balanceUpdates.askAnew();
    }
    return firstValueFrom(this.balanceUpdates.request());
  }

  /** Asks for the balance several times in a row, after something that is about to change it. */
  intervalBalanceRequest(): void {
    this.balanceUpdates.askAnew();
    this.speedUp.start();
  }

  /** Ticks at once and then in each period, while a signed-in user uses the app. */
  intervalActionOnlyForLogged(period: number): Observable<number> {
    return this.isLoggedIn.pipe(
      switchMap((isLoggedIn) => (isLoggedIn ? this.activity.intervalWhileActive(period) : EMPTY)),
    );
  }

  showAgeVerificationModal(): void {
    this.dialogs.offerAgeVerification(this.userInfoDataSubject$.value);
  }

  /** The user has entered the code of the two-factor authentication. */
  sendAuthorizationToken(token: string): Observable<LoginResponse> {
    return this.send<LoginResponse>(this.urls.checkTwoFactorAuthentication, { email_token: token }).pipe(
      tap((response) => this.handleLogIn(response)),
    );
  }

  protected handleGetInfoLoggedResponse(info: UserInfo): void {
    this.holdUser(info);
    if (this.environment.multiDomain) {
      this.ignoreFailure(this.accounts.put(this.urls.sessionOfOtherDomains, '', {})).subscribe();
    }
    if (this.config.app !== 'terminal') {
      this.dialogs.openFirstDue(info);
      this.checkPlaceBetAfterLogin$.next();
    }
    this.emitLoginChange(true);
  }

  protected handleGetInfoNotLoggedResponse(): void {
    if (this.isLoggedIn.value !== false) {
      this.dismissUser();
    }
  }

  private sendPassword(login: string, password: string): Observable<LoginResponse> {
    return this.getDeviceFingerPrintHash().pipe(
      switchMap(([fingerprint]) => {
        const fields = { login, password, fingerprint };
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

  private takeInfoRequest(isForced: boolean): UserInfoRequest {
    return this.infoRequests.take(isForced, !this.sliderInfoResponseSubject$.value);
  }

  private isShown(info: UserInfo): boolean {
    if (info.status !== GetInfoStatus.logged) {
      return false;
    }
    const isSame = (info.login ?? '') === this.username;
    if (!isSame) {
      this.introduced = info.login;
      this.snackbar.show({ notTranslatedContent: `${introduce(info)} Nada foi enviado.` });
    }
    return isSame;
  }

  /** An open betslip names nobody, so whoever comes back to this window has to hear whose money it would take. */
  private tellOfNewUser(info: UserInfo): void {
    const { document } = this.window;
    fromEvent(document, 'visibilitychange')
      .pipe(
        startWith(undefined),
        first(() => !document.hidden),
        takeUntil(this.userGone$),
      )
      .subscribe(() => this.snackbar.show({ notTranslatedContent: introduce(info) }));
  }

  private takeInfo(info: UserInfo, { signInMark, withSliderData }: UserInfoRequest): void {
    const isFromOtherWindow = this.signInMark.take(signInMark);
    const known = this.introduced ?? this.username;
    this.introduced = undefined;
    if (isFromOtherWindow) {
      // Whoever has signed in there hasn't seen the bet that waits here.
      this.isLoggingFromPlaceBetButton = false;
    }
    this.handleGetInfoData(info, withSliderData);
    if (isFromOtherWindow && this.isLoggedIn.value) {
      if (info.login !== known) {
        this.tellOfNewUser(info);
      }
      this.signedInElsewhere$.next();
    }
  }

  private checkIfWelcomeModal({ limits_welcome: isNew }: LoginResponse): void {
    if (isNew) {
      this.redirectionQueue.addToQueue('welcome-modal', 'modal');
    }
  }

  private handleGetInfoData(info: UserInfo, withSliderData: boolean): void {
    const isSignedIn = info.status === GetInfoStatus.logged;
    const former = this.userInfoDataSubject$.value;
    if (isSignedIn && former?.status === GetInfoStatus.logged && former.login !== info.login) {
      // Somebody has signed in in another window of the browser.
      this.dismissFormerUser();
    }
    this.userInfoDataSubject$.next(info);
    this.userCountrySubject$.next(isSignedIn ? info.country : undefined);
    if (withSliderData) {
      this.holdSliderData(info);
    }
    this.dependents.followChannel((isSignedIn && info.session) || '');
    if (isSignedIn) {
      this.handleGetInfoLoggedResponse(info);
    } else {
      this.handleSignedOutAnswer();
    }
    this.isAuthologicEnabled$.next(!!info.authologic_register);
    this.infoResponseSubject$.next(info);
    this.isInfoSettled$.next(true);
    this.hostPage.sendUserInfoUpdate(info);
  }

  private handleGetInfoError(error: unknown): void {
    this.infoErrorResponseSubject$.next(error instanceof HttpErrorResponse ? error.error : null);
    this.isInfoSettled$.next(true);
  }

  private handleSessionStatus(status: GetInfoStatus | undefined): void {
    if (status === GetInfoStatus.logged && this.isLoggedIn.value === undefined) {
      this.isLoggedIn.next(true);
    } else if (status === GetInfoStatus.notLogged) {
      if (this.isLoggedIn.value) {
        this.beginVisit();
      }
      this.handleSignedOutAnswer();
    }
  }

  /** A user who was signed in until now learns that the session is over. */
  protected handleSignedOutAnswer(): void {
    const wasSignedIn = this.isLoggedIn.value === true;
    const { isAccountShut } = this;
    this.handleGetInfoNotLoggedResponse();
    if (wasSignedIn && !this.isLoggedIn.value) {
      this.autoLogoutEvent.next();
      if (!isAccountShut) {
        const extras = { queryParams: { autoLoggedOut: 'true' } };
        this.redirectionQueue.addToQueue(getSignInDialog(this.config), 'modal', {}, extras);
      }
    }
  }

  protected emitLoginChange(isSignedIn: boolean): void {
    if (!isSignedIn) {
      this.loginFailed$.next();
    } else if (this.isLoggedIn.value !== true) {
      // Each true starts the polls again, and they ask for what leads here.
      this.isLoggedIn.next(true);
    }
  }

  /** An answer that is still on its way is about whoever was there before, and so is a dialog that waits. */
  protected beginVisit(): void {
    this.visit++;
    this.infoRequests.forget();
    this.balanceUpdates.forget();
    this.redirectionQueue.forgetUser();
  }

  /** Who signs in over somebody else begins with nothing of theirs, also if only the network had gone before. */
  private dismissFormerUser(): void {
    if (this.isLoggedIn.value || this.userType !== null) {
      this.dismissUser();
    }
  }

  protected dismissUser(): void {
    this.balanceUpdates.forget();
    this.redirectionQueue.forgetUser();
    this.dependents.followChannel('');
    // At the start there was nobody, and what already waits for the user who signs in has to stay.
    if (this.isLoggedIn.value !== undefined) {
      this.forgetUser();
    }
    this.isMerchant$.next(false);
    this.isPlayer$.next(false);
    this.isLoggedIn.next(false);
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

  private keepInfoAndBalanceFresh(): void {
    const unknownUser$ = this.intervalActionOnlyForLogged(UNKNOWN_USER_INTERVAL).pipe(
      filter((tick) => tick > 0 && !this.isUserKnown()),
    );
    merge(this.intervalActionOnlyForLogged(GET_INFO_INTERVAL), unknownUser$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.refreshSession());
    this.intervalActionOnlyForLogged(GET_BALANCE_INTERVAL)
      .pipe(
        mergeMap(() => this.balanceUpdates.refresh()),
        takeUntilDestroyed(),
      )
      .subscribe();
    fromEvent(this.window, 'onAppResume')
      .pipe(
        filter(() => !!this.isLoggedIn.value),
        mergeMap(() => this.balanceUpdates.refresh()),
        takeUntilDestroyed(),
      )
      // Somebody else may have signed in meanwhile: then it was their balance.
      .subscribe(() => this.refreshSession());
  }

  /** Not after a sign-in in another window either, until an answer tells of it. */
  private isUserKnown(): boolean {
    return this.userInfoDataSubject$.value?.status === GetInfoStatus.logged && this.signInMark.isOwn();
  }

  private followOtherWindows(): void {
    this.signInMark.otherWindow$.pipe(takeUntilDestroyed()).subscribe(() => this.refreshSession(false, true));
  }

  private watchSession(): void {
    this.checkSession();
    timer(CHECK_LIMIT)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.sessionChecked$.next(true));
    onCheckSession()
      .pipe(
        filter(() => !!this.isLoggedIn.value),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.checkSession());
  }

  private getUserInfoOnStartup(): void {
    interval(UNKNOWN_USER_INTERVAL)
      .pipe(
        startWith(0),
        takeWhile(() => !this.userInfoDataSubject$.value),
        exhaustMap(() => this.ignoreFailure(this.getInfo())),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  protected ignoreFailure(request: Observable<unknown>): Observable<unknown> {
    return request.pipe(catchError(() => of(null)));
  }
}

/** Whether the server takes a sign-in for forged, instead of refusing it with a word for the user. */
function isForeign(error: unknown): boolean {
  return error instanceof HttpErrorResponse && error.status === 403 && !readRefusal(error).error_message;
}

/** Whether the server doesn't know the one who asks. */
function isRefusal(error: unknown): boolean {
  return error instanceof HttpErrorResponse && [401, 403].includes(error.status);
}

function introduce({ login, first_name: name }: UserInfo): string {
  return `Agora é ${name || login} quem está conectado.`;
}
