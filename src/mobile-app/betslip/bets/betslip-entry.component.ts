/*
 * Frames the projected picks of one group, and while they are in conflict adds a notice above them
 * and a coloured edge. It decides nothing itself: the list passes the conflict in.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BetNoticeComponent } from '@modules/betslip/bets/bet-notice.component';

/** The picks of one match, torn off from those of the next. */
@Component({
  selector: 'betslip-entry',
  imports: [BetNoticeComponent],
  template: `
    @if (isConflict()) {
      <bet-notice>
        Você pode apostar nesses mercados apenas como apostas únicas separadas, pois essas combinações não são
        permitidas. Se deseja fazer uma aposta Combo ou Sistema, por favor, remova uma das seleções em destaque.
      </bet-notice>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      border-bottom: 1px dashed var(--kv-edge);
    }

    :host(.is-conflict) {
      box-shadow: inset 3px 0 var(--kv-note);
    }
  `,
  host: { class: 'betslip-entry', '[class.is-conflict]': 'isConflict()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipEntryComponent {
  /**
   * Being a signal input, a change of it refreshes the notice and the host class despite OnPush.
   * Left out, it means no conflict.
   */
  readonly isConflict = input(false);
}
