/*
 * Changes the password on the server, the PIN record on the device, or both in one go. The record
 * is the password encrypted with the PIN, so the two depend on each other: a new password makes
 * the old record useless, and a new PIN needs the password that will hold afterwards. onSubmit
 * runs save, which checks the PINs, prepares the new record, asks the server and only then touches
 * the device. The outcome opens the modal, and closing it after a success leads through logOut to
 * a new sign-in.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormSending } from '@modules/shared/forms/form-sending';
import { NOT_DONE, readRefusal } from '@modules/shared/forms/read-refusal';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { KeyboardService } from '@modules/shared/phone-bridge/keyboard.service';
import { BiometricAuthService } from '@modules/user-manager/login/_mobile/biometric-panel/biometric-auth.service';
import { LoginMobileService } from '@modules/user-manager/login/_mobile/login-mobile.service';
import { PinService } from '@modules/user-manager/login/_mobile/pin-panel/pin.service';
import { QUICK_SIGN_IN_PROVIDERS } from '@modules/user-manager/login/_mobile/quick-sign-in-providers';
import { WebauthnService } from '@modules/user-manager/login/_mobile/webauthn-panel/webauthn.service';
import { describePasswordFailure } from '@modules/user-manager/password-failure';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { filter, firstValueFrom, from, map } from 'rxjs';
import { createPasswordControls, PasswordFieldsComponent } from '../password-fields.component';
import { SignInAgainService } from '../sign-in-again.service';

/**
 * Faults found on the device before a request is sent. save returns them as a value, whereas
 * failed requests are thrown.
 */
enum PinNotifications {
  pinIncorrect = 'O código PIN atual não confere.',
  pinFormatError = 'O novo código PIN precisa ter quatro números.',
}

