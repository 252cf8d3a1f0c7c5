import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { createSelector, Store } from '@ngrx/store';
import { selectPageSegments, selectQueryParams, selectSubPage } from '@store/router.selector';
import { catchError, distinctUntilChanged, EMPTY, filter, Observable, of, switchMap, take } from 'rxjs';
import { createUserRecord, DataLayerPageRecord, emptyPageRecord, pageFields } from './data-layer-records';

declare global {
  interface Window {
    /** What the tag manager of the hosting page reads. */
    dataLayer?: unknown[];
  }
}

type SubPageAndIds = readonly [subPage: string | undefined, ids: readonly string[], leaguesIds: readonly number[]];

/** The section, the ids that the address ends with, and the leagues in its query. */
const selectSubPageAndIds = createSelector(
  selectSubPage,
  selectPageSegments,
  selectQueryParams,
  (subPage, segments, { leagues = '' }): SubPageAndIds => [
    subPage,
    segments.includes('--') ? segments.slice(segments.indexOf('--') + 1) : [],
    String(leagues)
      .split(',')
      .map(Number)
      .filter((id) => id > 0),
  ],
);

/** Records for the tag manager of the hosting page: which page is open, and who has opened it. */
export abstract class DataLayer {
  protected readonly router = inject(Router);
  protected readonly authorization = inject(AuthorizationService);
  protected readonly destroyRef = inject(DestroyRef);
  private readonly store = inject(Store);

  private readonly records = (window.dataLayer ??= []);
  /** The address that was written last. */
  private lastAddress?: string;

  /** Of the page that is open now. */
  getSubPageAndSportsGroupsIds(): Observable<SubPageAndIds> {
    return this.store.select(selectSubPageAndIds).pipe(take(1));
  }

  updateDataLayerSportsGroups(
    subPage: string | undefined,
    ids: readonly string[],
    leaguesIds: readonly number[],
  ): void {
    this.pushNewDataLayerObject(pageFields(subPage, ids, leaguesIds));
  }

  /** At most one record for an address, until another one is open. */
  pushNewDataLayerObject(fields: Partial<DataLayerPageRecord> = {}): void {
    const { url } = this.router;
    if (url !== this.lastAddress) {
      this.records.push({ ...emptyPageRecord, page_view: url, ...fields });
      this.lastAddress = url;
    }
  }

  /** From now on each sign-in and sign-out has its record, except where the user's details can't be read. */
  updateDataLayerUserAuthentication(): void {
    this.authorization.isLoggedIn
      .pipe(
        filter(isDefined),
        distinctUntilChanged(),
        switchMap((isLoggedIn) =>
          isLoggedIn ? this.authorization.getDetails().pipe(catchError(() => EMPTY)) : of(null),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((details) => this.records.push(createUserRecord(details)));
  }
}
