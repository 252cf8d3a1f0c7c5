import { computed, effect, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Loader } from '@modules/core/loading/loader';
import { isAppPath } from '@modules/shared/helpers/address';
import { Observable } from 'rxjs';
import { CmsPromotion } from './cms-promotion';
import { findPromotion } from './find-promotion';
import { PromotionsService } from './promotions.service';

interface OpenPromotion {
  /** What the address names the promotion by. */
  readonly slug: Signal<string>;
  /** The page to open when there is no such promotion, if the address names one. */
  readonly url: Signal<string | undefined>;
  /** All promotions, unset until they have come. */
  readonly promotions: Signal<readonly CmsPromotion[] | undefined>;
  readonly promotion: Signal<CmsPromotion | undefined>;
  /** What to say in place of a missing promotion. */
  readonly emptyText: Signal<string>;
}

/** The promotion whose page is open, by the given parameter of the page's route. */
export function injectOpenPromotion(
  parameter: string,
  fetch: (promotions: PromotionsService) => Observable<readonly CmsPromotion[]>,
): OpenPromotion {
  const route = inject(ActivatedRoute);
  const service = inject(PromotionsService);
  const params = toSignal(route.params);
  const query = toSignal(route.queryParams);
  const slug = computed((): string => params()?.[parameter] ?? '');
  const promotions = toSignal(inject(Loader).follow(() => fetch(service)));
  return {
    slug,
    url: computed((): string | undefined => query()?.['url']),
    promotions,
    promotion: computed(() => findPromotion(promotions() ?? [], slug())),
    emptyText: computed(() => (promotions()?.length ? 'Não há descrição' : 'A lista está vazia')),
  };
}

/**
 * Opens another page of the app in place of this one as soon as there is one to open. The address may be the visitor's
 * own, so it never leads out of the app. The way back leads past this page.
 */
export function forwardTo(findPage: () => string | undefined): void {
  const router = inject(Router);
  effect(() => {
    const page = findPage();
    if (page && isAppPath(page)) {
      void router.navigateByUrl(page, { replaceUrl: true });
    }
  });
}
