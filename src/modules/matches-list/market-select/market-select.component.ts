import { ChangeDetectionStrategy, Component, computed, effect, input, output } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { MarketChoice } from './market-choice';
import { MarketSelectOption } from './market-select-option';

/** Names the market whose odds a list on a shop's screen shows, and the columns of its odds. */
@Component({
  selector: 'market-select',
  imports: [ZvkIconComponent],
  template: `
    @if (choice.selected(); as option) {
      <div class="sports">
        <zvk-icon class="sb-icon" name="football" /> {{ option.name }} <zvk-icon class="sb-arrow" name="chevron-down" />
      </div>
      <div class="labels">
        @for (column of columns(); track $index) {
          <span class="title">{{ column }}</span>
        }
      </div>
    }
  `,
  styles: `
    .labels {
      display: grid;
      grid-auto-columns: 1fr;
      grid-auto-flow: column;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketSelectComponent {
  /** Tells the selects of one screen apart: the choice is kept for each. */
  readonly id = input<number | string>(0);
  readonly matchesList = input<readonly Match[]>([]);
  /** What the list shows from now on; again whenever it changes. */
  readonly selected = output<MarketSelectOption>();

  protected readonly choice = new MarketChoice(this.matchesList, this.id);
  protected readonly columns = computed(() => this.choice.type()?.columns.filter(Boolean) ?? []);

  constructor() {
    effect(() => {
      const option = this.choice.selected();
      if (option) {
        this.selected.emit(option);
      }
    });
  }
}
