/*
 * Keeps a list of scanned bets and pays the payable ones together. Codes are checked for their
 * type before they go to the recognition service, whose bets come back on a stream and enter the
 * list; the shown rows and sums are computed from it. A payout run works on a snapshot taken at
 * its start, collects what was paid, and reconciles the live list at the end. Paid bets are
 * published on a shared subject to which this component also listens, and that is how their lines
 * change. The run is not tied to the component's life, while the other subscriptions are.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MerchantService } from '@modules/core/api/terminal/merchant.service';
import { MyBetsPayoutService } from '@modules/my-bets/payout/my-bets-payout.service';
import { PayoutDialogComponent } from '@modules/my-bets/payout/payout-dialog.component';
import { doubtOf, PayoutInDoubt } from '@modules/my-bets/payout/payout-in-doubt';
import { QrcodeTypeRecognitionService } from '@modules/qrcode-type-recognition/qrcode-type-recognition.service';
import { ScrollMaximumDirective } from '@modules/shared/directives/scroll-maximum.directive';
import { CashoutType } from '@modules/shared/enums/cashout-type';
import { QrTypes } from '@modules/shared/enums/qr-types.enum';
import { isFilled } from '@modules/shared/helpers/value-tests';
import type { MyBet } from '@modules/shared/models/my-bet';
import { ScannedQr } from '@modules/shared/models/scanned-qr';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { VirtualKeyboardFieldDirective } from '@modules/virtual-keyboard/texts/virtual-keyboard-field.directive';
import { catchError, EMPTY, filter, from, mergeMap } from 'rxjs';
import { CodeCameraComponent } from './code-camera.component';
import { readTypedCode } from './read-typed-code';
import {
  addBetInDoubt,
  addScannedBet,
  getStatus,
  isPayable,
  keepUnpaid,
  ScannedBet,
  sortBets,
  sumUp,
} from './scanned-bets';
import { ScannerFieldDirective } from './scanner-field.directive';

/** A longer list scrolls. */
const MAX_ROWS = 8;

