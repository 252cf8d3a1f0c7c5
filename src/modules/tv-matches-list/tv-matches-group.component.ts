/*
 * Narrows and sorts the matches it is given, then settles who names their markets. `shownMatches`
 * feeds all the rest: `columns` fixes the markets of all rows where a single sport stands below a
 * heading, and `captions` holds either those or what the rows' own choices have in common. Each
 * row gets both, the one to pick its markets and the other to know which names it still has to
 * show.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { getMaxPrimaryMarketsLength } from '@modules/matches-container/prematches-list/get-max-primary-markets-length';
import { getMarketSelectOptions } from '@modules/matches-list/market-select/market-select-option';
import { MarketSelectComponent } from '@modules/matches-list/market-select/market-select.component';
import { SPORT } from '@modules/matches-list/services/classic-match-order';
import { SortMatchesService } from '@modules/matches-list/services/sort-matches.service';
import { Match } from '@modules/shared/models/match';
import { findSharedColumns } from './choose-tv-markets';
import { TvMatchItemComponent } from './tv-match-item.component';

/** Some matches on a shop's screen, below the names of their markets. The title stands inside the element. */
@Component({
  selector: 'tv-matches-group',
  imports: [MarketSelectComponent, TvMatchItemComponent],
  template: `
    @if (headersVisible()) {
      <div class="row kr-table-information single matches-group">
        <div class="main-title"><ng-content /></div>
        @for (column of captions(); track $index) {
          <div class="odds-container"><market-select [column]="column" /></div>
        }
      </div>
    }
    @for (match of shownMatches(); track match.id) {
      <div
        class="main-screen-row"
        tv-match-item
        [matchData]="match"
        [marketsIds]="columns()"
        [namedColumns]="captions()"
        [live]="live()"
      ></div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvMatchesGroupComponent {
  readonly matches = input<readonly Match[]>([]);
  readonly live = input(false, { transform: booleanAttribute });
  readonly headersVisible = input(true, { transform: booleanAttribute });
  /** The highest rank comes first, else the first to begin. */
  readonly sortByRank = input(false, { transform: booleanAttribute });
  /** Only so many matches are shown. */
  readonly limit = input<number>();

  private readonly sorter = inject(SortMatchesService);
  private readonly types = inject(PrimaryMarketTypesService).types;

  /**
   * Matches without participants go before the cut, so they use up none of the limited places.
   * Without a limit, `slice(0, undefined)` keeps the whole list.
   */
  readonly shownMatches = computed(() => {
    const matches = this.matches().filter(({ participants }) => participants);
    const sorted = this.sortByRank() ? this.sorter.sortMatchesByRank(matches) : this.sortByDate(matches);
    return sorted.slice(0, this.limit());
  });
  /** One sport has the same markets in all rows. Where several stand together, each row chooses its own. */
  protected readonly columns = computed(() => {
    // No matches make a set of size 0 and so no columns. Matches that all lack a sport share the
    // value `undefined` and count as one sport.
    const matches = this.shownMatches();
    const isOneSport = new Set(matches.map(({ sportsGroups }) => sportsGroups?.[SPORT]?.id)).size === 1;
    // An empty result has a meaning of its own: it tells the rows to choose their markets
    // themselves.
    return this.headersVisible() && isOneSport
      ? getMarketSelectOptions(matches)
          .slice(0, getMaxPrimaryMarketsLength(matches))
          .map(({ primaryColumn }) => primaryColumn)
      : [];
  });
  /**
   * Shared columns come as three places with gaps. Where rows with 51, 52 and 71, 72 read alike
   * only in the first place, this is `[51, undefined, undefined]`.
   */
  protected readonly captions = computed(() =>
    this.columns().length > 0 ? this.columns() : findSharedColumns(this.shownMatches(), this.types()),
  );

  /**
   * The first match speaks for all of them. If it has no group, or one with the id -1, the matches
   * keep the order in which they came.
   */
  private sortByDate(matches: readonly Match[]): readonly Match[] {
    const group = matches[0]?.group;
    return group && group.id !== -1 ? this.sorter.sortMatchesByDate(matches) : matches;
  }
}
