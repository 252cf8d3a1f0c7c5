import { inject, Injectable } from '@angular/core';
import { askForContentReader } from '@modules/shared/services/helpers/ask-for-content-reader';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { combineLatest, EMPTY, map, merge, Observable, of, switchMap } from 'rxjs';
import { CmsPromotion } from './cms-promotion';

type PromotionTest = (promotion: CmsPromotion) => boolean;

/** Who may see which promotion. */
@Injectable({ providedIn: 'root' })
export class PromotionAudienceService {
  private readonly authorization = inject(AuthorizationService);
  private readonly helper = inject(HelperService);

  private readonly reader$ = this.authorization.sliderInfoResponseSubject$.pipe(
    switchMap((user) => merge(of(user), user ? EMPTY : askForContentReader(this.authorization))),
  );

  /**
   * Whether a promotion runs and is meant for whoever looks, anew for each answer about the user. Until the first one
   * has come, what is for some countries or players alone is for nobody.
   */
  readonly isMeant$: Observable<PromotionTest> = combineLatest([this.reader$, this.authorization.isLoggedIn]).pipe(
    map(
      ([user]) =>
        (promotion) =>
          promotion.active === true && this.helper.checkCmsItemRestriction(promotion, user),
    ),
  );
}