/** Lists the bets whose coupons a cashier scans, and pays all of them that can be paid in one run. */
@Component({
  selector: 'qrcode-scanner-multi',
  imports: [
    CodeCameraComponent,
    DateFormatPipe,
    PayoutDialogComponent,
    ScannerFieldDirective,
    ScrollMaximumDirective,
    VirtualKeyboardFieldDirective,
    ZvkIconComponent,
  ],
  templateUrl: './qrcode-scanner-multi.component.html',
  styleUrl: './qrcode-scanner-multi.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrcodeScannerMultiComponent {
  private readonly recognition = inject(QrcodeTypeRecognitionService);
  private readonly payouts = inject(MyBetsPayoutService);
  private readonly merchant = inject(MerchantService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly body = inject(DOCUMENT).body;
  private readonly destroyRef = inject(DestroyRef);
  private readonly payoutDialog = viewChild.required(PayoutDialogComponent);

  /** A run may outlast the session of its cashier, who still has to hand the money over. */
  protected readonly currency = toSignal(inject(UserQueries).currency.pipe(filter(isFilled)));
  protected readonly getStatus = getStatus;
  protected readonly doubtOf = doubtOf;

  private readonly listedBets = signal<readonly ScannedBet[]>([]);
  /** The paid bets whose money the cashier has yet to hand over. */
  protected readonly paidOutMyBets = signal<readonly MyBet[]>([]);
  protected readonly isSortedById = signal(false);
  /** The list as it stood at the beginning of the present run; unset between runs. */
  private readonly betsOfRun = signal<readonly ScannedBet[] | undefined>(undefined);
  /**
   * Follows from the snapshot alone, so setting or clearing betsOfRun is what starts or ends a run
   * for the template.
   */
  protected readonly payoutInProgress = computed(() => !!this.betsOfRun());
  protected readonly ends = signal({ maxTop: true, maxBottom: false });

  protected readonly scannedMyBets = computed(() =>
    sortBets(this.listedBets(), this.isSortedById() ? 'id' : 'scanOrder'),
  );
  protected readonly toPayoutMyBets = computed(() => this.scannedMyBets().filter(isPayable));
  /**
   * Follows the live list, unlike amountToPrepare, which holds to the snapshot during a run. Both
   * give two decimals: a sum of 12.5 becomes "12.50".
   */
  protected readonly payoutAmount = computed(() => sumUp(this.toPayoutMyBets()).toFixed(2));
  /** What the cashier has to get ready. The sum stays while the bets are paid, and others are scanned. */
  protected readonly amountToPrepare = computed(() =>
    sumUp((this.betsOfRun() ?? this.listedBets()).filter(isPayable)).toFixed(2),
  );
  protected readonly isLong = computed(() => this.listedBets().length > MAX_ROWS);

  constructor() {
    this.recognition.qrBetScanned$.pipe(takeUntilDestroyed()).subscribe((bet) => this.onScanned(bet));
    // Only the list is emptied. The snapshot and the paid bets stay, so a run under way can still
    // finish and report its sum.
    whenUserGoes(() => this.listedBets.set([]));
    // A refused payout also publishes its bet here if that was paid before. The line tells when and where.
    this.payouts.payedOutMyBetSubject$
      .pipe(takeUntilDestroyed())
      .subscribe(({ id, merchantData }) =>
        this.listedBets.update((bets) =>
          bets.map((bet) => (bet.id === id ? { ...bet, isCashoutAvailable: false, merchantData } : bet)),
        ),
      );
  }

  protected onTextFormSubmit(event: Event, field: HTMLInputElement): void {
    event.preventDefault();
    this.allowScanOnlyBetTypeCoupons(readTypedCode(field.value));
    // With the text selected, the next code typed replaces this one instead of being appended to
    // it.
    field.select();
  }

  /**
   * Codes of other types stop here with an error, so that in this screen they do not set off what
   * the recognition service would do with them.
   */
  protected allowScanOnlyBetTypeCoupons(code: string): void {
    if (new ScannedQr(code, this.environment).type === QrTypes.bet) {
      this.recognition.checkQrcodeType(code, false);
    } else {
      this.recognition.announceError('NotABetTypeCoupon');
    }
  }

  protected toggleSort(): void {
    this.isSortedById.update((isSorted) => !isSorted);
  }

  /**
   * Takes the line away but does not call back a payment: a run has already picked its bets.
   */
  protected removeCoupon({ id }: ScannedBet): void {
    this.listedBets.update((bets) => bets.filter((bet) => bet.id !== id));
  }

  protected onPayoutClick(): void {
    this.body.classList.add('modal-open-double');
    this.payoutDialog().ask();
  }

  /** Whoever closes the screen meanwhile still gets the papers and the drawer: the money has been booked. */
  protected confirmMerchantPayout(): void {
    // A second confirmation during a run would send the same bets again.
    if (this.payoutInProgress()) {
      return;
    }
    const before = this.listedBets();
    // The dialog is fetched now because the run may outlast the view, and it is needed again at
    // the end.
    const dialog = this.payoutDialog();
    this.betsOfRun.set(before);
    // The sum told at the end is taken from this list, so bets of an earlier run must be gone.
    this.paidOutMyBets.set([]);
    // The payable bets are read once, so a coupon scanned during the run waits for the next one.
    // mergeMap sends the requests without waiting for each other, and results are handled in the
    // order of the answers. With no payable bet the run completes at once.
    from(this.toPayoutMyBets())
      .pipe(
        mergeMap(({ uuid }) =>
          this.payouts.payout(uuid, CashoutType.MERCHANT).pipe(
            catchError((failure: unknown) => {
              // A payout whose outcome is unknown is marked in the list; other failures just leave
              // the bet out of the paid ones.
              if (failure instanceof PayoutInDoubt) {
                this.onDoubt(failure.bet, dialog);
              }
              // Ends this one payout quietly. If the error went further, the remaining results
              // would be lost and complete would not come, leaving payoutInProgress true. With
              // three bets and one failure, the other two are still paid and reported.
              return EMPTY;
            }),
          ),
        ),
        filter(Boolean),
      )
      .subscribe({
        next: (bet) => this.onPaid(bet),
        complete: () => this.onPayoutCompleted(before, dialog),
      });
  }

  private onScanned(bet: MyBet): void {
    this.listedBets.update((bets) => addScannedBet(bets, bet));
    // The bet is on the list by now, so the doubt is applied to its existing line. The record of
    // the sent payout is dropped first, and the doubt from then on is kept by the list.
    if (this.payouts.isUntold(bet)) {
      this.payouts.forgetSent(bet.uuid);
      this.onDoubt(bet);
    }
  }

  /** A bet in doubt counts in no sum. Its line tells the cashier what to do. */
  private onDoubt(bet: MyBet, dialog = this.payoutDialog()): void {
    // Once the screen has gone nobody sees the line, so the dialog has to tell it.
    if (this.destroyRef.destroyed) {
      dialog.tellDoubt(bet);
    }
    this.listedBets.update((bets) => addBetInDoubt(bets, bet));
  }

  private onPaid(bet: MyBet): void {
    this.payouts.printMerchantPayoutConfirmation(bet);
    // This also reaches the subscription in the constructor, which closes the bet's line to
    // another payout while the screen is open.
    this.payouts.payedOutMyBetSubject$.next(bet);
    this.paidOutMyBets.update((bets) => [...bets, bet]);
    this.merchant.pullOutCashbox();
  }

  private onPayoutCompleted(before: readonly ScannedBet[], dialog: PayoutDialogComponent): void {
    const paid = this.paidOutMyBets();
    // Clearing the snapshot lets amountToPrepare follow the live list again and allows the next
    // run.
    this.betsOfRun.set(undefined);
    // Works on the current list rather than on the snapshot, since coupons may have been added or
    // removed during the run.
    this.listedBets.update((bets) => keepUnpaid(bets, before, paid));
    // An open screen gets an answer even if nothing was paid. After it has closed, only a run that
    // paid something is worth a message.
    if (paid.length > 0 || !this.destroyRef.destroyed) {
      dialog.tellBooked(sumUp(paid).toFixed(2));
    }
  }
}
