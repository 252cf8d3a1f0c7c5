import { HttpErrorResponse } from '@angular/common/http';
import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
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
  switchMap,
  takeUntil,
  takeWhile,
  tap,
  timeout,
} from 'rxjs';
import { AccountDialogs } from './account-dialogs';
import { accountShut } from './account-shut';
import { SeenDialogs } from './seen-dialogs';
import { SetLimitsModalManagement } from './set-limits-modal-management';
import { UserBalanceUpdates } from './user-balance-updates';
import { UserDependents } from './user-dependents';
import { UserInAppActivityService } from '../user-in-app-activity.service';
import { UserInfoRequest, UserInfoRequests } from './user-info-requests';
import { ZvkMessageTransporterService } from '../zvk-message-transporter.service';

const GET_INFO_INTERVAL = 300_000;
/** The question about the user is repeated until the first answer, and until that to each sign-in. */
const UNKNOWN_USER_INTERVAL = 5000;
/** Whoever acts gives up after `ANSWER_LIMIT`, and couldn't tell then that nothing was sent. */
const CHECK_LIMIT = ANSWER_LIMIT / 2;

/**
 * The answers to who the user is: when they are asked for, which of them count, and whom they change. Whoever is gone
 * by them is forgotten here.
 */
export abstract class UserUpdates extends SeenDialogs {
  protected readonly accounts = inject(HttpUserManagerService);
  protected readonly urls = userApiUrls();
  protected readonly environment = inject(EnvironmentHelper).environment;
  protected readonly config = inject(EnvironmentHelper).config;
  protected readonly window = inject(DOCUMENT).defaultView!;
  protected readonly activity = inject(UserInAppActivityService);
  protected readonly hostPage = inject(ZvkMessageTransporterService);
  protected readonly redirectionQueue = inject(RedirectionQueueService);
  protected readonly signInMark = inject(SignInMark);
  protected readonly snackbar = inject(SnackbarService);

  private readonly infoRequests = inject(UserInfoRequests);
  private readonly balanceUpdates = new UserBalanceUpdates(this);
  private readonly dependents = new UserDependents(this);
  /** Somebody of whom a notice tells already, until the whole app knows them. */
  private introduced?: string;

