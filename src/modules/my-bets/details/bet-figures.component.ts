/*
 * Draws ready-made figures as a description list and marks those with isMain as totals. Rows are
 * tracked by label, so a label should occur only once within a list.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { BetFigure } from './bet-figures';

/** Sums of a bet, a line each. */
@Component({
  selector: 'bet-figures',
  template: `
    <dl class="facts">
      @for (figure of figures(); track figure.label) {
        <div class="facts__entry" [class.is-total]="figure.isMain">
          <dt>{{ figure.label }}</dt>
          <dd>{{ figure.value }}</dd>
        </div>
      }
    </dl>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetFiguresComponent {
  readonly figures = input.required<readonly BetFigure[]>();
}
