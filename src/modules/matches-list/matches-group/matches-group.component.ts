import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';

/** A league of a list with its matches by day. */
export type LeagueMatches = Pick<SportsGroup, 'id' | 'name' | 'label'> & {
  readonly matches: readonly Match[];
  /** By days such as "2026-10-18". */
  readonly matchesSortedByDate: ReadonlyMap<string, { readonly matches: readonly Match[] }>;
};

/** One sport or league of a first-generation list: its headings, the choice of its market, and its rows. */
@Component({
  selector: 'matches-group',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchesGroupComponent {
  readonly matches = input<readonly Match[]>([]);
  /** The leagues to show in place of `matches`, for a list of coming matches. */
  readonly matchesGrouped = input<readonly LeagueMatches[]>();
  readonly live = input(false);
  readonly top = input(false);
  readonly isHome = input(false);
  readonly isSearch = input(false);
  readonly isFavourites = input(false);
  readonly headersVisible = input(true);
  /** Whether the leagues have a heart. */
  readonly showFavourites = input(true);
  readonly showLeagueToggle = input(true);
  /** One choice of market above all rows, in place of one for each league. */
  readonly showMarketSelectOnce = input(false);
  readonly groupByLeagues = input(false);
  readonly sortByRank = input(false);
  readonly sortByPosition = input(false);
  /** Only so many matches are shown. */
  readonly limit = input<number>();
}
