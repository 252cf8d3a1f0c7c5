/*
 * Turns a login, a password and a PIN into a coded text and queues it for printing as a coupon.
 * The PIN is checked first: a bad one sets the error signal and ends there, while a good one leads
 * through the encryption service to the coupon queue and closes the dialog.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { CouponService } from '@modules/coupon/coupon.service';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { isPin, WRONG_PIN_LENGTH } from '@modules/shared/models/merchant-login-data';
import { KeyboardType } from '@modules/virtual-keyboard/keyboard-type.enum';
import { TextKeyboardComponent } from '@modules/virtual-keyboard/texts/text-keyboard.component';
import { VirtualKeyboardFieldDirective } from '@modules/virtual-keyboard/texts/virtual-keyboard-field.directive';
import { QrLoginValueEncryptionService } from './qr-login-value-encryption.service';

/** Prints a code with which a cashier signs in without typing more than a PIN. */
@Component({
  selector: 'qr-login-generator',
  imports: [ModalComponent, TextKeyboardComponent, VirtualKeyboardFieldDirective],
  templateUrl: './qr-login-generator.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrLoginGeneratorComponent {
  private readonly encryption = inject(QrLoginValueEncryptionService);
  private readonly coupons = inject(CouponService);
  private readonly frame = viewChild.required(ModalComponent);

  /**
   * A template sees just the members of its class, so the enum has to be one.
   */
  protected readonly KeyboardType = KeyboardType;
  protected readonly wrongLength = WRONG_PIN_LENGTH;
  protected readonly hasPinError = signal(false);

  protected generateLoginQr(event: Event, login: string, password: string, pin: string): void {
    event.preventDefault();
    // Set on each attempt, so a corrected PIN also clears the earlier error.
    this.hasPinError.set(!isPin(pin));
    if (!this.hasPinError()) {
      // The result is "merchant:" followed by the encoded login and password, which are joined by
      // a space.
      const qrCodeValue = this.encryption.createLoginQrValue(login, password, pin);
      void this.coupons.addCouponDataToQueue({ type: CouponType.MERCHANT_LOGIN, qrCodeValue });
      // Closes without waiting for the queue, so the dialog doesn't stay open while the coupon
      // prints.
      void this.frame().close();
    }
  }
}