  /**
   * Asks whether the user whom this window shows is still the one who is signed in; if not, a notice says who is. The
   * listeners hear it first, and then the whole app.
   */
  readonly isUserStillThere$ = defer(() => this.takeInfoRequest(true).answer$).pipe(
    timeout(CHECK_LIMIT),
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

  /** Asks who the user is, and if wanted for the location once more, or for an answer of its own. */
  refreshSession(isLocationAsked = false, isForced = false): void {
    if (isLocationAsked) {
      this.modalShowed = false;
    }
    this.ignoreFailure(this.getInfo(isForced)).subscribe();
  }

  /** Asks who the user is. Nothing is sent before a subscription; callers share an answer for a moment. */
  getInfo(isForced = false, loadingBar = true): Observable<UserInfo> {
    return defer(() => {
      const request = this.takeInfoRequest(isForced || this.config.app === 'terminal', loadingBar);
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
    this.balanceUpdates.refreshRepeatedly();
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

  /** To be called once, when the app starts. */
  protected keepUserCurrent(): void {
    this.keepInfoAndBalanceFresh();
    this.followOtherWindows();
    this.getUserInfoOnStartup();
  }

  /** An answer that is still on its way is about whoever was there before, and so is a dialog that waits. */
  protected beginVisit(): void {
    this.infoRequests.forget();
    this.balanceUpdates.forget();
    this.redirectionQueue.forgetUser();
  }

  /** Who signs in over somebody else begins with nothing of theirs, also if only the network had gone before. */
  protected dismissFormerUser(): void {
    if (this.isLoggedIn.value || this.userType !== null) {
      this.dismissUser();
    }
  }

  protected dismissUser(): void {
    this.balanceUpdates.forget();
    this.redirectionQueue.forgetUser();
    this.holdSession('');
    // At the start there was nobody, and what already waits for the user who signs in has to stay.
    if (this.isLoggedIn.value !== undefined) {
      this.forgetUser();
    }
    this.isMerchant$.next(false);
    this.isPlayer$.next(false);
    this.isLoggedIn.next(false);
  }

  protected handleGetInfoLoggedResponse(info: UserInfo): void {
    accountShut.heedLivingSession();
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

  /** A user who was signed in until now learns that the session is over. */
  protected handleSignedOutAnswer(): void {
    const wasSignedIn = this.isLoggedIn.value === true;
    this.handleGetInfoNotLoggedResponse();
    if (wasSignedIn && !this.isLoggedIn.value) {
      this.autoLogoutEvent.next();
      if (!accountShut.isSet()) {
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

  protected takeInfoRequest(isForced: boolean, loadingBar = true): UserInfoRequest {
    return this.infoRequests.take(isForced, !this.sliderInfoResponseSubject$.value, loadingBar);
  }

  protected ignoreFailure(request: Observable<unknown>): Observable<unknown> {
    return request.pipe(catchError(() => of(null)));
  }

  private takeInfo(info: UserInfo, { signInMark, withSliderData }: UserInfoRequest): void {
    // Without a mark on the device only the answer tells of it.
    const isFromOtherWindow = this.signInMark.take(signInMark) || (!signInMark && this.isSomebodyElse(info));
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

  private handleGetInfoData(info: UserInfo, withSliderData: boolean): void {
    const isSignedIn = info.status === GetInfoStatus.logged;
    if (this.isSomebodyElse(info)) {
      this.dismissFormerUser();
    }
    this.userInfoDataSubject$.next(info);
    this.userCountrySubject$.next(isSignedIn ? info.country : undefined);
    if (withSliderData) {
      this.holdSliderData(info);
    }
    this.holdSession((isSignedIn && info.session) || '');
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

  /** Somebody has signed in in another window of the browser. */
  private isSomebodyElse({ status, login }: UserInfo): boolean {
    const former = this.userInfoDataSubject$.value;
    return status === GetInfoStatus.logged && former?.status === GetInfoStatus.logged && former.login !== login;
  }

  private holdSession(sessionId: string): void {
    this.sessionId = sessionId;
    this.dependents.followChannel(sessionId);
  }

  private handleGetInfoError(error: unknown): void {
    this.infoErrorResponseSubject$.next(error instanceof HttpErrorResponse ? error.error : null);
    this.isInfoSettled$.next(true);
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

  private keepInfoAndBalanceFresh(): void {
    const unknownUser$ = this.intervalActionOnlyForLogged(UNKNOWN_USER_INTERVAL).pipe(
      filter((tick) => tick > 0 && !this.isUserKnown()),
    );
    merge(this.intervalActionOnlyForLogged(GET_INFO_INTERVAL), unknownUser$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.refreshSession());
    this.balanceUpdates.keepFresh();
    fromEvent(this.window, 'onAppResume')
      .pipe(
        filter(() => !!this.isLoggedIn.value),
        mergeMap(() => this.balanceUpdates.refresh()),
        takeUntilDestroyed(),
      )
      // Somebody else may have signed in meanwhile: then it was their balance. Nobody waits for that answer.
      .subscribe(() => this.ignoreFailure(this.getInfo(false, false)).subscribe());
  }

  /** Not after a sign-in in another window either, until an answer tells of it. */
  private isUserKnown(): boolean {
    return this.userInfoDataSubject$.value?.status === GetInfoStatus.logged && this.signInMark.isOwn();
  }

  private followOtherWindows(): void {
    this.signInMark.otherWindow$.pipe(takeUntilDestroyed()).subscribe(() => this.refreshSession(false, true));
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
}

function introduce({ login, first_name: name }: UserInfo): string {
  return `Agora é ${name || login} quem está conectado.`;
}
