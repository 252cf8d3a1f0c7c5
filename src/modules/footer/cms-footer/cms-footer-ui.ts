/*
 * Asks the repository for the settings at each new address and splits the answer into two streams,
 * one for the SEO part and one for the footer. Both come from one shared source, so two
 * subscribers cause one request per page.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { getCmsSeoConfig } from '@modules/shared/models/cms-seo-settings';
import { CmsHeadlessRepository } from '@modules/shared/services/cms/cms-headless-repository.service';
import { catchError, EMPTY, map, shareReplay, startWith, switchMap } from 'rxjs';

/** What the content service has for the end of the present page. */
@Injectable()
export class CmsFooterUi {
  private readonly router = inject(Router);
  private readonly repository = inject(CmsHeadlessRepository);

  /**
   * `startWith` makes a late subscriber begin with the present page. Its value is of no use, since
   * `map` reads the address from the router.
   */
  private readonly currentUrl$ = this.router.events.pipe(
    filterNavigationEnd,
    startWith(undefined),
    map(() => this.router.url),
  );
  /** After a failure the next page asks again. */
  private readonly settings$ = this.currentUrl$.pipe(
    switchMap((url) =>
      this.repository.getSeoSettings().pipe(
        map((settings) => ({ seo: getCmsSeoConfig(url, settings), footer: settings.footerSettings })),
        catchError(() => EMPTY),
      ),
    ),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /**
   * The last answer is replayed while at least one of the two streams has a subscriber.
   */
  readonly cmsSeoSettings$ = this.settings$.pipe(map(({ seo }) => seo));
  readonly cmsFooterSettings$ = this.settings$.pipe(map(({ footer }) => footer));
}
