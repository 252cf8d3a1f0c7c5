import { Directive, inject, output } from '@angular/core';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { ScrollEnds } from '@modules/shared/directives/scroll-ends';
import { ClickOutsideScopes } from '@modules/shared/enums/click-outside-scopes.enum';
import { NavigateFromTypes } from '@modules/shared/enums/navigate-from-types.enum';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';

/** What the compact menus of sports groups have in common. */
@Directive()
export abstract class BaseGroupsCompactListMenuComponent {
  readonly closeMenu = output<true>();

  leaguesMaxScrollTop = true;
  leaguesMaxScrollBottom = false;

  private readonly sportsGroups = inject(SportsGroupsService);

  /** The click that has opened the menu carries the menu's own scope. */
  clickOutside({ exception }: { readonly exception?: ClickOutsideScopes }): void {
    if (exception !== ClickOutsideScopes.sportsGroupsCompactListComponent) {
      this._closeMenu();
    }
  }

  _closeMenu(): void {
    this.closeMenu.emit(true);
  }

  /** The breadcrumb doesn't offer the page of a single match's group as a way back. */
  openSport({ id, count }: { readonly id: number; readonly count?: unknown }): void {
    const extras = count === 1 ? { fragment: NavigateFromTypes.NAVIGATE_FROM_SINGLE_SPORTS_GROUP } : undefined;
    this.sportsGroups.openSportsGroupFromAnywhere(id, OpenSportsGroupNavigationTypes.prematch, extras);
  }

  onLeaguesScroll({ maxTop, maxBottom }: Pick<ScrollEnds, 'maxTop' | 'maxBottom'>): void {
    this.leaguesMaxScrollTop = maxTop;
    this.leaguesMaxScrollBottom = maxBottom;
  }
}
