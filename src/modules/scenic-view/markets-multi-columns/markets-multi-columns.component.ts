/*
 * Draws markets in two columns of similar height. The input is dealt into columns first, then cut
 * down to the pinned markets where the container shows only those, and last sliced to what may be
 * drawn so far. Each stage is a signal that reads the one before it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { FavouriteMarketsService } from '@modules/markets-list/favourite-markets.service';
import { MarketItemComponent } from '@modules/markets-list/market-item.component';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { dealIntoColumns, MarketsColumns } from './deal-into-columns';

/**
 * Counted per column, so one step adds up to sixteen entries over both.
 */
const ENTRIES_IN_A_STEP = 8;

/** The markets of a match side by side. All lines of a market stand in one entry. */
@Component({
  selector: 'markets-multi-columns',
  imports: [MarketItemComponent],
  template: `
    @for (column of drawnColumns(); track $index) {
      <div class="single-column">
        @for (entry of column; track entry.market.label) {
          <market-item [match]="match()" [market]="entry.market" [selections]="entry.selections" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: start;
      gap: 1px;
    }

    .single-column {
      flex: 1;
      min-width: 0;
    }

    .single-column:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketsMultiColumnsComponent {
  readonly match = input.required<Match>();
  readonly markets = input.required<readonly Market[]>();
  /** Whose pins decide what shows. */
  readonly container = input<ScenicViewContainer>();

  private readonly favourites = inject(FavouriteMarketsService);

  /**
   * A linked signal, because a plain computed has no access to its own former value, which the
   * dealing needs to keep markets in place.
   */
  private readonly dealt = linkedSignal<readonly Market[], MarketsColumns>({
    source: this.markets,
    // On the first run there is no former value, and the empty default of dealIntoColumns applies.
    computation: (markets, former) => dealIntoColumns(markets, former?.value),
  });
  /**
   * Pins are applied after the dealing, so a market that is filtered out still holds its place for
   * the next deal.
   */
  private readonly columns = computed(() => {
    const isPinnedOnly = this.favourites.isFavouritesView(this.container());
    // They keep their places: the others leave gaps that close.
    return this.dealt().map((column) =>
      column.filter(({ market }) => !isPinnedOnly || this.favourites.isMarketFavourite(market)),
    );
  });
  /**
   * The longer column sets the number of steps: with 9 and 4 entries it is ceil(9 / 8) = 2, with
   * two empty columns 0.
   */
  private readonly drawnSteps = drawInSteps(() =>
    Math.ceil(Math.max(...this.columns().map(({ length }) => length)) / ENTRIES_IN_A_STEP),
  );
  protected readonly drawnColumns = computed(() =>
    this.columns().map((column) => column.slice(0, this.drawnSteps() * ENTRIES_IN_A_STEP)),
  );
}
