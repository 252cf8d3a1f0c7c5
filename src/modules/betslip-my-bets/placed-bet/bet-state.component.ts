/*
 * Turns a status into one round icon whose look depends on the label alone. Labels in the list of
 * good ends fill the ring and add a tick, 'lost' fills it and adds a cross, and any other label
 * leaves the bare ring. The spoken name comes from the status too, so the icon needs no text
 * beside it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { MyBetStatus } from '@modules/shared/models/my-bet';

/**
 * Labels are compared whole: 'half won' and 'return' are not in the list, so such a pick keeps the
 * empty ring.
 */
const GOOD_ENDS: readonly MyBetStatus[] = ['won', 'paid', 'early cashout'];

/** How a pick stands: an empty ring, a tick, a cross. */
@Component({
  selector: 'bet-state',
  template: `
    <span
      class="sb-icon-state"
      role="img"
      [class.sb-icon-state-success]="isSuccess()"
      [class.sb-icon-state-failure]="status().label === 'lost'"
      [attr.aria-label]="status().name ?? status().label"
    ></span>
  `,
  styles: `
    :host,
    .sb-icon-state {
      flex: none;
      width: 18px;
      height: 18px;
    }

    .sb-icon-state {
      position: relative;
      display: block;
      border: 1.5px solid var(--kv-edge);
      border-radius: 50%;
    }

    .sb-icon-state-success {
      border-color: var(--kv-up);
      background: var(--kv-up);
    }

    .sb-icon-state-failure {
      border-color: var(--kv-down);
      background: var(--kv-down);
    }

    :is(.sb-icon-state-success, .sb-icon-state-failure)::after {
      position: absolute;
      inset: 2.5px;
      background: var(--kv-paper);
      content: '';
      clip-path: var(--kv-shape-tick);
    }

    .sb-icon-state-failure::after {
      clip-path: var(--kv-shape-cross);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetStateComponent {
  /**
   * Without a name the raw label becomes the aria-label.
   */
  readonly status = input.required<{ readonly label: MyBetStatus; readonly name?: string }>();

  protected readonly isSuccess = computed(() => GOOD_ENDS.includes(this.status().label));
}
