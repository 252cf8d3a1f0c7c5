import { inject } from '@angular/core';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { uniqueValue } from '@modules/shared/helpers/pure-utils';
import { PrimaryColumnJson, SportsGroupJson } from '@modules/shared/models/offer-json';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { catchError, map, Observable, of } from 'rxjs';
import { joinSorted, withoutEmptyIds } from './id-lists';
import { OfferClient } from './offer-client';

/** One tree of sports groups. `Found` is what a question for a single group gives. */
export abstract class BaseSportsGroupsApiProvider<Found extends SportsGroupWithCountApi2 | undefined> {
  protected readonly offer = inject(OfferClient);

  private readonly groupsByIds = new KeptResponses<string, SportsGroupWithCountApi2[]>();
  /** Every group that was asked for to complete matches. */
  private readonly knownGroups = new Map<number, SportsGroupJson>();
  /** Calls that miss the same groups at the same time share one request. */
  private readonly lookups = new KeptResponses<string, void>({ window: 0 });

  /** Ends with "/". */
  protected abstract readonly resource: string;

  /** The group with its counts. */
  abstract getSportsGroupById(id: number): Observable<Found>;

  /** The top level, the disciplines, for the parent null. */
  getSportsGroupsByParentId(parentId: number | null = null): Observable<SportsGroupWithCountApi2[]> {
    return this.offer
      .getForCountry<SportsGroupJson[]>(this.resource, { parent_id: String(parentId) })
      .pipe(map(SportsGroupWithCountApi2.fromJsonArray));
  }

  /** Kept for each order of the ids; `fresh` asks again. A failure gives an empty list and isn't kept. */
  getSportsGroupsByIds(ids: readonly number[], fresh = false): Observable<SportsGroupWithCountApi2[]> {
    const askedIds = withoutEmptyIds(ids);
    const key = askedIds.join(',');
    const request = this.requestByIds(askedIds.filter(uniqueValue)).pipe(map(SportsGroupWithCountApi2.fromJsonArray));
    return (fresh ? this.groupsByIds.refresh(key, request) : this.groupsByIds.get(key, request)).pipe(
      catchError(() => of([])),
    );
  }

  /** The market columns of the disciplines' match lists. */
  getPrimaryColumns(sportsGroupsIds: readonly number[]): Observable<PrimaryColumn[]> {
    return this.offer
      .get<PrimaryColumnJson[]>('sports-groups/primary-columns/', {
        sports_groups_ids: joinSorted(withoutEmptyIds(sportsGroupsIds)),
      })
      .pipe(map(PrimaryColumn.fromJsonArray));
  }

  /** At least those of the groups that the server knows. */
  getSportsGroupsGroupedById(ids: readonly number[]): Observable<ReadonlyMap<number, SportsGroupJson>> {
    const missing = withoutEmptyIds(ids).filter((id) => !this.knownGroups.has(id));
    if (missing.length === 0) {
      return of(this.knownGroups);
    }
    const lookup = this.requestByIds(missing).pipe(
      map((groups) => groups.filter(Boolean).forEach((group) => this.knownGroups.set(group.sports_group_id, group))),
    );
    return this.lookups.get(missing.join(','), lookup).pipe(map(() => this.knownGroups));
  }

  protected requestByIds(ids: readonly number[]): Observable<SportsGroupJson[]> {
    return this.offer.getForCountry<SportsGroupJson[]>(this.resource, { sports_groups_ids: ids.join(',') });
  }
}
