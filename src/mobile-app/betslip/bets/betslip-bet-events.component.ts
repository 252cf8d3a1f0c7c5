/*
 * Draws a system pick as a common row with a banker button put into it, and guards the number of
 * active picks. The component hands itself to the row as its data. Switching a pick on goes
 * through the override here, which may refuse it, while the banker button goes straight to the
 * bets service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { SelectionId } from '@modules/betslip/classes/betslip-bet';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { BetRowComponent } from './bet-row.component';
import { BetslipBetBaseComponent } from './betslip-bet-base.component';

/** A pick of the system. As a banker it is in every combination. */
@Component({
  selector: 'betslip-bet-events',
  imports: [BetRowComponent, ZvkIconComponent],
  template: `
    <bet-row [row]="this">
      <button
        banker
        type="button"
        class="bet-banker"
        aria-label="banker {{ bet().selection.name }}"
        [class.is-active]="bet().isBanker"
        [attr.aria-pressed]="bet().isBanker"
        (click)="toggleBanker(bet().selection.id)"
      >
        <zvk-icon name="banker" />
      </button>
    </bet-row>
  `,
  styles: `
    .bet-banker {
      flex: none;
      align-self: stretch;
      width: var(--kv-touch);
      min-height: var(--kv-touch);
      margin-right: calc(var(--kv-s2) * -1);
      font-size: 20px;
      color: var(--kv-ink-3);
    }

    .is-active {
      color: var(--kv-pen);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipBetEventsComponent extends BetslipBetBaseComponent {
  private readonly type = inject(TypeService);
  /**
   * Receives the refusal when the limit is reached.
   */
  private readonly errors = inject(ErrorsService);

  override toggleActive(selectionId: SelectionId): void {
    // The limit is read at each press, as it belongs to the type that is active at that moment.
    const { maxNumberOfBets } = this.type.getActiveTypeState();
    // The limit holds just for switching on. With a maximum of 8 and 8 active picks, a press on an
    // inactive one shows the error, while a press on an active one still goes through; otherwise a
    // full system could not be reduced this way.
    if (!this.bet().isActive && this.bets.getNumberOfActiveBets() >= maxNumberOfBets) {
      this.errors.showError(EError.MaximumSelectionsNumber, true);
    } else {
      super.toggleActive(selectionId);
    }
  }

  toggleBanker(selectionId: SelectionId): void {
    this.bets.toggleBanker(selectionId);
  }
}
