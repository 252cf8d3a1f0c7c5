/*
 * Turns the text of a code into an action: the text is split into a type and a payload, and the
 * type picks a dialog, a lookup, a sign-in or a payment. Slow answers arrive after
 * `checkQrcodeType` has returned, so results come back through `error` and two subjects, not as a
 * return value. The scan counter ties bet, affiliate and payment answers to the code that asked
 * for them. While a machine is blocked, only a merchant's sign-in code gets past the first step.
 */
import { inject, Injectable, Injector, signal } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AffiliateWidgetService } from '@modules/affiliate-widget/affiliate-widget.service';
import { MoneyDepositService } from '@modules/cash-acceptor/money-deposit.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { QrTypes } from '@modules/shared/enums/qr-types.enum';
import type { MyBet } from '@modules/shared/models/my-bet';
import { ScannedQr } from '@modules/shared/models/scanned-qr';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { EmoneyService } from '@modules/user-manager/services/emoney.service';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { Observable, of, Subject, switchMap, take } from 'rxjs';
import { readEncryptedSignIn } from './encrypted-sign-in';
import { OpenStoredBetslipService } from './open-stored-betslip.service';
import { PaymentCodesService } from './payment-codes.service';
import { lookupError, ScanError } from './scan-error';

/** Finds out what a scanned or typed code is for, and does it. Every scanner hands its codes over here. */
@Injectable({ providedIn: 'root' })
export class QrcodeTypeRecognitionService {
  private readonly edition = inject(EnvironmentHelper);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly authorization = inject(AuthorizationService);
  private readonly myBets = inject(MyBetsService);
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly affiliate = inject(AffiliateWidgetService);
  private readonly payments = inject(PaymentCodesService);
  private readonly storedBetslips = inject(OpenStoredBetslipService);
  /**
   * Fetches `EmoneyService` only when a card code signs somebody in, so creating this service does
   * not ask for it.
   */
  private readonly injector = inject(Injector);
  /**
   * Field initialisers run from top to bottom: `edition` has to stand above this line, and this
   * line above `money`.
   */
  private readonly isMachine = this.edition.config.app === 'terminal';
  /** Only shops' machines take cash, and can be full of it. */
  private readonly money = this.isMachine ? inject(MoneyDepositService) : undefined;

  /** The bets behind codes that were scanned without opening them. */
  readonly qrBetScanned$ = new Subject<MyBet>();
  /** Says that there is another error. A new code takes the last one away without a word. */
  readonly errorChangeSubject$ = new Subject<void>();

  private readonly state = signal<ScanError | undefined>(undefined);
  /** Counts codes and closed scanners: an answer that comes after the next of them opens and closes nothing. */
  private scans = 0;

  /** What was wrong with the last code. */
  get error(): ScanError | undefined {
    return this.state();
  }
  set error(error: ScanError | undefined) {
    this.state.set(error);
  }

  getErrorChange(): Observable<void> {
    return this.errorChangeSubject$.asObservable();
  }

  /**
   * The state is set before the event, because a `Subject` calls its listeners at once and they
   * may read `error` right away.
   */
  announceError(name: string, message?: string): void {
    this.error = { name, message };
    this.errorChangeSubject$.next();
  }

  /**
   * Goes the way of an error so that listeners hear of it too; the reset in `checkQrcodeType`
   * sends no event.
   */
  clearError(): void {
    this.announceError('');
  }

  /** Its scanner has been closed: nobody waits for the last code any more. */
  forgetScan(): void {
    this.scans++;
  }

  /**
   * `opensDetails` matters for bet codes alone: false sends the bet to `qrBetScanned$` and opens
   * no details.
   */
  checkQrcodeType(text: string, opensDetails = true): void {
    if (!text) {
      this.announceError('EmptyCouponField');
      return;
    }
    this.keyboard.hideKeyboard();
    this.error = undefined;
    const { type, code } = new ScannedQr(text, this.edition.environment);
    // Outside the terminal there is no cash service: the optional call gives undefined and the
    // code is handled as usual.
    if (this.money?.checkIfTerminalBlocked()) {
      this.checkIfUnlockTerminal(type, code);
    } else {
      this.handle(type, code, opensDetails);
    }
  }

  private handle(type: QrTypes, code: string, opensDetails: boolean): void {
    switch (type) {
      case QrTypes.bet:
        return void this.handleQrBet(code, opensDetails);
      case QrTypes.paymenticon:
      case QrTypes.loginPaymenticon:
        return this.handleQrPaymenticon(code, type === QrTypes.loginPaymenticon);
      case QrTypes.loginMerchant:
        return void this.navigation.navigateToQrcodeLoginModal(code);
      case QrTypes.loginMerchantZvk:
        return void this.handleEncryptedSignIn(code);
      case QrTypes.previewBet:
        return void this.storedBetslips.handleQrPreviewBet(code);
      case QrTypes.previewTicket:
        return this.handlePreviewTicket(code);
      case QrTypes.velmoraActivateCode:
      case QrTypes.quandelLmmActivateCode:
        return this.handleAffiliateActivateCode(code);
      case QrTypes.webcash:
        return this.handlePaymentCode(code, this.payments.loginWithWebcashCode(code));
      case QrTypes.walxpay:
        return this.handlePaymentCode(code, this.payments.loginWithWalxpayCode(code));
      default:
        return this.announceError('UnknownCode');
    }
  }

