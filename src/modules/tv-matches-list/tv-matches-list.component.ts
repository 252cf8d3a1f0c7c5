/*
 * Gets matches through a store of its own and draws one segment for each group of them, or shows
 * the groups of the list given as `copyOf`. The inputs decide what the store follows; its answer
 * is filtered and arranged into `groups`, which the child components then sort and cut to five
 * matches each. After drawing, the ids that the children show are read back, and a change among
 * them is told through `TvConferenceViewService`.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  untracked,
  viewChildren,
} from '@angular/core';
import { MatchesListSortBy } from '@modules/matches-list/matches-list-sort-by.enum';
import { MatchesListStore, provideMatchesList } from '@modules/matches-list/matches-list.store';
import { arrangeMatches } from '@modules/matches-list/services/arrange-matches';
import { filterMatches } from '@modules/matches-list/services/filter-matches';
import { MatchesGroup } from '@modules/matches-list/services/classic-match-groups';
import { SortMatchesService } from '@modules/matches-list/services/sort-matches.service';
import { everyMinute } from '@modules/tv-shared/every-minute';
import { injectOldOdds } from '@modules/tv-shared/old-odds';
import { TvConferenceViewService } from '@modules/tv-shared/tv-conference-view.service';
import { TvMatchesGroupComponent } from './tv-matches-group.component';

/** Of each sport. */
const SHOWN_MATCHES = 5;

/** A list of first-generation matches on a shop's screen, by sport. It is never loaded by hand, and never empty for long. */
@Component({
  selector: 'div[tv-matches-list]',
  imports: [TvMatchesGroupComponent],
  template: `
    @for (group of groups(); track group.id) {
      <div #mainScreenSegment class="main-screen-segment">
        <tv-matches-group
          class="tv-matches-group"
          [headersVisible]="headersVisible()"
          [live]="live()"
          [limit]="limitOfGroups"
          [sortByRank]="live()"
          [matches]="group.matches"
        >
          @if (!top()) {
            <h2>{{ group.name }}</h2>
          }
        </tv-matches-group>
      </div>
    }
  `,
  providers: [provideMatchesList()],
  host: { '[class.has-old-odds]': 'hasOldOdds()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvMatchesListComponent {
  readonly live = input(false, { transform: booleanAttribute });
  /** The most important matches only, whose sports have no title. */
  readonly top = input(false, { transform: booleanAttribute });
  /** Of all sports together. */
  readonly limit = input<number>();
  /**
   * The template literal type lets a parent write the plain text, as in `sortBy="group"`, without
   * importing the enum.
   */
  readonly sortBy = input<MatchesListSortBy | `${MatchesListSortBy}`>(MatchesListSortBy.group);
  /** The labels of the groups to show; none for all. */
  readonly showGroups = input<readonly string[]>([]);
  readonly headersVisible = input(true, { transform: booleanAttribute });

  /** Shows what another list shows, without asking for it. */
  readonly copyOf = input<TvMatchesListComponent>();

  readonly elementRef = inject<ElementRef<HTMLElement>>(ElementRef);
  /** One for each group, in their order. */
  readonly mainScreenSegments = viewChildren<ElementRef<HTMLElement>>('mainScreenSegment');

  private readonly store = inject(MatchesListStore);
  private readonly sorter = inject(SortMatchesService);
  protected readonly limitOfGroups = SHOWN_MATCHES;

  /**
   * An empty answer counts as loaded too, for an empty array is truthy.
   */
  readonly isLoaded = computed(() => !!this.store.matches());
  readonly groups = computed((): readonly MatchesGroup[] => {
    // A copy takes the finished groups, so its own `sortBy` and `showGroups` have no say in them.
    // Its `live` still decides how the child components sort.
    const original = this.copyOf();
    if (original) {
      return original.groups();
    }
    const matches = filterMatches(this.store.matches() ?? [], { isLive: this.live() });
    const { groups = [] } = arrangeMatches(this.sorter, matches, { sortBy: this.sortBy() });
    const labels = this.showGroups();
    return labels.length > 0 ? groups.filter(({ label }) => labels.includes(label)) : groups;
  });

  private readonly areOwnOddsOld = injectOldOdds();
  /**
   * An original with current odds answers `false`, which `??` keeps; the own odds count only where
   * there is no original. The written return type is needed, as the signal refers to itself
   * through `copyOf`.
   */
  readonly hasOldOdds = computed((): boolean => this.copyOf()?.hasOldOdds() ?? this.areOwnOddsOld());

  private readonly shownGroups = viewChildren(TvMatchesGroupComponent);
  /** Matches of a sport may change places among themselves. */
  private readonly rows = computed(() =>
    this.shownGroups()
      .map((group) =>
        group
          .shownMatches()
          .map(({ id }) => id)
          .sort(),
      )
      .join(';'),
  );

  constructor() {
    // `limit` is part of the request and spans all sports, while `limitOfGroups` cuts each group
    // afterwards: with a limit of 20 and two groups, at most ten matches are shown.
    this.store.follow(() =>
      this.copyOf() ? undefined : { isLive: this.live(), top: this.top(), limit: this.limit() },
    );
    everyMinute(() => this.store.reload());
    const { tvMatchesListDomChangeSubject$ } = inject(TvConferenceViewService);
    // Runs after rendering, so whoever is told finds the segments of the new rows already in the
    // document.
    afterRenderEffect(() => {
      // Reading it is what ties the effect to the rows. Groups with the matches 2, 1 and 7 give
      // the text `1,2;7`; if 1 and 2 change places the text is equal, and nothing is told.
      this.rows();
      // `next` runs the subscribers at once, and without `untracked` the signals they read would
      // set off this effect as well.
      untracked(() => tvMatchesListDomChangeSubject$.next());
    });
  }
}
