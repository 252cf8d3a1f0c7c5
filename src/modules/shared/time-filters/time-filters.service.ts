import { inject, Injectable } from '@angular/core';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject, map, merge, Observable, startWith, Subject } from 'rxjs';
import { Match } from '../models/match';
import { SportsGroup } from '../models/sports-group';
import { MessageBaseService } from '../services/helpers/message-base.service';

const HOUR = 3_600_000;

export interface TimeFilter {
  readonly hours: number;
  readonly tv: boolean;
}

export interface FilteredSportsGroup extends SportsGroup {
  /** Only while a filter is on. */
  filteredCount?: { prematch: number };
}

/**
 * Narrows the first-generation lists to matches that start soon, or that the user can watch. The choice stays until
 * somebody changes it; lists filter again at each message.
 */
@Injectable({ providedIn: 'root' })
export class TimeFiltersService extends MessageBaseService<{ readonly message: 'changeFilter' }> {
  /** How far ahead, in hours; 0 sets no limit. */
  hours = 0;
  /** Only matches with a stream for the user's country. */
  tv = false;
  readonly isHidden$ = new BehaviorSubject(true);
  readonly reset$ = new Subject<void>();
  /** The choice of now, and then each new one. */
  readonly filter$: Observable<TimeFilter> = merge(this.getMessage(), this.reset$).pipe(
    startWith(undefined),
    map(() => ({ hours: this.hours, tv: this.tv })),
  );

  private readonly matches = inject(MatchesService);
  private readonly authorization = inject(AuthorizationService);

  get isActive(): boolean {
    return this.hours > 0 || this.tv;
  }

  changeFilter(hours: number, tv: boolean): void {
    this.hours = hours;
    this.tv = tv;
    this.sendMessage({ message: 'changeFilter' });
  }

  resetFilters(): void {
    this.hours = 0;
    this.tv = false;
    this.reset$.next();
  }

  filterMatches(matches: readonly Match[]): Match[] {
    const limit = this.getFilterDate();
    return matches.filter(
      (match) => (!this.hours || this.matchTimeFilter(match, limit)) && (!this.tv || this.matchTvFilter(match)),
    );
  }

  /** Copies of the groups; while a filter is on, only those with matches that pass it, and how many. */
  async filterSportsGroups(
    groups: readonly SportsGroup[],
    parentId: number | null = null,
  ): Promise<FilteredSportsGroup[]> {
    const copies = structuredClone(groups) as FilteredSportsGroup[];
    if (groups.length === 0 || !this.isActive) {
      return copies;
    }
    const ids = parentId === null ? groups.map(({ id }) => id) : [parentId];
    const dateTo = this.hours ? this.getFilterDate().toISOString() : '';
    const matches = await this.matches.getMatches(ids, false, '', dateTo, this.tv);
    copies.forEach((group) => this.updateFilteredCount(group, matches));
    return copies.filter(({ filteredCount }) => !!filteredCount?.prematch);
  }

  private getFilterDate(): Date {
    return new Date(Date.now() + this.hours * HOUR);
  }

  /** A match that has begun passes, whatever the limit. */
  private matchTimeFilter({ date }: Match, limit: Date): boolean {
    return new Date(date) <= limit;
  }

  private matchTvFilter({ tvStreamExist, tvStreamCountries }: Match): boolean {
    const country = this.authorization.infoResponseSubject$.value?.country_ip;
    return !!tvStreamExist && !!country && !!tvStreamCountries?.includes(country);
  }

  private updateFilteredCount(group: FilteredSportsGroup, matches: readonly Match[]): void {
    const isInGroup = (match: Match) => match.sportsGroups.some(({ id }) => id === group.id);
    group.filteredCount = { prematch: matches.filter(isInGroup).length };
  }
}
