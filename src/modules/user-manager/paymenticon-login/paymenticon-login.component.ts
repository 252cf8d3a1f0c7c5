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
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatSnackBar, MatSnackBarRef } from '@angular/material/snack-bar';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { QrScannerCameraService } from '@modules/shared/device/qr-scanner-camera.service';
import { ExternalCommunicationAbstract } from '@modules/shared/external-communication/external-communication.abstract';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { parseAddress } from '@modules/shared/helpers/address';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { Observable, switchMap } from 'rxjs';
import { SignInDialogService } from '../login/sign-in-dialog.service';
import { LoginResponseStatus } from '../models/login-response';
import { AuthorizationService } from '../services/authorization.service';
import { EmoneyService } from '../services/emoney.service';

const REFUSAL_TIME = 8000;
const BONUS_HINT =
  'Para utilizar o bônus de depósito, faça o login em sua conta e selecione a aba "Pagamentos". ' +
  'Então clique no botão de depósito do PLIX.';
const INACTIVE_ACCOUNT =
  'Sua conta está inativa. Por favor, consulte nosso suporte. ' +
  'Seu depósito foi anulado e seus fundos foram transferidos de volta à sua carteira paymenticon.';

/** A page of the payment provider. */
export interface PaymentIconData {
  readonly iframe_src: string;
}

/**
 * Signs in with the payment provider, whose own page in a frame tells by window messages how it ended. Whether somebody
 * is signed in by that, the operator says.
 */