  /** Anybody can draw such a code: the terminal stays blocked until the cashier has signed in with the PIN. */
  private checkIfUnlockTerminal(type: QrTypes, code: string): void {
    if (type === QrTypes.loginMerchant) {
      void this.navigation.navigateToQrcodeLoginModal(code);
    } else {
      this.announceError('WrongCode');
    }
  }

  private async handleQrBet(code: string, opensDetails: boolean): Promise<void> {
    const isAwaited = this.followScan();
    const found = await this.findBet(code);
    // Details are shown for one bet, so an outdated answer is dropped here, errors included. With
    // `opensDetails` false each answer counts: two codes scanned quickly give two outcomes, even
    // if the second answer comes first.
    if (opensDetails && !isAwaited()) {
      return;
    }
    // The `name` key alone tells the two apart: a bet that carried one would be announced as an
    // error.
    if ('name' in found) {
      this.announceError(found.name, found.message);
    } else if (opensDetails) {
      await this.modalOutlet.closeFirst(() => this.navigation.navigateToBetDetails(code, true));
    } else {
      this.qrBetScanned$.next(found);
      this.clearError();
    }
  }

  /**
   * Turns a failure into a value, so the caller needs no catch. A text that starts with 'Http
   * failure' and contains ': 404' becomes `WrongBetCouponCode`, like an answer without an id; a
   * failure that is not a string becomes the general loading text.
   */
  private async findBet(code: string): Promise<MyBet | ScanError> {
    try {
      const bet = await this.myBets.getDataByUuid(code, true);
      return bet.id ? bet : { name: 'WrongBetCouponCode' };
    } catch (failure) {
      return lookupError(failure);
    }
  }

  private handleQrPaymenticon(code: string, isSignIn: boolean): void {
    // Looks only at the routes directly below the root: while one of them is marked as this
    // dialog, another card code is ignored.
    const isOpen = this.router.routerState.root.children.some(({ snapshot }) => snapshot.data['paymenticonLoginModal']);
    if (isOpen || !code) {
      return;
    }
    if (!isSignIn) {
      void this.navigation.navigateToPaymentIconDeposit(code);
      return;
    }
    if (this.isMachine && this.edition.environment.terminal.emoneyCardLoginEnabled) {
      // Its first use ends what an earlier card has left open.
      this.injector.get(EmoneyService).setEpayCardNumber(code);
    }
    void this.navigation.navigateToPaymentIcon(code);
  }

  private async handleEncryptedSignIn(payload: string): Promise<void> {
    const data = await readEncryptedSignIn(payload, this.edition.environment.merchant.loginPayload);
    if (data) {
      // RxJS reports an error without a handler as unhandled; the empty one keeps a failed login
      // quiet here.
      this.authorization.logIn(data.login, data.password).subscribe({ error: () => undefined });
    }
  }

  private handlePreviewTicket(uuid: string): void {
    if (this.edition.environment.merchant.couponMerchantConfirmation.enabled) {
      const queryParams = this.authorization.isLoggedInAsMerchant() ? { uuid } : {};
      void this.modalOutlet.replace('preview-ticket-modal', { queryParams });
    }
  }

  private handleAffiliateActivateCode(code: string): void {
    const isAwaited = this.followScan();
    this.affiliate
      .isUserLoggedIn()
      .pipe(
        take(1),
        switchMap((isAccepted) => (isAccepted ? this.affiliate.activateAffiliate(code) : of('Unauthorized'))),
      )
      .subscribe({
        // A truthy answer is the name of the refusal, a falsy one means success. A user who is not
        // signed in gets 'Unauthorized' the same way.
        next: (refusal) => (refusal ? this.announceError(refusal) : this.closeScannerAfter(isAwaited)),
        error: () => this.announceError('WrongCode'),
      });
  }

  /**
   * The caller creates `answer$` before `isSent` is asked, so creating it must not mark the code
   * as sent, or no code would get past the check.
   */
  private handlePaymentCode(code: string, answer$: Observable<unknown>): void {
    // Who presses twice would read that the code has been used, and not that it has counted.
    if (this.payments.isSent(code)) {
      return;
    }
    const isAwaited = this.followScan();
    answer$.subscribe({
      next: () => this.closeScannerAfter(isAwaited),
      error: (message?: string) => this.announceError('wrongWebcashCode', message),
    });
  }

  /**
   * Takes a number for this scan and returns a check on it. If the first code gets 1 and a second
   * makes the count 2, the first one's check compares 1 with 2 and is false from then on.
   */
  private followScan(): () => boolean {
    const scan = ++this.scans;
    return () => scan === this.scans;
  }

  private closeScannerAfter(isAwaited: () => boolean): void {
    if (isAwaited()) {
      void this.navigation.navigateToClosedModal();
    }
  }
}
