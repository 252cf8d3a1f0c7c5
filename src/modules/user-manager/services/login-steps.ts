import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Registrations } from '@environments/registrations.enum';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { LoginResponse, LoginResponseStatus } from '../models/login-response';
import { UserState } from './user-state';

/** Opens what the server wants from a user before the sign-in is complete. */
export class LoginSteps {
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly registrationType =
    inject(EnvironmentHelper).config.customEnvironment.registrationType ?? Registrations.Short;

  constructor(private readonly user: UserState) {}

  /** False when the answer names no step that the app knows. */
  open(response: LoginResponse): boolean {
    const { status } = response;
    if (status === LoginResponseStatus.FORCE_REDIRECT && response.redirect_url) {
      this.redirectUrl.redirectUrl(response.redirect_url);
    } else if (status === LoginResponseStatus.REGISTER_PERSONAL) {
      this.completeRegistration();
    } else if (status === LoginResponseStatus.TWO_FACTOR_AUTHENTICATION) {
      this.openNow('two-factor-authentication', { type: response.channel });
    } else if (response.run_action === 'user.sms_activate_account') {
      this.openNow(this.environment.accountActivationSmsPath);
    } else if (status === LoginResponseStatus.EMAIL_CODE_ACTIVATE_ACCOUNT) {
      void this.modalOutlet.close({ fragment: 'modal-email-verification-code' });
    } else {
      return false;
    }
    return true;
  }

  private completeRegistration(): void {
    if (this.registrationType === Registrations.Short) {
      if (this.environment.registrationShortCompletionEnabled) {
        this.user.registrationShortCompletion$.next(true);
      }
      void this.modalOutlet.close();
    } else if (this.registrationType === Registrations.TwoSteps) {
      this.openNow('register-two-steps');
    }
  }

  /** Before any dialog that is open, the sign-in's own among them. */
  private openNow(path: string, params?: object): void {
    this.redirectionQueue.addToQueueAndForceRedirection(path, 'modal', params);
  }
}