@Component({
  selector: 'paymenticon-login',
  imports: [ModalComponent, ResultModalComponent, SafeUrlPipe],
  providers: [SignInDialogService],
  templateUrl: './paymenticon-login.component.html',
  styleUrl: './paymenticon-login.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymenticonLoginComponent extends ExternalCommunicationAbstract implements OnInit, OnDestroy {
  protected readonly authorization = inject(AuthorizationService);
  protected readonly navigation = inject(NavigationService);
  private readonly snackBar = inject(MatSnackBar);
  private readonly camera = inject(QrScannerCameraService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = viewChild.required(ModalComponent);
  private readonly errorModal = viewChild.required(ResultModalComponent);
  private hint?: MatSnackBarRef<unknown>;
  /** The provider has changed something that the app shows of the user. */
  private hasNews = false;

  protected readonly emoney = inject(EmoneyService);
  /** At some terminals users sign in with the provider's card, and its pages come from elsewhere. */
  protected readonly isCardMode: boolean;
  protected override acceptedOrigin: string;
  protected readonly paymentIconData = signal<PaymentIconData | undefined>(undefined);
  /** From the code that the user has scanned. */
  protected payCode?: string;
  /** Whether the provider's page signs in; otherwise it changes the balance alone. */
  protected tryToLogInAfterSuccess = true;

  constructor() {
    super();
    const { config, environment } = inject(EnvironmentHelper);
    const { eMoneyApi, paymentIconApi } = environment.gatewaysUrl;
    this.isCardMode = config.app === 'terminal' && environment.terminal.emoneyCardLoginEnabled;
    this.acceptedOrigin = originOf(this.isCardMode ? eMoneyApi : paymentIconApi);
    // Left without a sign-in, it forgets a bet that waits for one. A dialog for signed-in users doesn't provide it.
    inject(SignInDialogService, { optional: true });
  }

  ngOnInit(): void {
    this.takePayCode();
    this.hint = this.snackBar.open(BONUS_HINT, undefined, { panelClass: 'is-in-dialog' });
    const data$ = this.authorization.getPaymenticonPaymentData(this.payCode);
    this.showPage(
      data$.pipe(
        switchMap(async (data) => {
          await this.openCamera();
          return data;
        }),
      ),
    );
  }

  ngOnDestroy(): void {
    this.removeListener();
    this.hint?.dismiss();
  }

  /** The whole message of the provider's page goes to the operator: `{"event": "user_left_session", …}`. */
  override parseRecivedMessage(text: unknown): { action?: unknown; data?: unknown } {
    const message = super.parseRecivedMessage(text) as { readonly event?: unknown };
    return typeof message.event === 'string' ? { action: this.toTitleCase(message.event), data: message } : {};
  }

  toTitleCase(event: string): string {
    return event
      .split(/[_ ]/)
      .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
      .join('');
  }

  /** The provider's page runs this and the next two by messages. */
  externalSessionSucceeded(message: object): void {
    if (this.isOtherCard()) {
      // Nobody else may go on with it. The dialog doesn't wait for that.
      this.emoney.emoneyLogoutVoidSession().subscribe({ error: () => undefined });
      this.closeModal();
    } else {
      this.externalUserRedirected(message);
    }
  }

  externalUserLeftSession(message: object): void {
    if (this.isOtherCard()) {
      this.closeModal();
    } else {
      this.externalUserRedirected(message);
    }
  }

  externalUserRedirected(message: object): void {
    if (this.tryToLogInAfterSuccess) {
      this.handlePaymenticonLogin(message);
    } else {
      this.authorization.intervalBalanceRequest();
      this.closeModal();
    }
  }

  closeModal(): void {
    this.removeListener();
    this.hint?.dismiss();
    void this.modal().close(true);
  }

  protected takePayCode(): void {
    const code = this.navigation.getNavigationData();
    this.payCode = typeof code === 'string' ? code : undefined;
  }

  /** Closes the dialog when the request fails, with the server's words if it has some. */
  protected showPage(data$: Observable<PaymentIconData | undefined>): void {
    data$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe({
      next: (data) => this.paymentIconData.set(data),
      error: (error: unknown) => {
        this.closeModal();
        const { error_message: text } = readRefusal(error);
        if (text) {
          this.snackBar.open(text, undefined, { duration: REFUSAL_TIME });
        }
      },
    });
  }

  /** What has changed is asked for when the dialog has gone: the next one opens only then. */
  protected async onClose(): Promise<void> {
    await this.navigation.navigateToClosedModal();
    if (this.hasNews) {
      this.authorization.refreshSession();
    }
  }

  /** The code that was scanned is not that of the card which is signed in. */
  private isOtherCard(): boolean {
    const card = this.emoney.getEpayCardNumber();
    return this.isCardMode && !(card && card === this.payCode);
  }

  private handlePaymenticonLogin(message: object): void {
    // The operator may have signed the user in even when the dialog is left before the answer.
    this.hasNews = true;
    const answer$: Observable<{ readonly status: GetInfoStatus }> = this.isCardMode
      ? this.emoney.activateEmoneyCard(message)
      : this.authorization.paymenticonLogIn(message);
    answer$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: ({ status }) => this.handleLogIn(status), error: () => this.closeModal() });
  }

  private handleLogIn(status: GetInfoStatus): void {
    if (status === GetInfoStatus.inactive) {
      this.removeListener();
      this.hint?.dismiss();
      this.errorModal().error(INACTIVE_ACCOUNT, 'Erro: Plix');
      return;
    }
    if (status === GetInfoStatus.logged) {
      this.authorization.handleLogIn({ status: LoginResponseStatus.SUCCESS });
      this.authorization.intervalBalanceRequest();
    }
    this.closeModal();
  }

  /** In the phone app the provider's page can use the camera only when the app has been allowed to. */
  private async openCamera(): Promise<void> {
    if (!MobileGuardService.isMobileApp()) {
      return;
    }
    try {
      await this.camera.askForCamera();
      const stream = await this.camera.getStream({ video: true });
      stream.getTracks().forEach((track) => track.stop());
    } catch {
      // The page has other ways than the camera.
    }
  }
}

/** Empty, as no page's origin is, where the edition has no provider. */
function originOf(address: string): string {
  return parseAddress(address)?.origin ?? '';
}
