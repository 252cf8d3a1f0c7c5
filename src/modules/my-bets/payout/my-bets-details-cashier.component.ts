/*
 * Decides from the bet, the terminal's settings and the environment which buttons are rendered.
 * Both payout buttons report their beginning and end into one signal, which locks them and keeps
 * them on the page. A payout published by `MyBetsPayoutService` for this bet is only passed on to
 * the parent; the paid state comes back through the `payedOutMyBet` input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { CashoutType } from '@modules/shared/enums/cashout-type';
import type { MyBet } from '@modules/shared/models/my-bet';
import { filter } from 'rxjs';
import { MyBetsDetailsPayoutBtnComponent } from './my-bets-details-payout-btn.component';
import { MyBetsDetailsPrintPayoutConfirmationBtnComponent } from './my-bets-details-print-payout-confirmation-btn.component';
import { MyBetsDetailsReprintCouponBtnComponent } from './my-bets-details-reprint-coupon-btn.component';
import { MyBetsPayoutService } from './my-bets-payout.service';

/** What a cashier can do with a bet on its page. */
@Component({
  selector: 'my-bets-details-cashier',
  imports: [
    MyBetsDetailsPayoutBtnComponent,
    MyBetsDetailsPrintPayoutConfirmationBtnComponent,
    MyBetsDetailsReprintCouponBtnComponent,
  ],
  template: `
    @let bet = myBet();
    @if (canShowPayout()) {
      @if (canShowPayoutButton()) {
        <div
          my-bets-details-payout-btn
          [myBet]="bet"
          [cashoutType]="CashoutType.MERCHANT"
          [isLocked]="isLocked()"
          (payoutInProgressEvent)="isPayoutInProgress.set($event)"
        >
          Pagamento
        </div>
      }
      @if (canShowPaymenticonPayoutButton()) {
        <div
          my-bets-details-payout-btn
          [myBet]="bet"
          [cashoutType]="CashoutType.PAYMENTICON"
          [isLocked]="isLocked()"
          (payoutInProgressEvent)="isPayoutInProgress.set($event)"
        >
          Imprimir voucher
        </div>
      }
    }
    @if (canShowPrintPayoutConfirmationButton()) {
      <div my-bets-details-print-payout-confirmation-btn [myBet]="bet">Imprimir a confirmação do pagamento</div>
    }
    @if (canShowReprintCouponButton()) {
      <div my-bets-details-reprint-coupon-btn [myBet]="bet"></div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kv-s2);
      padding: var(--kv-s3) var(--kv-gutter);
      background: var(--kv-paper);
    }

    :host:not(:has(div)) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsCashierComponent {
  readonly myBet = input.required<MyBet>();
  /** As it was paid out on this page, or is known to have been paid meanwhile. */
  readonly payedOutMyBet = input<MyBet>();
  /** The customer's coupon was scanned. */
  readonly redirectedFromScanner = input(false);
  readonly payedOut = output<MyBet>();

  protected readonly CashoutType = CashoutType;
  private readonly payouts = inject(MyBetsPayoutService);
  /**
   * Empty until the settings have arrived, and when the terminal names no types: no payout button
   * is shown then.
   */
  private readonly settingsCashoutTypes = signal<readonly string[]>([]);
  private readonly requestPayoutConfirmation = inject(EnvironmentHelper).environment.merchant.requestPayoutConfirmation;

  /** The dialog with the money that the customer gets outlives the payout itself. */
  protected readonly isPayoutInProgress = signal(false);
  /**
   * Goes to both payout buttons, so the cash button ignores presses while a voucher is being made,
   * and the other way round.
   */
  protected readonly isLocked = computed(() => this.isPayoutInProgress() || !!this.payedOutMyBet());

  /**
   * The payout button holds the dialog, so it has to stay rendered while that is open: once
   * `payedOutMyBet` is set the last condition fails, and only the progress keeps the button until
   * the dialog is closed. An untold payout needs the button too, since the button itself opens the
   * dialog about the doubt.
   */
  protected readonly canShowPayout = computed(
    () =>
      this.isPayoutInProgress() ||
      this.payouts.isUntold(this.myBet()) ||
      (!!this.myBet().isCashoutAvailable && !this.payedOutMyBet()),
  );
  /**
   * Either permission leads to the same payout in cash, but `MERCHANT` alone is not enough without
   * the scanned coupon: with only that type set, the button is missing on a page opened from the
   * list and present after a scan.
   */
  protected readonly canShowPayoutButton = computed(
    () =>
      this.allows(CashoutType.CURRENT_SESSION) || (this.allows(CashoutType.MERCHANT) && this.redirectedFromScanner()),
  );
  protected readonly canShowPaymenticonPayoutButton = computed(() => this.allows(CashoutType.MERCHANT_PAYMENTICON));
  /**
   * The bet as paid goes first, so the button can appear right after a payout, while `myBet` may
   * still lack its `payoutInfo`.
   */
  protected readonly canShowPrintPayoutConfirmationButton = computed(
    () => !!this.requestPayoutConfirmation && !!(this.payedOutMyBet() ?? this.myBet()).merchantData?.payoutInfo,
  );
  /**
   * A bet labelled `won` or `return` passes only while its cashout is available; with any other
   * label the cashout does not matter.
   */
  protected readonly canShowReprintCouponButton = computed(() => {
    const { isCashoutAvailable, status, bets } = this.myBet();
    const isOpenOrPayable = isCashoutAvailable || !['won', 'return'].includes(status.label);
    // A voucher has no picks, and no coupon like a bet's.
    return !this.payedOutMyBet() && isOpenOrPayable && bets.length > 0;
  });

  constructor() {
    void inject(SettingsService)
      .getSettings()
      .then(({ terminal }) => this.settingsCashoutTypes.set(terminal?.cashoutTypes ?? []));
    // The subject serves the whole app, hence the comparison of ids. It also brings bets that were
    // found paid after a failed attempt. The service outlives the page, so the subscription has to
    // end with the component.
    this.payouts.payedOutMyBetSubject$
      .pipe(
        filter(({ id }) => id === this.myBet().id),
        takeUntilDestroyed(),
      )
      .subscribe((bet) => this.payedOut.emit(bet));
  }

  private allows(type: CashoutType): boolean {
    return this.settingsCashoutTypes().includes(type);
  }
}
