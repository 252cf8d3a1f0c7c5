import { BaseSportsGroupsCachedTimeService } from '@modules/core/api-cached/base-sports-groups-cached-time.service';
import { BaseSportsGroupsApiProvider } from '@modules/core/api-providers/base-sports-groups-api-provider';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { EMPTY, forkJoin, map, mergeAll, Observable, of } from 'rxjs';

/** The questions that each tree of sports groups answers. `Found` is what a question for a single group gives. */
export abstract class BaseSportsGroupsRepository<Found extends SportsGroupWithCountApi2 | undefined> {
  protected abstract readonly provider: BaseSportsGroupsApiProvider<Found>;
  protected abstract readonly cache: BaseSportsGroupsCachedTimeService<Found>;

  /** The disciplines when there is no parent. `fresh` asks again; the answer replaces the kept one. */
  getSportsGroupsByParentId(
    parentId: number | null = null,
    fresh = false,
  ): Observable<readonly SportsGroupWithCountApi2[]> {
    return this.cache.getByParentIdCachedTime(parentId, fresh);
  }

  /** One group at a time. */
  getSportsGroupsByParentIdAsStream(parentId: number | null = null): Observable<SportsGroupWithCountApi2> {
    return this.getSportsGroupsByParentId(parentId).pipe(mergeAll());
  }

  /** The groups below all the parents, in the parents' order. */
  getSportsGroupsByParentsIds(parentsIds: readonly number[]): Observable<readonly SportsGroupWithCountApi2[]> {
    return parentsIds.length > 0
      ? forkJoin(parentsIds.map((id) => this.getSportsGroupsByParentId(id))).pipe(map((lists) => lists.flat()))
      : of([]);
  }

  getSportsGroupsByParentsIdsAsStream(parentsIds: readonly number[]): Observable<SportsGroupWithCountApi2> {
    return this.getSportsGroupsByParentsIds(parentsIds).pipe(mergeAll());
  }

  /** Empty after a failure. `fresh` asks again; the answer replaces the kept one. */
  getSportsGroupsByIds(
    ids: readonly number[] | null | undefined,
    fresh = false,
  ): Observable<readonly SportsGroupWithCountApi2[]> {
    return ids?.length ? this.provider.getSportsGroupsByIds(ids, fresh) : of([]);
  }

  /** Ends without a value when there is no id. */
  getSportsGroupById(id: number | null): Observable<Found> {
    return id === null ? EMPTY : this.cache.getByIdCachedTime(id);
  }

  getPrimaryColumns(sportsGroupsIds: readonly number[]): Observable<readonly PrimaryColumn[]> {
    return this.provider.getPrimaryColumns(sportsGroupsIds);
  }
}
