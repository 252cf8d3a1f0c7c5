/*
 * Reads the filters of a page from its query parameters and turns them into one request for coming
 * matches. With an end time or the TV flag the filtered view is asked for, otherwise the full
 * package.
 */
import { Params } from '@angular/router';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { getTimeFilterEnd } from '@modules/shared/time-filters/get-time-filter-end';
import { FILTER_BY_MATCH_TIME, FILTER_BY_TV } from '@modules/shared/time-filters/time-filters-handler';
import { EMPTY, Observable } from 'rxjs';

/** What the address of a page wants of the coming matches. */
export interface PrematchesFilters {
  readonly hours?: string;
  readonly hasTv: boolean;
}

export function readPrematchesFilters({
  [FILTER_BY_MATCH_TIME]: hours,
  [FILTER_BY_TV]: tv,
}: Params): PrematchesFilters {
  return { hours, hasTv: !!tv };
}

/** The coming matches of some leagues, narrowed by hours and streams. */
export function getPrematchesPackage(
  repository: MatchesRepository,
  leaguesIds: readonly number[],
  { hours, hasTv }: PrematchesFilters,
): Observable<FullPackageApi2> {
  // EMPTY completes without a value, so the caller receives no package at all rather than an empty
  // one.
  if (leaguesIds.length === 0) {
    return EMPTY;
  }
  const dateTo = getTimeFilterEnd(hours);
  // Either filter is enough: hasTv alone also leads to the filtered view.
  return dateTo || hasTv
    ? repository.getPrematchesViewFiltered(leaguesIds, null, dateTo, hasTv)
    : repository.getPrematchesViewFullPackage(leaguesIds);
}
