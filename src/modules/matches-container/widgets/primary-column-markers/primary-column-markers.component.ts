/*
 * Writes one caption per column, in the given order.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PrimaryColumn } from '@modules/shared/models/primary-column';

/** The captions above the columns of odds. */
@Component({
  selector: 'primary-column-markers',
  template: `
    @for (column of primaryColumnConfig()?.columns; track $index) {
      <span class="markets-indicators__entry">{{ column }}</span>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrimaryColumnMarkersComponent {
  /**
   * Null or undefined draws nothing. Captions are tracked by index because two of them may be the
   * same, such as empty ones.
   */
  readonly primaryColumnConfig = input<Pick<PrimaryColumn, 'columns'> | null>();
}
