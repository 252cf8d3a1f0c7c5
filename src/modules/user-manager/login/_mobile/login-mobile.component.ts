/*
 * Hosts the panels of the phone's sign-in dialog and ties them to the modal frame around them. The
 * constructor resets the shared services first, then ngOnInit takes in why the dialog was opened
 * and asks for the first panel. Panels do not close the frame themselves: they emit on a shared
 * subject, which this component turns into a close. Once closed, it goes on to the wanted page and
 * the follow-up notices, but only for a user who is logged in.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  OnDestroy,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BodyClass } from '@modules/shared/directives/body-class';
import { stripTrailingSlash } from '@modules/shared/helpers/address';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { KeyboardService } from '@modules/shared/phone-bridge/keyboard.service';
import { first, merge } from 'rxjs';
import { AuthorizationService } from '../../services/authorization.service';
import { PopupUserBlockingComponent } from '../popup-user-blocking.component';
import { SignInDialogService, SignInReason } from '../sign-in-dialog.service';
import { AuthMethod } from './auth-method.enum';
import { BiometricPanelComponent } from './biometric-panel/biometric-panel.component';
import { ChangeMethodPanelComponent } from './change-method-panel/change-method-panel.component';
import { ErrorPanelComponent } from './error-panel.component';
import { FooterPanelComponent } from './footer-panel.component';
import { FormPanelComponent } from './form-panel.component';
import { FormService } from './form.service';
import { LoginMobileService } from './login-mobile.service';
import { PinPanelComponent } from './pin-panel/pin-panel.component';
import { QUICK_SIGN_IN_PROVIDERS } from './quick-sign-in-providers';
import { TranslationItemLabels } from './translation-item-labels.enum';
import { TranslationsPanelComponent } from './translations-panel.component';
import { UiService } from './ui.service';
import { WebauthnPanelComponent } from './webauthn-panel/webauthn-panel.component';

/** The sign-in dialog of the phone editions. Its services live as long as one opening. */
@Component({
  selector: 'login-mobile',
  imports: [
    BiometricPanelComponent,
    ChangeMethodPanelComponent,
    ErrorPanelComponent,
    FooterPanelComponent,
    FormPanelComponent,
    ModalComponent,
    PinPanelComponent,
    PopupUserBlockingComponent,
    TranslationsPanelComponent,
    WebauthnPanelComponent,
  ],
  providers: [FormService, ...QUICK_SIGN_IN_PROVIDERS],
  templateUrl: './login-mobile.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@BodyClass(['modal-login'], ['tessaro'])
@BodyClass(['new-modal-login'], ['korvanocom', 'zozozozer', 'zizovoriv', 'new-korvanopl'])
export class LoginMobileComponent implements OnInit, OnDestroy {
  private readonly authorization = inject(AuthorizationService);
  private readonly dialog = inject(SignInDialogService);
  private readonly loginMobile = inject(LoginMobileService);
  private readonly ui = inject(UiService);
  private readonly keyboard = inject(KeyboardService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly frame = viewChild.required(ModalComponent);

  protected readonly methods = AuthMethod;
  /**
   * The signal needs a value at once; requireSync throws if the source does not emit on
   * subscription. currentAuthPanel$ is a BehaviorSubject and starts with the password form.
   */
  protected readonly panel = toSignal(this.loginMobile.currentAuthPanel$, { requireSync: true });
  protected readonly title = toSignal(this.ui.modalTitle$);
  protected readonly cssClass = toSignal(this.ui.modalCSSClass$, { requireSync: true });
  protected readonly isBlockingPopupShown = signal(false);
  private redirect = '';

  constructor() {
    this.ui.init();
    // Empties the kept credentials and opens the storage namespace. getCurrentAuthPanel relies on
    // the empty name: with one set, it would not choose a panel.
    this.loginMobile.init();
    // A sign-in reported by signedInElsewhere$ closes the dialog just as a panel's own request
    // does.
    merge(this.loginMobile.closeModal$, this.authorization.signedInElsewhere$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.frame().close());
    this.loginMobile.blockAccount$.pipe(takeUntilDestroyed()).subscribe(() => this.isBlockingPopupShown.set(true));
  }

  ngOnInit(): void {
    // Subscribed here and not in the constructor, because showReason may read the frame, a
    // required view query that throws before the template has been created. Outside the
    // constructor takeUntilDestroyed needs the reference passed in.
    this.dialog.reason$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((reason) => this.showReason(reason));
    this.loginMobile.getCurrentAuthPanel();
    this.keyboard.automaticScrollToTopOnHiding = true;
  }

  ngOnDestroy(): void {
    // The keyboard service is told to scroll to the top only while this dialog exists.
    this.keyboard.automaticScrollToTopOnHiding = false;
  }

  protected async onClose(): Promise<void> {
    // The order matters: the dialog is gone before the wanted page opens, and the notices wait for
    // that page. A user who closes the dialog without signing in stops after this line.
    await this.dialog.close();
    if (this.authorization.isLoggedIn.value) {
      await this.dialog.openWantedPage(this.redirect);
      this.welcome();
    }
  }

  private showReason({ isAutoLoggedOut, redirect }: SignInReason): void {
    if (isAutoLoggedOut) {
      this.ui.setError(TranslationItemLabels.AUTO_LOGGED_OUT_ERROR);
      this.frame().show();
    }
    // Both conditions can hold; then the redirection text is set last. A later reason without a
    // page leaves the remembered one in place.
    if (redirect) {
      this.ui.setError(TranslationItemLabels.REDIRECTION_ERROR);
      this.redirect = stripTrailingSlash(redirect);
    }
  }

  /** What the user has to see next; it waits for the page, since each navigation cancels the one before. */
  private welcome(): void {
    this.dialog.navigateToSelfExclusionReminder();
    // Not bound to the component's life, since the dialog is already closed here. User info that
    // is missing or has another status is passed over, and the first logged one ends the
    // subscription.
    this.authorization
      .getUserInfoData()
      .pipe(first((info) => info?.status === GetInfoStatus.logged))
      .subscribe(() => this.authorization.showAgeVerificationModal());
    this.authorization.refreshSession();
  }
}
