import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject, catchError, combineLatest, map, Observable, of, startWith, Subject, throwError } from 'rxjs';
import { SignInDialogService } from '../sign-in-dialog.service';
import { isBlockingWarning, refusalText } from '../sign-in-error';
import { AuthMethod } from './auth-method.enum';
import { BiometricAuthService } from './biometric-panel/biometric-auth.service';
import { PinService } from './pin-panel/pin.service';
import { TranslationItemLabels } from './translation-item-labels.enum';
import { UiService } from './ui.service';
import { WebauthnService } from './webauthn-panel/webauthn.service';

const { LOGIN_MOBILE2 } = LocalStorageNamespace;
/** Marks, with the text "true", that a user of the PIN has been offered something quicker. */
const QUICKER_METHOD_OFFERED = 'change-auth-facilitation-once';

/** What the panels of the phone's sign-in dialog ask of the dialog, and which of them stands in it. */
@Injectable()
export class LoginMobileService {
  private readonly dialog = inject(SignInDialogService);
  private readonly ui = inject(UiService);
  private readonly pin = inject(PinService);
  private readonly biometric = inject(BiometricAuthService);
  private readonly webauthn = inject(WebauthnService);
  private readonly deviceStorage = inject(LocalStorageService);
  private readonly destroyRef = inject(DestroyRef);

  readonly currentAuthPanel$ = new BehaviorSubject(AuthMethod.FORM);
  readonly closeModal$ = new Subject<void>();
  /** The server warns that the next wrong password may block the account. */
  readonly blockAccount$ = new Subject<void>();

  /** Of the last sign-in while the dialog is open: a quicker way is set up with them. */
  private username = '';
  private password = '';
  private isBiometricAvailable = false;
  private isWebauthnAvailable = false;

  init(): void {
    this.setCredentials('', '');
    this.deviceStorage.initialize(LOGIN_MOBILE2);
    this.pin.deleteReadableHash();
  }

  logIn(login: string, password: string): Observable<boolean> {
    return this.dialog.logIn(login, password);
  }

  /** Shows the quickest way that the user has set up on this device, once the device has told what it can do. */
  getCurrentAuthPanel(): void {
    this.followAvailability()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([isBiometricAvailable, isWebauthnAvailable]) => {
        this.isBiometricAvailable = isBiometricAvailable;
        this.isWebauthnAvailable = isWebauthnAvailable;
        // Who has signed in meanwhile is being offered a quick way already.
        if (!this.username) {
          this.setCurrentAuthPanel(this.chooseFirstPanel());
        }
      });
  }

  /** Whether a quick way could still be set up: false until the device has told what it can do. */
  getCanSwitchToOtherAuthMethod(): Observable<boolean> {
    return this.followAvailability().pipe(
      map(
        ([isBiometricAvailable, isWebauthnAvailable]) =>
          (this.pin.isAvailable() && !this.pin.isActive()) ||
          (isBiometricAvailable && !this.biometric.isActive()) ||
          (isWebauthnAvailable && !this.webauthn.isActive()),
      ),
      startWith(false),
    );
  }

  setCurrentAuthPanel(panel: AuthMethod): void {
    this.currentAuthPanel$.next(panel);
  }

  getUsername(): string {
    return this.username;
  }

  getPassword(): string {
    return this.password;
  }

  setCredentials(username: string, password: string): void {
    this.username = username;
    this.password = password;
  }

  getPINAuthAvailable(): boolean {
    return this.pin.isAvailable();
  }

  getBiometricAuthAvailable(): boolean {
    return this.isBiometricAvailable;
  }

  getWebauthnAvailable(): boolean {
    return this.isWebauthnAvailable;
  }

  /** After a sign-in with the given method: whether the dialog stays open, to offer a quicker one. */
  changeAuthMethod(method: AuthMethod): boolean {
    if (method === AuthMethod.FORM) {
      return this.offerQuickMethod();
    }
    return method !== AuthMethod.PIN || this.offerQuickerMethodOnce();
  }

  /** After a right password: whatever was set up may belong to somebody else, or to an old password. */
  forgetQuickMethods(): void {
    this.pin.cleanUpHash();
    this.biometric.cleanUpHash();
    this.webauthn.cleanUpCredentials();
  }

  /** A sign-in with a PIN leads to the offer no more. */
  rememberOffer(): void {
    this.deviceStorage.setValue(LOGIN_MOBILE2, QUICKER_METHOD_OFFERED, 'true');
  }

  /** Shows why the sign-in has failed, and hands the failure on. */
  handleHttpError(error: unknown): Observable<never> {
    const text = refusalText(error);
    if (isBlockingWarning(error)) {
      this.ui.setError(TranslationItemLabels.EMPTY);
      this.blockAccount$.next();
    } else if (text) {
      this.ui.setError(text, false);
    } else {
      this.ui.setError(TranslationItemLabels.COMMON_ERROR);
    }
    return throwError(() => error);
  }

  private followAvailability(): Observable<[isBiometricAvailable: boolean, isWebauthnAvailable: boolean]> {
    return combineLatest([
      this.biometric.isAvailable().pipe(catchError(() => of(false))),
      this.webauthn.isAvailable().pipe(catchError(() => of(false))),
    ]);
  }

  private chooseFirstPanel(): AuthMethod {
    if (this.isBiometricAvailable && this.biometric.isActive()) {
      return AuthMethod.BIOMETRIC;
    }
    if (this.isWebauthnAvailable && this.webauthn.isActive()) {
      return AuthMethod.WEBAUTHN;
    }
    return this.pin.isAvailable() && this.pin.isActive() ? AuthMethod.PIN : AuthMethod.FORM;
  }

  private offerQuickMethod(): boolean {
    this.forgetQuickMethods();
    if (this.isBiometricAvailable || this.isWebauthnAvailable) {
      this.setCurrentAuthPanel(AuthMethod.CHANGE_AUTH_METHOD);
      return true;
    }
    if (this.pin.isAvailable()) {
      this.setCurrentAuthPanel(AuthMethod.PIN);
      return true;
    }
    return false;
  }

  private offerQuickerMethodOnce(): boolean {
    const isOffered = this.deviceStorage.getValue(LOGIN_MOBILE2, QUICKER_METHOD_OFFERED) === 'true';
    const isDue = !isOffered && (this.isBiometricAvailable || this.isWebauthnAvailable);
    if (isDue) {
      this.setCurrentAuthPanel(AuthMethod.CHANGE_AUTH_METHOD);
    }
    return isDue;
  }
}
