import { ErrorHandler, inject, Injectable, OnDestroy } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isAppPath } from '@modules/shared/helpers/address';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { navigationAnswer } from '@modules/shared/services/navigation/navigation-answer';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { WITHOUT_SIGN_IN_REASON } from '@modules/shared/services/navigation/sign-in-address';
import { AsyncSubject, defer, endWith, filter, map, merge, Observable, of, take, tap } from 'rxjs';
import { LoginResponse, LoginResponseStatus } from '../models/login-response';
import { AuthorizationService } from '../services/authorization.service';

/** Why the user is asked to sign in. */
export interface SignInReason {
  readonly isAutoLoggedOut: boolean;
  /** The page that the user wanted; empty for none. */
  readonly redirect: string;
}

/** What the sign-in dialogs of all editions share: how they are asked for, and every way out of them. */
@Injectable()
export class SignInDialogService implements OnDestroy {
  private readonly authorization = inject(AuthorizationService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly navigation = inject(NavigationService);
  private readonly zvkNavigation = inject(NavigationZvkService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly environment = inject(EnvironmentHelper).environment;
  private hasNextStep = false;

  readonly reason$: Observable<SignInReason> = inject(ActivatedRoute).queryParamMap.pipe(
    map((query) => ({ isAutoLoggedOut: !!query.get('autoLoggedOut'), redirect: query.get('redirect') ?? '' })),
  );

  /** A bet that waits for the sign-in is not placed at some later one. */
  ngOnDestroy(): void {
    if (!this.authorization.isLoggedIn.value && !this.hasNextStep) {
      this.authorization.isLoggingFromPlaceBetButton = false;
    }
  }

  logIn(login: string, password: string): Observable<boolean> {
    return this.follow(this.authorization.logIn(login, password));
  }

  /** Applies the answer to a sign-in without a password. */
  handleLogIn(response: LoginResponse): Observable<boolean> {
    return this.follow(defer(() => of(this.authorization.handleLogIn(response))));
  }

  /** Sends the code that completes a sign-in. */
  sendAuthorizationToken(token: string): Observable<boolean> {
    const answer$ = this.authorization.sendAuthorizationToken(token);
    return this.follow(answer$.pipe(map(({ status }) => status === LoginResponseStatus.SUCCESS)));
  }

  close(): Promise<boolean> {
    return this.modalOutlet.close({ queryParams: WITHOUT_SIGN_IN_REASON });
  }

  /** To be called once the dialog has closed. */
  async openWantedPage(redirect: string): Promise<void> {
    if (redirect && isAppPath(redirect)) {
      await navigationAnswer(this.router.navigateByUrl(redirect), this.errorHandler);
    }
  }

  navigateToRemindPassword(): void {
    this.leaveFor(() => this.navigation.navigateToRemindPassword());
  }

  navigateToRegister(): void {
    this.leaveFor(() => this.zvkNavigation.navigateToZVKRegister());
  }

  navigateToPayAndPlayRegister(): void {
    this.leaveFor(() => this.zvkNavigation.navigateToZVKPayAndPlayRegister());
  }

  /** The payment provider signs in, too: a waiting bet goes on waiting. */
  async navigateToPaymentIcon(): Promise<void> {
    this.hasNextStep = true;
    this.hasNextStep = await this.navigation.navigateToPaymentIcon();
  }

  /** Reminds the user of the breaks that they can take, in editions which do so. */
  navigateToSelfExclusionReminder(): void {
    if (this.environment.selfExclusionReminder.enabled) {
      const extras = { skipLocationChange: true, queryParamsHandling: 'preserve' } as const;
      this.redirectionQueue.addToQueue('self-exclusion-reminder', 'modal', {}, extras);
    }
  }

  /**
   * Emits whether the user is signed in now; if not, the next step is on its way in place of the dialog. An answer that
   * the app can't follow is an error like a refused one. The request goes on when nobody listens any more, but ends
   * without an answer when the user tries again.
   */
  private follow(signIn$: Observable<boolean>): Observable<boolean> {
    this.hasNextStep = false;
    const outcome$ = new AsyncSubject<boolean>();
    const unknownAnswer$ = this.authorization.loginFailed$.pipe(
      map(() => {
        throw new Error('The answer to the sign-in names no step that the app knows.');
      }),
    );
    merge(unknownAnswer$, signIn$.pipe(endWith(null)))
      .pipe(take(1), filter(isFilled))
      .subscribe(outcome$);
    return outcome$.pipe(tap((isSignedIn) => (this.hasNextStep = !isSignedIn)));
  }

  private leaveFor(goOn: () => Promise<boolean>): void {
    void this.modalOutlet.closeFirst(goOn, { queryParams: WITHOUT_SIGN_IN_REASON });
  }
}
