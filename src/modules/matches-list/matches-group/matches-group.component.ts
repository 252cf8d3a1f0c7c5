import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FavouritesToggleButtonV2Component } from '@modules/matches-container/widgets/favourites/favourites-toggle-button-v2.component';
import { LeagueToggleComponent } from '@modules/matches-container/widgets/league-toggle/league-toggle.component';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import { Match } from '@modules/shared/models/match';
import { MarketChoice } from '../market-select/market-choice';
import { MarketSelectModalButtonComponent } from '../market-select/market-select-modal-button.component';
import { MatchItemComponent } from '../match-item/match-item.component';
import { LeagueMatches } from '../services/classic-match-groups';
import { SortMatchesService } from '../services/sort-matches.service';
import { cutLeagues, groupByLeague, takeDays } from './leagues-to-show';
import { MatchesGroupService } from './matches-group.service';

/** A phone shows some eight at once. */
const ROWS_IN_A_STEP = 10;

/** The matches of one sport in a first-generation list: headings, the choice of their market, and rows. */
@Component({
  selector: 'matches-group',
  imports: [
    FavouritesToggleButtonV2Component,
    LeagueToggleComponent,
    MarketSelectModalButtonComponent,
    MatchItemComponent,
  ],
  templateUrl: './matches-group.component.html',
  styleUrl: './matches-group.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchesGroupComponent {
  readonly matches = input<readonly Match[]>([]);
  /** The leagues to show in place of `matches`. */
  readonly matchesGrouped = input<readonly LeagueMatches[]>();
  readonly live = input(false);
  /** Whether the sport has a heading, and each of its leagues. */
  readonly headersVisible = input(true);
  /** Leagues have headings, though the sport has none. */
  readonly groupByLeagues = input(false);
  /** Whether the leagues have a heart. */
  readonly showFavourites = input(true);
  /** Whether sports and leagues can be folded. */
  readonly showLeagueToggle = input(true);
  /** One choice of market above all rows, in place of one for each league. */
  readonly showMarketSelectOnce = input(false);
  /** The highest rank comes first. */
  readonly sortByRank = input(false);
  /** The matches come in their order. Else the first to begin comes first. */
  readonly sortByPosition = input(false);
  /** Only so many matches are shown. */
  readonly limit = input<number>();

  private readonly sorter = inject(SortMatchesService);
  protected readonly hiddenGroups = inject(MatchesGroupService).hiddenGroups;

  private readonly shownMatches = computed(() => {
    const grouped = this.matchesGrouped();
    return (grouped ? grouped.flatMap(({ matches }) => matches) : this.sort(this.matches())).slice(
      0,
      this.limit() || undefined,
    );
  });
  protected readonly choice = new MarketChoice(this.shownMatches);
  protected readonly marketsIds = computed(() => {
    const option = this.choice.selected();
    return option ? [option.primaryColumn] : [];
  });

  /** Leagues that come arranged belong to a page of their sport. */
  protected readonly sport = computed(() => {
    const [first] = this.shownMatches();
    return this.headersVisible() && !this.matchesGrouped() ? (first?.group ?? first?.sportsGroups[0]) : undefined;
  });
  protected readonly hasLeagues = computed(
    () => this.headersVisible() || this.groupByLeagues() || !!this.matchesGrouped(),
  );
  protected readonly hasMarketsByLeague = computed(() => this.hasLeagues() && !this.showMarketSelectOnce());

  private readonly allLeagues = computed(() => {
    const grouped = this.matchesGrouped();
    return grouped ? takeDays(grouped) : groupByLeague(this.shownMatches());
  });
  private readonly steps = drawInSteps(() => Math.ceil(this.shownMatches().length / ROWS_IN_A_STEP) - 1);
  private readonly drawnRows = computed(() => (this.steps() + 1) * ROWS_IN_A_STEP);
  protected readonly leagues = computed(() =>
    this.hasLeagues() ? cutLeagues(this.allLeagues(), this.drawnRows()) : [],
  );
  protected readonly rows = computed(() => (this.hasLeagues() ? [] : this.shownMatches().slice(0, this.drawnRows())));

  /** What is folded elsewhere is shown where nobody could unfold it. */
  protected isHidden(groupId: number | undefined): boolean {
    return groupId !== undefined && this.showLeagueToggle() && this.hiddenGroups.has(groupId);
  }

  private sort(matches: readonly Match[]): readonly Match[] {
    if (this.sortByPosition()) {
      return matches;
    }
    return this.sortByRank() ? this.sorter.sortMatchesByRank(matches) : this.sorter.sortMatchesByDate(matches);
  }
}
