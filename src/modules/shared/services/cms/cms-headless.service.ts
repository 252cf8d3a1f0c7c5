import { inject, Injectable } from '@angular/core';
import { CmsMainSlidersJson, CmsSeoSettingsJson } from '@modules/shared/models/cms-json';
import { CmsSeoSettings } from '@modules/shared/models/cms-seo-settings';
import { UserQueries } from '@modules/shared/user/user-queries';
import { defer, distinctUntilChanged, map, Observable, shareReplay, switchMap } from 'rxjs';
import { CmsHeadlessApi } from './cms-headless-api.service';

/** The document "data-user"; its further entries belong to who reads them. */
export interface CmsUserData {
  readonly mainSliders?: CmsMainSlidersJson;
}

/** The old content files by their names in camel case. */
export type CmsDeprecatedData = Readonly<Record<string, unknown>>;

/** Old path, with a "/" at its end, to the new address. */
export type CmsRedirectionsMap = Readonly<Record<string, string>>;

/**
 * The documents that many features need. Those that are held are asked for when first read, and again by the next
 * reader after a failure.
 */
@Injectable({ providedIn: 'root' })
export class CmsHeadlessService {
  private readonly api = inject(CmsHeadlessApi);
  private readonly user = inject(UserQueries);

  readonly userData$ = this.api.get<CmsUserData>('api/data-user/').pipe(shareReplay(1));

  /** Comes anew for each country that the user is in. */
  readonly sbDeprecatedData$ = defer(() => this.user.getUserCountryWithDefault()).pipe(
    distinctUntilChanged(),
    switchMap((country) => this.api.get<CmsDeprecatedData>('api/sb-deprecated-data', { country })),
    shareReplay(1),
  );

  readonly seoSettings$ = this.api
    .get<CmsSeoSettingsJson>('api/seo-settings/')
    .pipe(map(CmsSeoSettings.fromJson), shareReplay(1));

  /** Asks anew at every subscription. */
  getRedirectionsMap(): Observable<CmsRedirectionsMap> {
    return this.api.get('api/301-redirections-map');
  }
}
