/*
 * Derives the entries of both strips from the matches at hand and passes clicks on to the
 * navigation, which puts the choice into the query of the address. The current choice is read from
 * the shared filters and never set here. Each strip is narrowed by the choice in the other one, so
 * it offers what can be combined with it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SportsGroupsGridViewPromotedUiHandler } from '@modules/matches-container/widgets/sports-regions-bar/sports-groups-grid-view-promoted-ui-handler';
import { SportsRegionsBarComponent } from '@modules/matches-container/widgets/sports-regions-bar/sports-regions-bar.component';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { filterBySportAndRegion } from '../services/filter-matches';
import { REGION, SPORT } from '../services/classic-match-order';
import { MatchesListFilters } from '../services/matches-list-filters';

/** The sports and regions of live matches, by which the list below can be narrowed. */
@Component({
  selector: 'live-filters',
  imports: [SportsRegionsBarComponent],
  template: `
    <sports-regions-bar
      allRegions="todos"
      [disciplines]="hasSports() ? sports() : undefined"
      [regions]="hasRegions() ? regions() : undefined"
      [activeDisciplineId]="filters.sportId()"
      [activeRegionLabel]="filters.region()"
      (disciplineChange)="navigation.navigateToLiveFilteredDiscipline($event)"
      (regionChange)="navigation.navigateToLiveFilteredRegion($event)"
    />
  `,
  providers: [SportsGroupsGridViewPromotedUiHandler],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveFiltersComponent {
  /**
   * Must be the matches before filtering by sport or region, or the strips would lose the entries
   * to switch to.
   */
  readonly matches = input.required<readonly Match[]>();
  readonly hasSports = input(true);
  readonly hasRegions = input(true);

  protected readonly filters = inject(MatchesListFilters);
  protected readonly navigation = inject(SportsGroupsGridViewPromotedUiHandler);

  /**
   * A new list of matches yields new arrays each time. With `deepEqual` the signal keeps its old
   * value while the entries are the same, and the strip isn't drawn again.
   */
  protected readonly sports = computed(
    () => {
      // Narrowed by region only. With the chosen sport applied as well, that sport would be the
      // only one left to choose.
      const matches = filterBySportAndRegion(this.matches(), undefined, this.filters.region());
      // Positions 3 and 1 give 2, so the one with 1 comes first.
      return groupsOf(matches, SPORT).sort((a, b) => (a.position ?? NaN) - (b.position ?? NaN));
    },
    { equal: deepEqual },
  );
  protected readonly regions = computed(
    () => {
      // The other way round: the chosen sport narrows the regions, the chosen region doesn't.
      const matches = filterBySportAndRegion(this.matches(), this.filters.sportId(), undefined);
      return groupsOf(matches, REGION).sort((a, b) => (a.name < b.name ? -1 : 1));
    },
    { equal: deepEqual },
  );
}

/** Each label once: a region stands below several sports. */
function groupsOf(matches: readonly Match[], level: number): Pick<SportsGroup, 'id' | 'name' | 'label' | 'position'>[] {
  // Keeps the sequence in which labels first appear, and the first group with a label supplies its
  // id, name and position.
  const groups = new Map<string, Pick<SportsGroup, 'id' | 'name' | 'label' | 'position'>>();
  for (const { sportsGroups } of matches) {
    // A match without a group at this level adds no entry.
    const group = sportsGroups[level];
    if (group && !groups.has(group.label)) {
      // Copies just the fields the strips need, so a change in another field of the group doesn't
      // count as a difference for `deepEqual`.
      const { id, name, label, position } = group;
      groups.set(label, { id, name, label, position });
    }
  }
  // A fresh array, which the callers may sort in place.
  return [...groups.values()];
}
