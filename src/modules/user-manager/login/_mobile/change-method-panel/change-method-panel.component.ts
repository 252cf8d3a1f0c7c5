/*
 * Lets a user who has just signed in pick another sign-in method. What the device offers is
 * gathered while the panel is created, and a choice goes to the dialog's service, whose current
 * panel then changes. Creating the panel already counts as having made the offer, whatever the
 * user does next.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { AuthMethod } from '../auth-method.enum';
import { BiometricAuthService } from '../biometric-panel/biometric-auth.service';
import { BiometricType } from '../biometric-panel/biometric-types.enum';
import { LoginMobileService } from '../login-mobile.service';
import { TranslationItemLabels } from '../translation-item-labels.enum';
import { UiService } from '../ui.service';

/** Offers a quicker way for the next sign-in. */
@Component({
  selector: 'change-method-panel',
  imports: [ZvkIconComponent],
  templateUrl: './change-method-panel.component.html',
  styleUrl: './change-method-panel.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeMethodPanelComponent {
  private readonly loginMobile = inject(LoginMobileService);
  private readonly ui = inject(UiService);

  protected readonly methods = AuthMethod;
  protected readonly types = BiometricType;
  protected readonly isMobileApp = MobileGuardService.isMobileApp();
  protected readonly isAndroid = MobileGuardService.isAndroid();
  protected readonly isPinAvailable = this.loginMobile.getPINAuthAvailable();
  /**
   * Undefined until the service has told the type, so the template has to cope with that.
   */
  protected readonly biometricType = toSignal(inject(BiometricAuthService).getBiometricType());

  constructor() {
    this.ui.setModalTitle(TranslationItemLabels.EMPTY);
    this.ui.setModalCSSClass('sb-modal--facilities');
    // Stored on opening, not on a choice: after this, changeAuthMethod for a PIN sign-in returns
    // false and the dialog closes.
    this.loginMobile.rememberOffer();
  }

  protected choose(method: AuthMethod): void {
    this.loginMobile.setCurrentAuthPanel(method);
  }
}
