import { BaseSportsGroupsApiProvider } from '@modules/core/api-providers/base-sports-groups-api-provider';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { Observable } from 'rxjs';

/** In milliseconds. */
export const BY_PARENT_ID_CACHED_TIME = 180_000;
export const BY_ID_CACHED_TIME = 30_000;

/** The sports groups of one tree that many screens ask for. Failures aren't kept: the next caller asks again. */
export abstract class BaseSportsGroupsCachedTimeService<Found extends SportsGroupWithCountApi2 | undefined> {
  protected abstract readonly provider: BaseSportsGroupsApiProvider<Found>;

  private readonly byParentIdContainer = new KeptResponses<number | null, readonly SportsGroupWithCountApi2[]>({
    window: BY_PARENT_ID_CACHED_TIME,
  });
  private readonly byIdContainer = new KeptResponses<number, Found>({ window: BY_ID_CACHED_TIME });

  /** `fresh` asks again; the answer replaces the kept one. */
  getByParentIdCachedTime(parentId: number | null, fresh = false): Observable<readonly SportsGroupWithCountApi2[]> {
    const request = this.provider.getSportsGroupsByParentId(parentId);
    return fresh
      ? this.byParentIdContainer.refresh(parentId, request)
      : this.byParentIdContainer.get(parentId, request);
  }

  getByIdCachedTime(id: number): Observable<Found> {
    return this.byIdContainer.get(id, this.provider.getSportsGroupById(id));
  }
}