/** A new password, a new PIN for the quick sign-in, or both. The user signs in again with them. */
@Component({
  selector: 'change-password-and-pin',
  imports: [PasswordFieldsComponent, ReactiveFormsModule, ResultModalComponent],
  providers: QUICK_SIGN_IN_PROVIDERS,
  templateUrl: './change-password-and-pin.component.html',
  styleUrls: ['../settings-form.scss', './change-password-and-pin.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordAndPinComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly signInAgain = inject(SignInAgainService);
  private readonly loginMobile = inject(LoginMobileService);
  private readonly pin = inject(PinService);
  private readonly biometric = inject(BiometricAuthService);
  private readonly webauthn = inject(WebauthnService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly result = viewChild.required(ResultModalComponent);
  /**
   * Passes over the time in which no login is known yet; save takes the first filled one, as
   * encrypt needs it.
   */
  private readonly currentLogin$ = this.authorization.getUserInfoData().pipe(
    map((info) => info?.login),
    filter(isFilled),
  );
  /**
   * Set by the modal methods and read in closeEvent: true after a success, so that closing an
   * error doesn't sign the user out.
   */
  private navigateToLogout = false;
  /**
   * Whether the last keepHash stored a record. It tells closeEvent to spare that record when the
   * session ends.
   */
  private isPinNew = false;

  protected readonly sending = new FormSending();
  protected readonly form = new FormGroup({
    ...createPasswordControls(),
    current_pin: new FormControl('', { nonNullable: true }),
    new_pin: new FormControl('', { nonNullable: true }),
  });
  /**
   * Makes the form readable for computed signals. The raw value is taken because the one that
   * valueChanges emits leaves out disabled controls, and the initial value is needed because
   * nothing is emitted before the first change.
   */
  private readonly values = toSignal(this.form.valueChanges.pipe(map(() => this.form.getRawValue())), {
    initialValue: this.form.getRawValue(),
  });

  protected readonly isPinAvailable = this.pin.isAvailable();
  /** Until there is a record on the device, no PIN is asked for to set one. */
  protected readonly hideCurrentPinInput = signal(true);
  protected readonly pinFields = computed(() => [
    ...(this.hideCurrentPinInput() ? [] : [{ name: 'current_pin', label: 'Código PIN atual' }]),
    { name: 'new_pin', label: 'Novo código pin' },
  ]);
  /**
   * The old password is needed in each case. If either field for the new password has text, both
   * must have it, so "new" without its repetition is not enough even beside a complete PIN. If
   * both are empty, a new PIN is needed, with the current one unless that field is hidden.
   */
  protected readonly isFormFilled = computed(() => {
    const { old_password, new_password, new_password_repeat, current_pin, new_pin } = this.values();
    const isPinFilled = new_pin && (current_pin || this.hideCurrentPinInput());
    return (
      !!old_password && (new_password || new_password_repeat ? !!(new_password && new_password_repeat) : !!isPinFilled)
    );
  });
  protected readonly canSwitchToOtherAuthMethod = toSignal(this.loginMobile.getCanSwitchToOtherAuthMethod());
  protected readonly isBusy = computed(() => this.sending.isSending() || this.signInAgain.isRunning());

  constructor() {
    this.loginMobile.init();
    // A record on the device means that its PIN has to be known before it is replaced.
    this.hideCurrentPinInput.set(!this.pin.isActive());
    const keyboard = inject(KeyboardService);
    keyboard.automaticScrollToTopOnHiding = true;
    // Takes the setting back when the component goes, so that it doesn't stay on for other pages.
    this.destroyRef.onDestroy(() => (keyboard.automaticScrollToTopOnHiding = false));
  }

  protected onSubmit(): void {
    if (!this.isFormFilled() || this.isBusy()) {
      return;
    }
    // A PIN fault comes through next, as an ordinary value, and doesn't reset the form here. A
    // failed request comes through error and empties the fields.
    this.sending
      .send(this.form, () => from(this.save()))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (pinFault) => (pinFault ? this.modalError(pinFault) : this.modalSuccess()),
        error: (error: unknown) => {
          // Has to be read before the reset, which empties the field. With a new password the text
          // must allow for a change whose answer was lost; a mere check of the password changes
          // nothing.
          const isPasswordSent = this.form.getRawValue().new_password !== '';
          this.form.reset();
          this.modalError(
            isPasswordSent ? describePasswordFailure(error, NOT_DONE) : (readRefusal(error).error_message ?? NOT_DONE),
          );
        },
      });
  }

  protected closeEvent(): void {
    if (this.navigateToLogout) {
      this.logOut(this.isPinNew);
    }
  }

  /**
   * Ends the use of the quick sign-ins and starts a new sign-in. Without an argument the PIN
   * record goes, too; after a saved PIN closeEvent passes true, or the record just made would be
   * lost.
   */
  protected logOut(isPinKept = false): void {
    if (!isPinKept) {
      this.keepHash('');
    }
    this.biometric.cleanUpHash();
    this.webauthn.cleanUpCredentials();
    this.signInAgain.start();
  }

  /** Answers with what is wrong with the PINs: then nothing has changed. Once begun it ends, also without its page. */
  private async save(): Promise<PinNotifications | undefined> {
    const { old_password, new_password, new_password_repeat, current_pin, new_pin } = this.form.getRawValue();
    let hash = '';
    if (new_pin) {
      if (!this.authorization.validatePin(new_pin)) {
        return PinNotifications.pinFormatError;
      }
      // With a new password in the form, the old one isn't compared here, as the server checks it
      // in changePassword. Without one, it must equal the password in the record.
      if (!(await this.validateCurrentPin(current_pin, new_password ? undefined : old_password))) {
        return PinNotifications.pinIncorrect;
      }
      const login = await firstValueFrom(this.currentLogin$);
      // Encrypted before the request but stored after it: if the encryption fails, the server
      // hasn't been asked yet, and if the server refuses, the old record is still in place. The
      // record takes the password that will hold afterwards.
      hash = await this.pin.encrypt(login, new_password || old_password, new_pin);
    }
    // With a record and no new password neither branch runs: validateCurrentPin has already
    // compared the typed password with the stored one, so the server isn't asked.
    if (new_password) {
      await firstValueFrom(this.authorization.changePassword({ old_password, new_password, new_password_repeat }));
    } else if (!this.pin.isActive()) {
      // Without a record nothing on the device vouches for the typed password, and a mistyped one
      // would be locked into the new record.
      await firstValueFrom(this.authorization.checkPassword(old_password));
    }
    // Reached only when the requests have succeeded. An empty hash, from a form without a new PIN,
    // removes the record.
    this.keepHash(hash);
    return undefined;
  }

  /** The PIN opens the record on the device, and the given password is the one in it. The server judges a new one's. */
  private async validateCurrentPin(pin: string, password?: string): Promise<boolean> {
    // No record, so no current PIN to check. save then asks the server about the password instead.
    if (!this.pin.isActive()) {
      return true;
    }
    const [, storedPassword] = await this.pin.decrypt(this.pin.getCachedHash(), pin);
    // An empty password means that the PIN didn't open the record. If the record holds "older" and
    // "old" was typed, the right PIN isn't enough; with password undefined it is.
    return !!storedPassword && (password === undefined || password === storedPassword);
  }

  /** Without a new record there is none: the old one holds the old password. */
  private keepHash(hash: string): void {
    // The flag, the field for the current PIN and the record change together here: a stored record
    // makes that field appear, a removed one hides it.
    this.isPinNew = hash !== '';
    this.hideCurrentPinInput.set(!this.isPinNew);
    if (hash) {
      this.pin.cacheHash(hash);
    } else {
      this.pin.cleanUpHash();
    }
  }

  private modalSuccess(): void {
    this.form.reset();
    this.navigateToLogout = true;
    this.result().success('Os dados foram salvos com êxito.', 'salvando dados');
  }

  private modalError(text: string): void {
    this.navigateToLogout = false;
    this.result().error(text, 'erro ao salvar os dados');
  }
}
