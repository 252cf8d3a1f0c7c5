import { inject, Injectable } from '@angular/core';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { CmsContactFormData } from '@modules/shared/models/cms-contact-form-data';
import { recordsFromJson } from '@modules/shared/models/records-from-json';
import { catchError, firstValueFrom, map, Observable, of } from 'rxjs';
import { CmsHeadlessApi } from '../cms-headless-api.service';
import {
  CmsLandingsHowToPlay,
  CmsLandingsHowToPlayJson,
  CmsLandingsMobileApplication,
  CmsLandingsMobileApplicationJson,
  readLandingsHowToPlay,
  readLandingsMobileApplication,
} from './cms-landings';
import {
  CmsStaticsConfigurable,
  CmsStaticsConfigurableJson,
  readStaticsConfigurable,
} from './cms-statics-configurable';
import { CmsStaticsPromotion, CmsStaticsPromotionJson, readStaticsPromotion } from './cms-statics-promotion';
import {
  CmsStaticsPromotionDetails,
  CmsStaticsPromotionDetailsJson,
  readStaticsPromotionDetails,
} from './cms-statics-promotion-details';

/** The pages of the headless content service. Each reader asks anew, and a failure reaches the page. */
@Injectable({ providedIn: 'root' })
export class CmsHeadlessStaticsService {
  private readonly api = inject(CmsHeadlessApi);

  /** The information page with this key. */
  getStaticsConfigurableStandard(key: string): Observable<CmsStaticsConfigurable> {
    return this.api
      .get<CmsStaticsConfigurableJson>(`api/statics-configurable-standard/${encodePathSegment(key)}`)
      .pipe(map(readStaticsConfigurable));
  }

  getLandingsHowToPlay(): Observable<CmsLandingsHowToPlay> {
    return this.api.get<CmsLandingsHowToPlayJson>('api/lp-how-to-play').pipe(map(readLandingsHowToPlay));
  }

  getLandingsMobileApplication(): Observable<CmsLandingsMobileApplication> {
    return this.api.get<CmsLandingsMobileApplicationJson>('api/lp-mobile-app').pipe(map(readLandingsMobileApplication));
  }

  getPromotions(): Observable<CmsStaticsPromotion[]> {
    return this.api
      .get<CmsStaticsPromotionJson[]>('api/statics-promotions-list')
      .pipe(map((list) => recordsFromJson(list, readStaticsPromotion)));
  }

  getPromotionDetail(slug: string): Observable<CmsStaticsPromotionDetails> {
    return this.api
      .get<CmsStaticsPromotionDetailsJson>(`api/statics-promotion-details/${encodePathSegment(slug)}`)
      .pipe(map(readStaticsPromotionDetails));
  }

  /** Whether the support has the message now. */
  sendContactFormData(form: CmsContactFormData): Promise<boolean> {
    return firstValueFrom(
      this.api.post('api/statics-help-contact-form', { data: form.toPayload() }).pipe(
        map(() => true),
        catchError(() => of(false)),
      ),
    );
  }
}
