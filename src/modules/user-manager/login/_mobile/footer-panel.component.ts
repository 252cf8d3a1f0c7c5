/*
 * Offers the actions that lead away from the current panel: another account, skipping, the payment
 * icon page and the password reminder. Each handler hands its step to one guard, which drops the
 * step while any of the four sign-in services reports a running operation. The panel shown is
 * followed through the shared dialog service, and from it the footer derives whether that method
 * is already set up.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SignInDialogService } from '../sign-in-dialog.service';
import { AuthMethod } from './auth-method.enum';
import { BiometricAuthService } from './biometric-panel/biometric-auth.service';
import { FormService } from './form.service';
import { LoginMobileService } from './login-mobile.service';
import { PinService } from './pin-panel/pin.service';
import { WebauthnService } from './webauthn-panel/webauthn.service';

/** The ways out of the panel above it. They wait while something that the panel has begun is running. */
@Component({
  selector: 'footer-panel',
  templateUrl: './footer-panel.component.html',
  styleUrl: './footer-panel.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterPanelComponent {
  private readonly dialog = inject(SignInDialogService);
  private readonly loginMobile = inject(LoginMobileService);
  private readonly form = inject(FormService);
  private readonly pin = inject(PinService);
  private readonly biometric = inject(BiometricAuthService);
  private readonly webauthn = inject(WebauthnService);

  protected readonly methods = AuthMethod;
  protected readonly hasPaymentIcon = !!inject(EnvironmentHelper).environment.gatewaysUrl.paymentIconApi;
  protected readonly panel = toSignal(this.loginMobile.currentAuthPanel$, { requireSync: true });
  /** Whether the panel signs in; otherwise it sets up its way of doing so. */
  protected readonly hasQuickMethod = computed(() => {
    // Just these three panels have a record to ask about. For the password form or the offer of
    // methods the lookup finds no service, and the answer is false.
    const services = {
      [AuthMethod.PIN]: this.pin,
      [AuthMethod.BIOMETRIC]: this.biometric,
      [AuthMethod.WEBAUTHN]: this.webauthn,
    };
    const panel = this.panel();
    return panel in services && services[panel as keyof typeof services].isActive();
  });

  protected onUseOtherAccount(): void {
    // The browser's prompt stands beside the page, which can still be used.
    this.webauthn.cancel();
    this.leave(() => this.loginMobile.setCurrentAuthPanel(AuthMethod.FORM));
  }

  protected onSkipAuthFacilitation(): void {
    this.leave(() => this.loginMobile.closeModal$.next());
  }

  protected onNavigateToPaymentIcon(): void {
    this.leave(() => void this.dialog.navigateToPaymentIcon());
  }

  protected onRemindPassword(): void {
    this.leave(() => this.dialog.navigateToRemindPassword());
  }

  private leave(goOn: () => void): void {
    // Read at the moment of the click. A step refused here is not kept for later: the user has to
    // press again once the wait flags are false.
    const isWaiting = [this.form, this.pin, this.biometric, this.webauthn].some(({ wait$ }) => wait$.value);
    if (!isWaiting) {
      goOn();
    }
  }
}
