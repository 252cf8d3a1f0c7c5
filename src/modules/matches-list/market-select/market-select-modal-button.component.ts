/*
 * Draws the heading of a list from a MarketChoice that the parent makes and hands in; it holds no
 * choice of its own. The button shows the selected market and a click calls openModal, while the
 * captions beside it follow the type of the same choice, so both change together.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { PrimaryColumnMarkersComponent } from '@modules/matches-container/widgets/primary-column-markers/primary-column-markers.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { MarketChoice } from './market-choice';

/** Stands above the rows of a list: the market whose odds they show, and the captions of these. A tap offers others. */
@Component({
  selector: 'market-select-modal-button',
  imports: [PrimaryColumnMarkersComponent, ZvkIconComponent],
  template: `
    <button
      type="button"
      class="market-chooser markets-select__title"
      aria-haspopup="dialog"
      [class.has-one-option]="choice().options().length === 1"
      [disabled]="!hasChoice()"
      (click)="choice().openModal()"
    >
      {{ choice().selected()?.name }}
      @if (hasChoice()) {
        <zvk-icon class="sb-icon black sb-icon-chevron-down" name="chevron-down" />
      }
    </button>
    <primary-column-markers [primaryColumnConfig]="choice().type()" />
  `,
  host: { class: 'market-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketSelectModalButtonComponent {
  readonly choice = input.required<MarketChoice>();

  /**
   * With one option or none the button is disabled and has no arrow.
   */
  protected readonly hasChoice = computed(() => this.choice().options().length > 1);
}
