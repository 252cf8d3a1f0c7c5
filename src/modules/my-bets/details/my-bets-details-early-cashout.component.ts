import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatTooltip } from '@angular/material/tooltip';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CashoutButtonDirective } from '@modules/betslip-my-bets/cash-out/cashout-button.directive';
import { CashoutRefusal, EarlyCashoutService } from '@modules/betslip-my-bets/cash-out/early-cashout.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import type { MyBet } from '@modules/shared/models/my-bet';
import { ProcessingModalComponent } from '@modules/shared/preloader/processing-modal.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { finalize } from 'rxjs';
import { EarlyCashoutErrorComponent } from '../modals/early-cashout-error.component';

/** What a bet would pay now, and the way to take that. It stays without an offer, which may go before its payment is told. */
@Component({
  selector: 'my-bets-details-early-cashout',
  imports: [
    CashoutButtonDirective,
    DecimalPipe,
    EarlyCashoutErrorComponent,
    MatTooltip,
    ProcessingModalComponent,
    ZvkIconComponent,
  ],
  templateUrl: './my-bets-details-early-cashout.component.html',
  styleUrl: './my-bets-details-early-cashout.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsEarlyCashoutComponent {
  readonly myBet = input.required<MyBet>();
  /** The bet was cashed out, and is now like this. */
  readonly updateBet = output<MyBet>();
  /** The offer isn't what it was. */
  readonly refused = output();

  private readonly cashouts = inject(EarlyCashoutService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isMobile = inject(MobileGuardService).isMobile;
  protected readonly allowLowerCashoutThenStake =
    !!inject(EnvironmentHelper).environment.earlyCashout.allowLowerCashoutThenStake;
  protected readonly inactiveText =
    'O Cash-out está inativo porque o possível valor de pagamento é menor do que a aposta';
  protected readonly isProcessing = signal(false);
  protected readonly error = signal<CashoutRefusal | undefined>(undefined);

  /** Takes the offer that stands on the screen. Until the outcome is known, every further press does nothing. */
  protected earlyCashout({ earlyAmount, uuid }: MyBet): void {
    if (this.isProcessing() || !earlyAmount) {
      return;
    }
    this.isProcessing.set(true);
    this.error.set(undefined);
    this.cashouts
      .take(uuid, earlyAmount)
      .pipe(
        finalize(() => this.isProcessing.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (bet) => this.updateBet.emit(bet),
        error: (refusal: CashoutRefusal) => {
          this.error.set(refusal);
          this.refused.emit();
        },
      });
  }
}
