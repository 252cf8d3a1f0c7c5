import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { OddsChangeState } from '@modules/betslip/enums/odds-change-state.enum';
import { UserService } from '@modules/betslip/services/user.service';
import { filter } from 'rxjs';

/** Whether bets of the signed-in user are placed also when the odds have changed. */
@Component({
  selector: 'betslip-mobile-inline-options',
  template: `
    @if (user.logged) {
      <div class="betslip-terms">
        <span class="betslip-terms__title">Aceitar alterações nas odds</span>
        <button
          type="button"
          role="switch"
          class="betslip-checkbox"
          aria-label="Aceitar alterações nas odds"
          [class.is-active]="isAccepted()"
          [attr.aria-checked]="isAccepted()"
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

  private readonly oddsChangeState = toSignal(this.user.oddsChange, { requireSync: true });
  private readonly lastPositiveOddsChangeState = toSignal(
    this.user.oddsChange.pipe(filter((state) => state !== OddsChangeState.None)),
    { initialValue: OddsChangeState.AcceptAny },
  );
  protected readonly isAccepted = computed(() => this.oddsChangeState() !== OddsChangeState.None);

  /** Switched on again, it accepts what it did before. */
  protected onClickOdds(): void {
    this.user.saveOddsBetslipBehavior(this.isAccepted() ? OddsChangeState.None : this.lastPositiveOddsChangeState());
  }
}
