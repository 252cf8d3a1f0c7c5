import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PlaceBetErrorComponent } from '@modules/betslip/place-bet/place-bet-error.component';
import { BetsService } from '@modules/betslip/services/bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeCombiService } from '@modules/betslip/services/type-combi.service';
import { UserService } from '@modules/betslip/services/user.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RateFormatTransformPipe } from '@modules/rate-button/rate-format-transform.pipe';
import { combineLatest, map } from 'rxjs';

/** The closed betslip: how many picks there are, at which odds, and the way to them. */
@Component({
  selector: 'betslip-compact',
  imports: [PlaceBetErrorComponent, RateFormatTransformPipe],
  templateUrl: './betslip-compact.component.html',
  styleUrl: './betslip-compact.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipCompactComponent {
  private readonly toggle = inject(ToggleService);
  private readonly combi = inject(TypeCombiService);

  private readonly isOpen = toSignal(this.toggle.toggleChange, { initialValue: this.toggle.betslipActive });
  protected readonly isClosed = computed(() => !this.isOpen());
  protected readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
  protected readonly picks = toSignal(
    combineLatest([inject(BetsService).betsChanged, inject(UserService).multiplierChanged]).pipe(
      map(([{ bets }, multiplier]) => ({
        count: bets.length,
        rate: bets.length > 1 ? this.combi.calculateTotalOdds(bets, multiplier) : bets[0]?.selection.rate,
      })),
    ),
  );

  protected showBetslip(): void {
    this.toggle.toggle();
  }
}
