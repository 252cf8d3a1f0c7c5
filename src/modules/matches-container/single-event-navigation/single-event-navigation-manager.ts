/*
 * Decides what happens when a page turns out to list a single entry. The page reports its list,
 * and the manager compares the direction in which the user came with the one that each action is
 * meant for. Coming forward opens the entry, the browser's back button leads to one more step
 * back, and the breadcrumb leads to the entry above. The navigation to that entry is marked as a
 * breadcrumb step again, so a row of such pages can be passed in one go.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { BreadcrumbManager } from '@modules/shared/services/navigation/breadcrumb-manager';
import { NavigationDirectionService } from '@modules/shared/services/navigation/navigation-direction.service';
import { MatchLinkExtras } from '@modules/shared/services/navigation/single-match-view.service';
import { Store } from '@ngrx/store';
import { selectBreadcrumbAndSubPage } from '@store/router.selector';
import { filter, Observable, take } from 'rxjs';
import { Matches } from '../selectors/match-groups';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';

type Groups = readonly Pick<SportsGroupApi2, 'id'>[];

/**
 * Spares the user a page with a single entry: on the way forward the entry opens at once,
 * on the way back the page is passed over.
 */
@Injectable()
export class SingleEventNavigationManager {
  private readonly direction = inject(NavigationDirectionService);
  private readonly sportsGroups = inject(SportsGroupsApi2Service);
  /** Screens without matches have none. */
  private readonly selectors = inject(MatchesDataSelectors, { optional: true });
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly breadcrumb = new BreadcrumbManager();

  checkNavigationForSportsGroups(groups: Groups): void {
    // An empty list or one with several entries leaves the user on the page. Both calls below are
    // made for a single entry, and whenCame picks the one that fits the direction.
    if (groups.length === 1) {
      this.checkNavigationForwardForSportsGroups(groups);
      this.checkNavigationBack();
    }
  }

  checkNavigationForMatches(
    matches: Matches,
    extras?: MatchLinkExtras,
    parentViewType?: SingleMatchViewParentType,
  ): void {
    if (matches.length === 1) {
      this.checkNavigationForwardForMatches(matches, extras, parentViewType);
      this.checkNavigationBack();
    }
  }

  /** Opens the first group, if the user came forward. */
  checkNavigationForwardForSportsGroups([group]: Groups): void {
    // The length isn't checked here: a direct caller with several groups gets the first one
    // opened, and an empty list does nothing.
    this.whenCame(NavigationDirectionTypes.forwardByRouter, () => {
      if (group) {
        this.sportsGroups.openSportsGroupFromAnywhere(group.id, null, { queryParamsHandling: 'preserve' });
      }
    });
  }

  /** Opens the first match, if the user came forward. */
  checkNavigationForwardForMatches(
    [match]: Matches,
    extras?: MatchLinkExtras,
    parentViewType?: SingleMatchViewParentType,
  ): void {
    this.whenCame(NavigationDirectionTypes.forwardByRouter, () => {
      if (match) {
        // The link stream gives one address and completes, so the subscription needs no clean-up.
        // Without selectors nothing opens.
        this.selectors?.getMatchLink(match, extras, parentViewType).subscribe((link) => this.openWithQuery(link));
      }
    });
  }

  checkNavigationBackBrowser(): void {
    this.whenCame(NavigationDirectionTypes.backByBrowserButton, () => this.location.back());
  }

  /** Goes on to the entry above the page's own. */
  checkNavigationBackBreadcrumb(): void {
    this.whenCame(NavigationDirectionTypes.backByBreadcrumb, () =>
      this.store
        .select(selectBreadcrumbAndSubPage)
        .pipe(take(1))
        .subscribe(({ breadcrumb, subPage }) => {
          // The last entry is the page itself, so the one before it lies above. With a single
          // entry there is none, and the user stays.
          const entry = breadcrumb.at(-2);
          if (entry) {
            // This has to come before the navigation, so that the page above also sees a
            // breadcrumb step. If it saw a forward step and had a single entry, it would open the
            // page that the user has just left.
            this.direction.setNavigateFromBreadcrumb();
            void this.router.navigate(this.breadcrumb.getSeoRouterParams(entry, subPage));
          }
        }),
    );
  }

  getNavigationDirectionType(): Observable<NavigationDirectionTypes> {
    return this.direction.getDirection().pipe(take(1));
  }

  private checkNavigationBack(): void {
    this.checkNavigationBackBrowser();
    this.checkNavigationBackBreadcrumb();
  }

  private whenCame(direction: NavigationDirectionTypes, act: () => void): void {
    // take(1) comes before the filter, so only the first direction received counts. If it differs,
    // the action is dropped and doesn't wait for a later navigation that would fit.
    this.getNavigationDirectionType()
      .pipe(filter((current) => current === direction))
      .subscribe(act);
  }

  private openWithQuery(link: string): void {
    const address = this.router.parseUrl(link);
    // The link's own parameters win over current ones of the same name. From `?filterByTv=true`, a
    // link without a query opens with filterByTv=true.
    address.queryParams = { ...this.router.parseUrl(this.router.url).queryParams, ...address.queryParams };
    void this.router.navigateByUrl(address);
  }
}
