/*
 * Opens the phone's sensor as soon as the panel is created. A stored pair leads to decrypting and
 * signing in; without one, the login and password held by LoginMobileService are encrypted and
 * stored. The flag wait$ in BiometricAuthService spans the whole run and blocks the buttons
 * meanwhile. Titles, errors and the CSS class go to UiService, since the panel doesn't draw the
 * dialog around it.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, OnDestroy, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { catchError, combineLatest, EMPTY, finalize, Observable, switchMap, take, tap } from 'rxjs';
import { LoginMobileService } from '../login-mobile.service';
import { TranslationItemLabels } from '../translation-item-labels.enum';
import { TranslationsService } from '../translations.service';
import { UiService } from '../ui.service';
import { BiometricAuthService } from './biometric-auth.service';
import { BiometricDialogTexts } from './biometric-auth.tokens';
import { BiometricType } from './biometric-types.enum';

/** Signs in with the phone's sensor, or sets that up. The sensor asks by itself. */
@Component({
  selector: 'biometric-panel',
  imports: [ZvkIconComponent],
  templateUrl: './biometric-panel.component.html',
  styleUrl: '../sensor-panel.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BiometricPanelComponent implements OnDestroy {
  private readonly loginMobile = inject(LoginMobileService);
  private readonly biometric = inject(BiometricAuthService);
  private readonly translations = inject(TranslationsService);
  private readonly ui = inject(UiService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Read once, so the panel keeps its purpose even after encrypt has stored a pair.
   */
  private readonly hasCredentials = this.biometric.isActive();

  /** Unset until the phone has named its sensor. */
  protected readonly isFace = signal<boolean | undefined>(undefined);

  constructor() {
    // Stands before openSensor: a type that is already known is described at once, and a later
    // failure finds isFace set.
    this.biometric
      .getBiometricType()
      .pipe(takeUntilDestroyed())
      .subscribe((type) => this.describe(type === BiometricType.FACE_ID));
    this.openSensor();
  }

  ngOnDestroy(): void {
    // The message lives in UiService and would otherwise outlast the panel.
    this.ui.setError(TranslationItemLabels.EMPTY);
  }

  protected onTryAgain(): void {
    if (!this.biometric.wait$.value) {
      this.openSensor();
    }
  }

  protected onSkipAuthFacilitation(): void {
    if (!this.biometric.wait$.value) {
      this.loginMobile.closeModal$.next();
    }
  }

  /**
   * The class follows the sensor, but the title names it only for signing in. A face with a stored
   * pair gets FACE_ID_MODAL_TITLE; without a pair it gets FACILITATION_MODAL_TITLE and the same
   * class.
   */
  private describe(isFace: boolean): void {
    this.isFace.set(isFace);
    const title = isFace ? TranslationItemLabels.FACE_ID_MODAL_TITLE : TranslationItemLabels.FINGERPRINT_MODAL_TITLE;
    this.ui.setModalTitle(this.hasCredentials ? title : TranslationItemLabels.FACILITATION_MODAL_TITLE);
    this.ui.setModalCSSClass(`sb-modal--login-alternative sb-modal--${isFace ? 'face-id' : 'fingerprint'} `);
  }

  private openSensor(): void {
    this.biometric.wait$.next(true);
    this.ui.setError(TranslationItemLabels.EMPTY);
    this.collectTexts()
      .pipe(
        switchMap((texts) => (this.hasCredentials ? this.signIn(texts) : this.setUp(texts))),
        finalize(() => this.biometric.wait$.next(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ error: () => undefined });
  }

  private collectTexts(): Observable<BiometricDialogTexts> {
    const message$ = this.biometric
      .getBiometricType()
      .pipe(
        switchMap((type) =>
          this.translations.getTranslation(
            type === BiometricType.FACE_ID
              ? TranslationItemLabels.FACE_ID_NATIVE_MODAL_MESSAGE
              : TranslationItemLabels.FINGERPRINT_NATIVE_MODAL_MESSAGE,
          ),
        ),
      );
    // Nothing opens until all three texts are there, and the message waits for the sensor's type.
    // Without take(1) a later translation would open the sensor again.
    return combineLatest({
      title: this.translations.getTranslation(TranslationItemLabels.FINGERPRINT_NATIVE_MODAL_TITLE),
      message: message$,
      hint: this.translations.getTranslation(TranslationItemLabels.TOUCH_ID_NATIVE_MODAL_HINT),
    }).pipe(take(1));
  }

  private signIn(texts: BiometricDialogTexts): Observable<unknown> {
    return this.biometric.decrypt(texts).pipe(
      catchError(() => this.showCancelled()),
      switchMap(([login = '', password = '']) => this.loginMobile.logIn(login, password)),
      tap((isSignedIn) => isSignedIn && this.loginMobile.closeModal$.next()),
      catchError((error: unknown) => this.loginMobile.handleHttpError(error)),
    );
  }

  private setUp(texts: BiometricDialogTexts): Observable<unknown> {
    // The pair is already stored when encrypt emits, so closing the dialog loses nothing.
    return this.biometric.encrypt(this.loginMobile.getUsername(), this.loginMobile.getPassword(), texts).pipe(
      tap(() => this.loginMobile.closeModal$.next()),
      catchError(() => this.showCancelled()),
    );
  }

  /**
   * A sensor not yet named counts as a finger. EMPTY completes the run, which lowers wait$ and
   * lets the user try again.
   */
  private showCancelled(): Observable<never> {
    this.ui.setError(
      this.isFace()
        ? TranslationItemLabels.FACE_ID_SCANNER_CANCELED_ERROR
        : TranslationItemLabels.FINGERPRINT_SCANNER_CANCELED_ERROR,
    );
    return EMPTY;
  }
}
