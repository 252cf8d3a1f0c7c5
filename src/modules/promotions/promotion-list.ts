import { DestroyRef, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { combineLatest, map, Observable } from 'rxjs';
import { CmsPromotion } from './cms-promotion';
import { PromotionAudienceService } from './promotion-audience.service';
import { PromotionsService, PromotionSubPage } from './promotions.service';

/** What a list page shows, unset until it has come. While the page lives, the tabs know which of the lists is open. */
export function injectPromotionList(
  subPage: PromotionSubPage,
  fetch: (promotions: PromotionsService) => Observable<readonly CmsPromotion[]>,
): Signal<readonly CmsPromotion[] | undefined> {
  const service = inject(PromotionsService);
  service.setPromotionSubPage(subPage);
  inject(DestroyRef).onDestroy(() => service.setPromotionSubPage(null));
  return toSignal(
    combineLatest([inject(Loader).follow(() => fetch(service)), inject(PromotionAudienceService).isMeant$]).pipe(
      map(([promotions, isMeant]) => promotions.filter(isMeant)),
    ),
  );
}
