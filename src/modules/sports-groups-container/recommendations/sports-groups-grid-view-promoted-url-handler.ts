import { Injectable } from '@angular/core';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { selectPageSegments } from '@store/router.selector';
import { distinctUntilChanged, map, Observable } from 'rxjs';

/** Which level of the sports tree the address names: names, "--", then as many ids. */
@Injectable()
export class SportsGroupsGridViewPromotedUrlHandler {
  private readonly segments$ = selectSettled(selectPageSegments);

  isMainSportsGroupsLevel(): Observable<boolean> {
    return this.test((segments) => Number.isNaN(Number(segments.at(-1))));
  }

  isMainSportsGroupsLevelPopularOnly(): Observable<boolean> {
    return this.test((segments) => segments.includes('popular'));
  }

  isDisciplineSportsGroupsLevel(): Observable<boolean> {
    return this.test((segments) => segments.length === 5);
  }

  isRegionSportsGroupsLevel(): Observable<boolean> {
    return this.test((segments) => segments.length === 7);
  }

  private test(isLevel: (segments: readonly string[]) => boolean): Observable<boolean> {
    return this.segments$.pipe(map(isLevel), distinctUntilChanged());
  }
}
