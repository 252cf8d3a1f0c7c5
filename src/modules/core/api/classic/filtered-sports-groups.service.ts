import { inject, Injectable } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { TimeFiltersService } from '@modules/shared/time-filters/time-filters.service';
import { MatchesService } from './matches.service';

export interface FilteredSportsGroup extends SportsGroup {
  /** Only while a filter is on. */
  filteredCount?: { prematch: number };
}

/** Asks how many matches of each group pass the filters. */
@Injectable({ providedIn: 'root' })
export class FilteredSportsGroupsService {
  private readonly filters = inject(TimeFiltersService);
  private readonly matches = inject(MatchesService);

  /** Copies of the groups; while a filter is on, only those with matches that pass it, and how many. */
  async filterSportsGroups(
    groups: readonly SportsGroup[],
    parentId: number | null = null,
  ): Promise<FilteredSportsGroup[]> {
    const copies = structuredClone(groups) as FilteredSportsGroup[];
    if (groups.length === 0 || !this.filters.isActive) {
      return copies;
    }
    const ids = parentId === null ? groups.map(({ id }) => id) : [parentId];
    const dateTo = this.filters.hours ? this.filters.getFilterDate().toISOString() : '';
    const matches = await this.matches.getMatches(ids, false, '', dateTo, this.filters.tv);
    copies.forEach((group) => this.updateFilteredCount(group, matches));
    return copies.filter(({ filteredCount }) => !!filteredCount?.prematch);
  }

  private updateFilteredCount(group: FilteredSportsGroup, matches: readonly Match[]): void {
    const isInGroup = (match: Match) => match.sportsGroups.some(({ id }) => id === group.id);
    group.filteredCount = { prematch: matches.filter(isInGroup).length };
  }
}
