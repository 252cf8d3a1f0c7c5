import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { DateBound } from './matches-list-options';
import { MatchesListSortBy } from './matches-list-sort-by.enum';
import { MatchesListStore, provideMatchesList } from './matches-list.store';
import { MatchesGroup } from './services/match-groups';

/** A list of first-generation matches: which ones, and how they are arranged, say the inputs. */
@Component({
  selector: 'matches-list',
  template: '',
  styles: ':host { display: block; }',
  providers: [provideMatchesList()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchesListComponent {
  /** Usually leagues. An `id` in the address takes their place. */
  readonly sportsGroupsId = input<readonly number[]>();
  readonly live = input(false, { transform: booleanAttribute });
  /** A list of the home page. */
  readonly top = input(false, { transform: booleanAttribute });
  readonly isHome = input(false, { transform: booleanAttribute });
  readonly isSearch = input(false, { transform: booleanAttribute });
  /** Says nothing when it is empty. */
  readonly isFavourites = input(false, { transform: booleanAttribute });
  readonly showFavourites = input(true);
  readonly limit = input<number>();
  readonly limitMatchesPerGroup = input<number>();
  readonly limitMaxMarketsLength = input<number>();
  readonly dateFrom = input<DateBound>('');
  readonly dateTo = input<DateBound>('');
  readonly sortBy = input<MatchesListSortBy | `${MatchesListSortBy}`>();
  readonly sortByRank = input(false, { transform: booleanAttribute });
  /** The next matches of the promoted leagues. */
  readonly topPrePromotedMode = input<unknown>();
  readonly groupByLeagues = input(false, { transform: booleanAttribute });
  /** The labels of the groups to show; none for all. */
  readonly showGroups = input<readonly string[]>([]);
  readonly headersVisible = input(true);
  readonly showLeagueToggle = input(true);
  readonly showMarketSelectOnce = input(false, { transform: booleanAttribute });
  readonly showSportsFilter = input(false, { transform: booleanAttribute });
  readonly showRegionsFilter = input(false, { transform: booleanAttribute });
  /** The list follows `filterByLeagues` and `filterByMatchesIds`. */
  readonly isFilteredView = input(false, { transform: booleanAttribute });
  readonly filterByLeagues = input<readonly number[]>([]);
  readonly filterByMatchesIds = input<readonly (number | string)[]>([]);
  readonly mobileLoading = input(false, { transform: booleanAttribute });
  /** Whether a list with a single match opens it. */
  readonly allowRedirectWhenSingleMatch = input(true);

  /** The matches of a filtered view, whenever they change. */
  readonly matchesReady = output<readonly Match[]>();

  /** What the list is divided into, for tabs above it. */
  readonly groups = signal<readonly MatchesGroup[]>([]).asReadonly();

  protected readonly store = inject(MatchesListStore);
}
