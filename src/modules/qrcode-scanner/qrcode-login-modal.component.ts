import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MoneyDepositService } from '@modules/cash-acceptor/money-deposit.service';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { emptyMerchantLoginData, isPin, WRONG_PIN_LENGTH } from '@modules/shared/models/merchant-login-data';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { KeyboardType } from '@modules/virtual-keyboard/keyboard-type.enum';
import { TextKeyboardComponent } from '@modules/virtual-keyboard/texts/text-keyboard.component';
import { VirtualKeyboardFieldDirective } from '@modules/virtual-keyboard/texts/virtual-keyboard-field.directive';
import { catchError, finalize, map, Observable, of, retry, switchMap, tap } from 'rxjs';
import { QrcodeLoginValueDecodingService } from './qrcode-login-value-decoding.service';

/** In milliseconds, after a sign-out that has come to nothing. */
const SIGN_OUT_PAUSE = 1000;
const WRONG_PIN = 'Código PIN incorreto ou código Qr incorreto. Por favor, tente novamente';
const NO_ANSWER = 'Não houve resposta. Por favor, tente novamente.';

/**
 * Signs a cashier in by the printed code and its PIN. At a blocked kiosk that only frees it: the cashier is signed out again,
 * and without the right PIN it stays blocked.
 */
@Component({
  selector: 'qrcode-login-modal',
  imports: [ModalComponent, TextKeyboardComponent, VirtualKeyboardFieldDirective],
  templateUrl: './qrcode-login-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrcodeLoginModalComponent {
  private readonly navigation = inject(NavigationService);
  private readonly authorization = inject(AuthorizationService);
  private readonly decoding = inject(QrcodeLoginValueDecodingService);
  private readonly money =
    inject(EnvironmentHelper).config.app === 'terminal' ? inject(MoneyDepositService) : undefined;
  private readonly destroyRef = inject(DestroyRef);
  private readonly frame = viewChild.required(ModalComponent);
  /** Given once: without another scan the dialog signs nobody in. */
  private readonly qrCodeValue = readText(this.navigation.getNavigationData());

  protected readonly KeyboardType = KeyboardType;
  protected readonly error = signal('');
  protected readonly isSending = signal(false);

  protected logInMerchant(event: Event, pin: string): void {
    event.preventDefault();
    if (this.isSending()) {
      return;
    }
    this.error.set(isPin(pin) ? '' : WRONG_PIN_LENGTH);
    if (this.error()) {
      return;
    }
    const data = this.decoding.getDecodedMerchantData(this.qrCodeValue, pin);
    if (data === emptyMerchantLoginData) {
      this.error.set(WRONG_PIN);
      return;
    }
    this.isSending.set(true);
    this.authorization
      .logIn(data.login, data.password)
      .pipe(
        switchMap((isSignedIn) => (isSignedIn && this.isBlocked() ? this.freeTerminal() : of(isSignedIn))),
        finalize(() => this.isSending.set(false)),
      )
      .subscribe({
        next: (isDone) => {
          if (!isDone) {
            this.error.set(WRONG_PIN);
          } else if (!this.destroyRef.destroyed) {
            void this.frame().close();
          }
        },
        error: (error: unknown) => this.error.set(isRefusal(error) ? WRONG_PIN : NO_ANSWER),
      });
  }

  /**
   * Customers have accounts, too, and can draw such a code for their own. And whoever it was, the customers must not get
   * the session: the kiosk stays blocked until the operator has ended it.
   */
  private freeTerminal(): Observable<boolean> {
    return this.authorization.getInfo(true).pipe(
      map(({ user_type: type }) => type === UserType.merchant),
      catchError(() => of(false)),
      switchMap((isCashier) =>
        this.authorization.logOut().pipe(
          retry({ delay: SIGN_OUT_PAUSE }),
          map(() => isCashier),
        ),
      ),
      tap((isCashier) => isCashier && this.money?.unblockTerminal()),
    );
  }

  private isBlocked(): boolean {
    return !!this.money?.checkIfTerminalBlocked();
  }
}

function readText(data: unknown): string {
  return typeof data === 'string' ? data : '';
}
