import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Matches } from '../../selectors/match-groups';
import { MatchesDataSelectors } from '../../selectors/matches-data-selectors';
import { MarketChooserComponent } from '../market-chooser/market-chooser.component';
import { PrimaryColumnMarkersComponent } from '../primary-column-markers/primary-column-markers.component';

/** Stands above the rows of a list: the market whose odds they show, and the captions of these. */
@Component({
  selector: 'market-bar',
  imports: [MarketChooserComponent, PrimaryColumnMarkersComponent],
  template: `
    <market-chooser
      [matches]="matches()"
      [setPrimaryColum]="wishes()[key()]"
      (setPrimaryColumChange)="keepWish($event)"
      (primaryColumn)="primaryColumnChange($event)"
    />
    <primary-column-markers [primaryColumnConfig]="column()" />
  `,
  host: { class: 'market-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketBarComponent {
  readonly matches = input<Matches>();
  /** Where the list's engine keeps the chosen column. */
  readonly key = input.required<number | string>();

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly columns = toSignal(this.selectors.getPrimaryColumn());

  protected readonly wishes = this.selectors.wishedColumnsIds;
  protected readonly column = computed(() => this.columns()?.[this.key()]);

  /** The bar goes with the last match, and comes with the next one. */
  protected keepWish(primaryColumnId: number | undefined): void {
    this.wishes.update((wishes) => ({ ...wishes, [this.key()]: primaryColumnId }));
  }

  protected primaryColumnChange(primaryColumnId: number): void {
    this.selectors.setPrimaryColumn(this.key(), primaryColumnId);
  }
}
