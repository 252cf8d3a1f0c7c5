/*
 * Writes the classes of the page's header each time the breadcrumb or sub-page in the store
 * changes. The constructor does all the wiring, so injecting the service is enough to start it. A
 * new page first replaces the classes at once. On pre-match and live pages the labels of the
 * groups in the address follow as soon as the tree is there.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import { Store } from '@ngrx/store';
import { selectBreadcrumbAndSubPage } from '@store/router.selector';
import { Breadcrumb } from '@store/router/router-state';
import { EMPTY, filter, map, Observable, switchMap, take } from 'rxjs';

const BACKGROUNDS = 4;

/** Where the header holds the carousel, its classes name the page, so that each section has a background of its own. */
@Injectable({ providedIn: 'root' })
export class HeaderManagerService {
  private readonly sportsGroups = inject(CLASSIC_OFFER)?.sportsGroups;
  /**
   * Looked up once: a header that is added or replaced later is not noticed.
   */
  private readonly headerElement = inject(DOCUMENT).querySelector('header');
  /**
   * A number from 1 to 4, drawn once and then kept for every page until the app is reloaded.
   */
  private readonly backgroundDefaultClass = `background-default-${1 + Math.floor(Math.random() * BACKGROUNDS)}`;

  constructor() {
    const header = this.headerElement;
    if (!header || inject(EnvironmentHelper).environment.carouselLocation !== 'headerComponent') {
      return;
    }
    inject(Store)
      .select(selectBreadcrumbAndSubPage)
      .pipe(
        switchMap(({ breadcrumb, subPage }) => {
          const last = breadcrumb.at(-1);
          // Assigning the whole attribute also removes the labels of the page before. Without a
          // breadcrumb it ends up empty.
          header.className = last ? `subpage ${this.backgroundDefaultClass} background-${subPage ?? ''}` : '';
          // EMPTY still matters on other pages: switching to it drops a lookup that waits for the
          // tree, so late labels can't land on the wrong page.
          return last && ['pre-matches', 'live'].includes(subPage ?? '') ? this.findLabels(last) : EMPTY;
        }),
        takeUntilDestroyed(),
      )
      .subscribe((labels) => header.classList.add(...labels));
  }

  /** The page's sport, region and league, once the tree has come. */
  private findLabels({ routerParams }: Breadcrumb): Observable<string[]> {
    // Parameters that are no number become NaN, which equals no id, so they add no label:
    // "futebol" and "1" give only the label of group 1.
    const ids = routerParams.map(Number);
    return (this.sportsGroups?.getFlattenedData() ?? EMPTY).pipe(
      filter((groups) => groups.length > 0),
      take(1),
      map((groups) => ids.flatMap((id) => groups.find((group) => group.id === id)?.label || [])),
    );
  }
}
