/*
 * Runs a WebAuthn sign-in, or the registration of a credential, and shows how it went. Both
 * actions go through start, which begins a ceremony in the WebAuthn service; the result comes back
 * through that service's subjects, not as a return value. A registration closes the dialog, a
 * sign-in does so only if the user is signed in by it, and failures become the frame's error
 * message. Destroying the panel abandons a ceremony that still runs.
 */
import { ChangeDetectionStrategy, Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { LoginResponse } from '../../../models/login-response';
import { SignInDialogService } from '../../sign-in-dialog.service';
import { LoginMobileService } from '../login-mobile.service';
import { TranslationItemLabels } from '../translation-item-labels.enum';
import { UiService } from '../ui.service';
import { WebauthnErrors } from './webauthn.enum';
import { WebauthnService } from './webauthn.service';

/** Signs in with the browser's own way of recognising its user, or sets that up. */
@Component({
  selector: 'webauthn-panel',
  imports: [ZvkIconComponent],
  templateUrl: './webauthn-panel.component.html',
  styleUrl: '../sensor-panel.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebauthnPanelComponent implements OnDestroy {
  private readonly dialog = inject(SignInDialogService);
  private readonly loginMobile = inject(LoginMobileService);
  private readonly webauthn = inject(WebauthnService);
  private readonly ui = inject(UiService);

  protected readonly isAndroid = MobileGuardService.isAndroid();
  /**
   * Read once, so a credential registered while the panel is open changes neither this field nor
   * the title.
   */
  protected readonly credentials = this.webauthn.getCachedCredentials();

  constructor() {
    this.ui.setModalTitle(this.chooseTitle());
    this.ui.setModalCSSClass('sb-modal--login-alternative sb-modal--fingerprint');
    // The service's subjects don't replay, so these subscriptions must stand before a ceremony can
    // begin.
    this.webauthn.registerCredentials$.pipe(takeUntilDestroyed()).subscribe(() => this.loginMobile.closeModal$.next());
    this.webauthn.authenticate$.pipe(takeUntilDestroyed()).subscribe((response) => this.logIn(response));
    this.webauthn.error$.pipe(takeUntilDestroyed()).subscribe((error) => this.showError(error));
  }

  ngOnDestroy(): void {
    this.ui.setError(TranslationItemLabels.EMPTY);
    // Closes the browser's prompt if one is open and sets wait$ back to false, so that a panel
    // opened later can start anew.
    this.webauthn.cancel();
  }

  protected onAuthenticate(username: string): void {
    this.start(username, () => this.webauthn.authenticate());
  }

  protected onRegister(): void {
    this.start(this.loginMobile.getUsername(), () => this.webauthn.registerCredential());
  }

  protected onSkipAuthFacilitation(): void {
    this.loginMobile.closeModal$.next();
  }

  private start(username: string, begin: () => void): void {
    // A call during a ceremony is ignored; let through, it would cancel the running one, as the
    // service keeps only one at a time. The username must be set before begin, which reads it
    // straight away.
    if (!this.webauthn.wait$.value) {
      this.ui.setError(TranslationItemLabels.EMPTY);
      this.webauthn.setUsername(username);
      begin();
    }
  }

  private chooseTitle(): TranslationItemLabels {
    if (!this.credentials) {
      return TranslationItemLabels.FACILITATION_MODAL_TITLE;
    }
    return this.isAndroid
      ? TranslationItemLabels.FINGERPRINT_MODAL_TITLE
      : TranslationItemLabels.TOUCH_ID_OR_FACE_ID_MODAL_TITLE;
  }

  /** Who isn't signed in by the answer needs another step, which takes the place of the dialog. */
  private logIn(response: LoginResponse): void {
    this.dialog.handleLogIn(response).subscribe({
      next: (isSignedIn) => isSignedIn && this.loginMobile.closeModal$.next(),
      error: (error: unknown) => this.showError(error),
    });
  }

  private showError(error: unknown): void {
    // Must come before the test for strings: the enum's member is itself a string and would
    // otherwise be shown as the server's own words.
    if (error === WebauthnErrors.CREDENTIALS_NOT_ALLOWED) {
      this.ui.setError(TranslationItemLabels.WEBAUTHN_CREDENTIALS_NOT_ALLOWED_ERROR);
    } else if (typeof error === 'string') {
      this.ui.setError(error, false);
    } else if (error instanceof DOMException) {
      // The browser reports a prompt that was dismissed or timed out as a DOMException, too.
      this.ui.setError(TranslationItemLabels.WEBAUTHN_SCANNING_ERROR);
    } else {
      // The empty handler keeps an error of this stream from being reported as unhandled.
      this.loginMobile.handleHttpError(error).subscribe({ error: () => undefined });
    }
  }
}
