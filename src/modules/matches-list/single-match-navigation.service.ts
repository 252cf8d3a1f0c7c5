import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { Match } from '@modules/shared/models/match';
import { isPageCovered } from '@modules/shared/services/navigation/has-dialog';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { Store } from '@ngrx/store';
import { selectIsEsport } from '@store/router.selector';

/** Which list may open its match by itself. Only such a list is passed over on the way back. */
export interface OpeningRules {
  readonly isAllowed: boolean;
  /** Within the e-sports section the match opens all the same. */
  readonly isAllowedForEsport: boolean;
}

/**
 * Spares the user a list with a single match: on the way forward the match takes the place of its page, on the way back
 * the page is passed over. Of several lists on a page one may do so.
 */
@Injectable({ providedIn: 'root' })
export class SingleMatchNavigation {
  private readonly router = inject(Router);
  private readonly matchView = inject(SingleMatchViewService);
  private readonly isEsport = inject(Store).selectSignal(selectIsEsport);
  /** The navigation that showed the page that was last passed over. */
  private passedOver?: number;

  pass(match: Match, manager: SingleEventNavigationManager, rules: OpeningRules): void {
    const page = this.router.lastSuccessfulNavigation()?.id;
    const isLeaving = !!this.router.currentNavigation() || page === this.passedOver;
    const isAllowed = this.isEsport() ? rules.isAllowedForEsport : rules.isAllowed;
    if (!isAllowed || isLeaving || isPageCovered(this.router.parseUrl(this.router.url))) {
      return;
    }
    manager.getNavigationDirectionType().subscribe((direction) => {
      this.passedOver = page;
      if (direction !== NavigationDirectionTypes.forwardByRouter) {
        manager.checkNavigationBackBrowser();
        manager.checkNavigationBackBreadcrumb();
      } else {
        const queryParams = this.isEsport() ? { fromEsport: 'true' } : undefined;
        this.matchView.openMatch(match, { queryParams, replaceUrl: true });
      }
    });
  }
}
