/*
 * Shows the status text of a bet in a coloured box, with a cashout icon when the bonus info
 * reports an early cashout, and a share button. The component shares nothing itself: a click is
 * only emitted, and the parent decides what follows.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { MyBet } from '@modules/shared/models/my-bet';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/**
 * The labels that become a class, such as `is-won`. Any other one, 'half won' for instance, adds
 * no class, so the box keeps its base look.
 */
const COLOURED = ['open', 'won', 'lost', 'return'];

/** How a placed bet stands, and the way to share it. */
@Component({
  selector: 'bet-status',
  imports: [ZvkIconComponent],
  template: `
    <div class="sb-bet-status {{ statusClass() }}">
      <p class="sb-bet-status__main">
        <span class="sb-bet-status__title">status</span>
        <b class="sb-bet-status__value">
          {{ bet().status.name ?? bet().status.label }}
          @if (bet().bonusInfo?.earlyCashout) {
            <zvk-icon name="cashout" role="img" title="Cashout Antecipado" aria-label="Cashout Antecipado" />
          }
        </b>
      </p>
      @if (isShareable()) {
        <button type="button" class="sb-bet-status__share" aria-label="compartilhar" (click)="share.emit()">
          <zvk-icon name="share" />
        </button>
      }
    </div>
  `,
  styleUrls: ['./placed-bet.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetStatusComponent {
  readonly bet = input.required<MyBet>();
  readonly isShareable = input(true);
  /**
   * Can fire only while `isShareable` is true, since the button isn't rendered otherwise.
   */
  readonly share = output();

  protected readonly statusClass = computed(() => {
    const { label } = this.bet().status;
    return COLOURED.includes(label) ? `is-${label}` : '';
  });
}
