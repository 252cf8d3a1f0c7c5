import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { DeviceTypeService } from '@modules/core/device/device-type.service';
import { ProductType } from '@modules/shared/enums/product-type.enum';
import { CmsMainSlidersJson, CmsSeoSettingsJson } from '@modules/shared/models/cms-json';
import { CmsSeoSettings } from '@modules/shared/models/cms-seo-settings';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { defer, distinctUntilChanged, map, Observable, shareReplay, switchMap } from 'rxjs';

/** The document "data-user"; its further entries belong to who reads them. */
export interface CmsUserData {
  readonly mainSliders?: CmsMainSlidersJson;
}

/** The old content files by their names in camel case. */
export type CmsDeprecatedData = Readonly<Record<string, unknown>>;

/** Old path, with a "/" at its end, to the new address. */
export type CmsRedirectionsMap = Readonly<Record<string, string>>;

/**
 * The documents of the headless content service. Those that are held are asked for when first read, and again by the
 * next reader after a failure.
 */
@Injectable({ providedIn: 'root' })
export class CmsHeadlessService {
  private readonly http = inject(HttpClient);
  private readonly authorization = inject(AuthorizationService);
  private readonly deviceType = inject(DeviceTypeService);
  private readonly helper = inject(EnvironmentHelper);

  readonly userData$ = this.get<CmsUserData>('api/data-user/').pipe(shareReplay(1));

  /** Comes anew for each country that the user is in. */
  readonly sbDeprecatedData$ = defer(() => this.authorization.getUserCountryWithDefault()).pipe(
    distinctUntilChanged(),
    switchMap((country) => this.get<CmsDeprecatedData>('api/sb-deprecated-data', { country })),
    shareReplay(1),
  );

  readonly seoSettings$ = this.get<CmsSeoSettingsJson>('api/seo-settings/').pipe(
    map(CmsSeoSettings.fromJson),
    shareReplay(1),
  );

  /** Asks anew at every subscription. */
  getRedirectionsMap(): Observable<CmsRedirectionsMap> {
    return this.get('api/301-redirections-map');
  }

  private get<Document>(path: string, furtherParams?: { readonly country: string }): Observable<Document> {
    return defer(() => {
      const { environment, config } = this.helper;
      return this.http.get<Document>(environment.gatewaysUrl.cmsHeadlessApiUrl + path, {
        params: {
          productType: ProductType.sportsbook,
          device: this.deviceType.device,
          locale: config.locale,
          ...furtherParams,
        },
      });
    });
  }
}
