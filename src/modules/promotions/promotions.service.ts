import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { getCmsAppType } from '@modules/shared/device/app-type';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { BehaviorSubject, map, Observable } from 'rxjs';
import { CmsPromotion } from './cms-promotion';

/** Which list of promotions is open; null on all other pages. */
export type PromotionSubPage = 'open' | 'closed' | null;

/** The editors' promotions, the current and the completed ones, each asked for anew by every reader. */
@Injectable({ providedIn: 'root' })
export class PromotionsService {
  private readonly cms = inject(CmsService);
  private readonly config = inject(EnvironmentHelper).config;

  readonly promotionSubPage$ = new BehaviorSubject<PromotionSubPage>(null);

  setPromotionSubPage(subPage: PromotionSubPage): void {
    this.promotionSubPage$.next(subPage);
  }

  fetchPromotions(): Observable<readonly CmsPromotion[]> {
    return this.cms.getPromotions().pipe(map((file) => this.readPromotions(file)));
  }

  fetchCompletedPromotions(): Observable<readonly CmsPromotion[]> {
    return this.cms.getCompletedPromotions().pipe(map((file) => this.readPromotions(file)));
  }

  /** Whether the fields are there at all: an empty text will do. */
  hasMinimumRequiredFields(promotion: object): boolean {
    return (
      Object.hasOwn(promotion, 'title') &&
      Object.hasOwn(promotion, 'description') &&
      this.hasMobileDescription(promotion)
    );
  }

  hasMobileDescription(promotion: object): boolean {
    return getCmsAppType(this.config) === 'web' || Object.hasOwn(promotion, 'mobileDescription');
  }

  private readPromotions(file: unknown): CmsPromotion[] {
    return (Array.isArray(file) ? file : [])
      .map((promotion: object, index): CmsPromotion => ({ ...promotion, index }))
      .filter((promotion) => this.hasMinimumRequiredFields(promotion));
  }
}
