/*
 * Draws one list item with the icon named by the group's label. It keeps no state: its colour and
 * size follow from the classes that the parent menu sets on the host element.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** A sport in the menu of the conference view. */
@Component({
  selector: 'li[tv-current-sport-info-item]',
  imports: [ZvkIconComponent],
  template: '<zvk-icon [name]="group().label" />',
  styles: `
    :host {
      display: grid;
      place-items: center;
      height: 200px;
      color: var(--kv-ink-3);
    }
    :host(.sub-active-item) {
      color: var(--kv-ink-2);
    }
    :host(.active-item) {
      color: var(--kv-ink);
    }
    zvk-icon {
      font-size: 64px;
    }
    :host(.active-item-icon) zvk-icon {
      font-size: 88px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvCurrentSportInfoItemComponent {
  /**
   * Only the label is needed, so an object with nothing else will do. A required input throws when
   * it is read before a value is bound.
   */
  readonly group = input.required<Pick<SportsGroup, 'label'>>();
}
