/*
 * Offers a signed-in user one switch for accepting changed odds. The switch keeps no state of its
 * own: it shows what oddsChange of the user service says, and a press saves the opposite there. A
 * second signal remembers the last state other than None, so that switching on can bring it back.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { OddsChangeState } from '@modules/betslip/enums/odds-change-state.enum';
import { UserService } from '@modules/betslip/services/user.service';
import { filter } from 'rxjs';
import { BetslipSwitchDirective } from '../betslip-switch.directive';

/** Whether bets of the signed-in user are placed also when the odds have changed. */
@Component({
  selector: 'betslip-mobile-inline-options',
  imports: [BetslipSwitchDirective],
  template: `
    @if (user.logged) {
      <div class="betslip-terms">
        <span class="betslip-terms__title">Aceitar alterações nas odds</span>
        <button
          aria-label="Aceitar alterações nas odds"
          [betslipSwitch]="isAccepted()"
          (click)="onClickOdds()"
        ></button>
      </div>
    }
  `,
  styles: `
    .betslip-terms {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: var(--kv-touch);
    }
    .betslip-terms__title {
      font: var(--kv-type-small);
      color: var(--kv-ink-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipMobileInlineOptionsComponent {
  protected readonly user = inject(UserService);

  /**
   * Needs a source that emits at once on subscribing; toSignal throws otherwise.
   */
  private readonly oddsChangeState = toSignal(this.user.oddsChange, { requireSync: true });
  /**
   * After AcceptHigher and then None, it still holds AcceptHigher, which the next press saves. If
   * only None has come since the component was created, AcceptAny is used.
   */
  private readonly lastPositiveOddsChangeState = toSignal(
    this.user.oddsChange.pipe(filter((state) => state !== OddsChangeState.None)),
    { initialValue: OddsChangeState.AcceptAny },
  );
  /**
   * AcceptAny and AcceptHigher both show as switched on, so the switch alone doesn't tell them
   * apart.
   */
  protected readonly isAccepted = computed(() => this.oddsChangeState() !== OddsChangeState.None);

  /** Switched on again, it accepts what it did before. */
  protected onClickOdds(): void {
    this.user.saveOddsBetslipBehavior(this.isAccepted() ? OddsChangeState.None : this.lastPositiveOddsChangeState());
  }
}
