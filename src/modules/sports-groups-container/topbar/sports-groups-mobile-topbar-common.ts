import { inject, Injectable } from '@angular/core';
import { LiveConferenceQueryParams } from '@modules/matches-container/live-conference/live-conference-query-params.enum';
import { MenuLocation } from '@modules/shared/enums/menu-location.enum';
import { filterEquals } from '@modules/shared/helpers/stream-operators';
import { Store } from '@ngrx/store';
import { selectPageSegments, selectQueryParams, selectSubPage } from '@store/router.selector';
import { distinctUntilChanged, map, Observable, of, switchMap } from 'rxjs';
import { readSportsGroupsIds } from '../grid/read-sports-groups-ids';
import { SportsGroupsMobileTopbarType } from './sports-groups-mobile-topbar-type.enum';

/** Which entry a strip of sports marks. Each strip provides its own. */
@Injectable()
export class SportsGroupsMobileTopbarCommon {
  private readonly store = inject(Store);

  static getSportsGroupsMobileTopbarType(
    subPage: string | undefined,
    location: MenuLocation | null | undefined,
    arePromotedLeaguesActive: boolean,
  ): SportsGroupsMobileTopbarType | undefined {
    if (subPage !== 'live' && subPage !== 'pre-matches') {
      return SportsGroupsMobileTopbarType.Popular;
    }
    if (location === MenuLocation.PreMatches && !arePromotedLeaguesActive) {
      return SportsGroupsMobileTopbarType.Pre;
    }
    if (location === MenuLocation.Live) {
      return SportsGroupsMobileTopbarType.Live;
    }
    return arePromotedLeaguesActive ? SportsGroupsMobileTopbarType.Promoted : undefined;
  }

  /** Silent until the user comes to the coming matches, and again from the beginning each time. */
  getActiveDisciplineIdFromUrl(): Observable<number | null> {
    return this.store.select(selectSubPage).pipe(
      filterEquals<string | undefined>('pre-matches'),
      switchMap(() => this.store.select(selectPageSegments)),
      map((segments) => readSportsGroupsIds(segments)[0] ?? null),
      distinctUntilChanged(),
    );
  }

  getActiveLiveDisciplineIdFromQueryParams(): Observable<number | null> {
    return this.whileLive(this.mapQueryParamsToFilterId(LiveConferenceQueryParams.discipline, Number));
  }

  getActiveLiveRegionLabelFromQueryParams(): Observable<string | null> {
    return this.whileLive(this.mapQueryParamsToFilterId(LiveConferenceQueryParams.region, String));
  }

  mapQueryParamsToFilterId<T>(name: LiveConferenceQueryParams, convert: (value: string) => T): Observable<T | null> {
    return this.store
      .select(selectQueryParams)
      .pipe(map(({ [name]: value }) => (value ? convert(value as string) : null)));
  }

  private whileLive<T>(value$: Observable<T | null>): Observable<T | null> {
    return this.store.select(selectSubPage).pipe(switchMap((subPage) => (subPage === 'live' ? value$ : of(null))));
  }
}
