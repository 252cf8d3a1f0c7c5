import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { SingleViewTypeService } from '@modules/shared/services/page/single-view-type.service';
import { FavouriteMarketsService } from './favourite-markets.service';
import { ListsInTurn } from './lists-in-turn.service';
import { MarketsRowComponent } from './markets-row.component';
import { groupMarketsByLabel, MarketsRow } from './rows-of-markets';

const ROWS_IN_A_STEP = 8;

/** Markets of one first-generation match. Those that differ by their line alone share a row. */
@Component({
  selector: 'markets-list',
  imports: [MarketsRowComponent],
  template: `
    @for (row of drawnRows(); track row.label) {
      <markets-row [match]="offeredMatch()" [row]="row" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketsListComponent {
  readonly match = input.required<Match>();
  /** A new list whenever something other than odds has changed. */
  readonly markets = input.required<readonly Market[]>();
  /** Where two matches stand side by side: whose pins decide what shows. */
  readonly container = input<ScenicViewContainer>();

  private readonly favourites = inject(FavouriteMarketsService);
  private readonly viewType = inject(SingleViewTypeService);

  /** The rows don't show how the match stands. */
  protected readonly offeredMatch = computed(() => this.match(), { equal: isOfferedAlike });
  private readonly allRows = linkedSignal<readonly Market[], readonly MarketsRow[]>({
    source: this.markets,
    computation: (markets, former) => groupMarketsByLabel(markets, former?.value),
  });
  private readonly rows = computed(() =>
    this.showsPinnedOnly() ? this.allRows().filter((row) => this.favourites.isMarketFavourite(row)) : this.allRows(),
  );
  private readonly steps = computed(() => Math.ceil(this.rows().length / ROWS_IN_A_STEP));
  private readonly isItsTurn = inject(ListsInTurn).join(() => this.drawnSteps() >= this.steps());
  private readonly drawnSteps = drawInSteps(() => (this.isItsTurn() ? this.steps() : 0));
  protected readonly drawnRows = computed(() => this.rows().slice(0, this.drawnSteps() * ROWS_IN_A_STEP));

  private showsPinnedOnly(): boolean {
    return this.favourites.isFavouritesView(this.container()) && this.viewType.singleViewType !== SingleViewType.multi;
  }
}

function isOfferedAlike(a: Match, b: Match): boolean {
  return (
    a.id === b.id &&
    a.isLive === b.isLive &&
    a.isPre === b.isPre &&
    a.isVisible === b.isVisible &&
    a.isSuspended === b.isSuspended
  );
}
