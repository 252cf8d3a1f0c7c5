/*
 * Joins what the address and the user's data say into signals, and applies them to the matches
 * handed in. Both filter methods read these signals when called, so a `computed` that calls them
 * runs again when the address or the user changes.
 */
import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatchVizuTypeFilterService } from '@modules/match-vizu-type-filter/match-vizu-type-filter.service';
import { LiveConferenceFilterer } from '@modules/matches-container/live-conference/live-conference-filterer';
import { Match } from '@modules/shared/models/match';
import { queryOfPage } from '@modules/shared/services/navigation/query-of-page';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filterBySportAndRegion, filterMatches } from './filter-matches';

/** Narrows a first-generation list to what the address asks for. */
@Injectable()
export class MatchesListFilters {
  private readonly filterer = inject(LiveConferenceFilterer);
  private readonly pictureParams = Object.entries(inject(MatchVizuTypeFilterService).queryParamNames);
  /**
   * `requireSync` makes `toSignal` throw unless the query is there at once, so `query()` is never
   * undefined for want of a first value.
   */
  private readonly query = toSignal(queryOfPage(), { requireSync: true });
  private readonly userInfo = toSignal(inject(UserQueries).infoResponseSubject$);

  readonly sportId = toSignal(this.filterer.disciplineId$);
  /** The label of the region. */
  readonly region = toSignal(this.filterer.regionLabel$);

  /**
   * A parameter without a value, such as `?name=`, doesn't count.
   */
  private readonly pictures = computed(() =>
    this.pictureParams.filter(([name]) => this.query().get(name)).map(([, type]) => type),
  );

  /** By the matches' state, and by the ways in which they can be watched. */
  filter(matches: readonly Match[], isLive: boolean): Match[] {
    // Until the user's data arrives the country is undefined, and no match passes as a TV stream.
    return filterMatches(matches, { isLive, pictures: this.pictures(), country: this.userInfo()?.country_ip });
  }

  filterBySportAndRegion(matches: readonly Match[]): Match[] {
    return filterBySportAndRegion(matches, this.sportId(), this.region());
  }
}
