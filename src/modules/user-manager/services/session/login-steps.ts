/*
 * Turns the server's answer to a sign-in into the next thing the user must do: another page, a
 * dialog, or the completion of a registration. `open` picks the first branch that fits and returns
 * whether one did, so the caller can treat the rest as its own case. Dialogs either go through the
 * redirection queue or open as a fragment while the sign-in closes. Instances must be created in
 * an injection context.
 */
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Registrations } from '@environments/registrations.enum';
import { isAppPath, isWebAddress } from '@modules/shared/helpers/address';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { WITHOUT_SIGN_IN_REASON } from '@modules/shared/services/navigation/sign-in-address';
import { UserState } from '@modules/shared/user/user-state';
import { LoginResponse, LoginResponseStatus } from '../../models/login-response';

/** Opens what the server wants from a user before the sign-in is complete. */
export class LoginSteps {
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly router = inject(Router);
  private readonly environment = inject(EnvironmentHelper).environment;
  /**
   * Read once, at creation; a configuration that names no type counts as `Short`.
   */
  private readonly registrationType =
    inject(EnvironmentHelper).config.customEnvironment.registrationType ?? Registrations.Short;

  constructor(private readonly user: Pick<UserState, 'isLoggingFromPlaceBetButton' | 'registrationShortCompletion$'>) {}

  /** False when the answer names no step that the app knows. */
  open(response: LoginResponse): boolean {
    const { status, redirect_url: page } = response;
    // A redirect counts only with a page that is a web address or an app path. Otherwise the
    // answer falls through to the branches below, where `run_action` may still name a step; if
    // not, the result is false.
    if (status === LoginResponseStatus.FORCE_REDIRECT && page && (isWebAddress(page) || isAppPath(page))) {
      this.redirectUrl.redirectUrl(page);
    } else if (status === LoginResponseStatus.REGISTER_PERSONAL) {
      this.completeRegistration();
    } else if (status === LoginResponseStatus.TWO_FACTOR_AUTHENTICATION) {
      this.openNow('two-factor-authentication', { type: response.channel });
    } else if (response.run_action === 'user.sms_activate_account') {
      // Chosen by `run_action`, whatever the status, unless a branch above has matched. As with
      // the two-factor dialog, a waiting bet is kept.
      this.openNow(this.environment.accountActivationSmsPath);
    } else if (status === LoginResponseStatus.EMAIL_CODE_ACTIVATE_ACCOUNT) {
      this.forgetWaitingBet();
      this.leaveSignIn('modal-email-verification-code');
    } else {
      return false;
    }
    return true;
  }

  private completeRegistration(): void {
    this.forgetWaitingBet();
    if (this.registrationType === Registrations.Short) {
      if (this.environment.registrationShortCompletionEnabled) {
        // Announced before the sign-in closes. With the completion switched off, the dialog just
        // closes.
        this.user.registrationShortCompletion$.next(true);
      }
      this.leaveSignIn();
    } else if (this.registrationType === Registrations.TwoSteps) {
      this.openNow('register-two-steps');
    }
  }

  /** In place of the dialog whose answer has led here, and with the same page to lead to. */
  private openNow(path: string, params?: object): void {
    // The sign-in's own address holds the page to lead to afterwards; it is read here, before the
    // queue navigates away. Without one, `redirect` is null.
    const { redirect = null } = this.router.parseUrl(this.router.url).queryParams;
    const extras = {
      queryParams: { ...WITHOUT_SIGN_IN_REASON, redirect },
      replaceUrl: this.modalOutlet.isOpen(),
    };
    // The current entry, the sign-in dialog, has to be finished first, so that the new one takes
    // its turn.
    this.redirectionQueue.finishCurrent();
    this.redirectionQueue.addToQueueAndForceRedirection(path, 'modal', params, extras);
  }

  private leaveSignIn(fragment?: string): void {
    void this.modalOutlet.close({ fragment, queryParams: WITHOUT_SIGN_IN_REASON });
  }

  /** The dialogs of the web-components bundle don't tell whether they end in a sign-in. */
  private forgetWaitingBet(): void {
    this.user.isLoggingFromPlaceBetButton = false;
  }
}
