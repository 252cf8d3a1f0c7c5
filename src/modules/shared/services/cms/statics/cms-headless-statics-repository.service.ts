import { inject, Injectable } from '@angular/core';
import { CmsContactFormData } from '@modules/shared/models/cms-contact-form-data';
import { Observable } from 'rxjs';
import { CmsHeadlessStaticsService } from './cms-headless-statics.service';
import { CmsLandingsHowToPlay, CmsLandingsMobileApplication } from './cms-landings';
import { CmsStaticsConfigurable } from './cms-statics-configurable';
import { CmsStaticsPromotion } from './cms-statics-promotion';
import { CmsStaticsPromotionDetails } from './cms-statics-promotion-details';

/** What pages read from the headless content service, and send to it. */
@Injectable({ providedIn: 'root' })
export class CmsHeadlessStaticsRepository {
  private readonly service = inject(CmsHeadlessStaticsService);

  getStaticsConfigurableStandard(key: string): Observable<CmsStaticsConfigurable> {
    return this.service.getStaticsConfigurableStandard(key);
  }

  getLandingsHowToPlay(): Observable<CmsLandingsHowToPlay> {
    return this.service.getLandingsHowToPlay();
  }

  getLandingsMobileApplication(): Observable<CmsLandingsMobileApplication> {
    return this.service.getLandingsMobileApplication();
  }

  getPromotions(): Observable<CmsStaticsPromotion[]> {
    return this.service.getPromotions();
  }

  getPromotionDetail(slug: string): Observable<CmsStaticsPromotionDetails> {
    return this.service.getPromotionDetail(slug);
  }

  sendContactFormData(form: CmsContactFormData): Promise<boolean> {
    return this.service.sendContactFormData(form);
  }
}
