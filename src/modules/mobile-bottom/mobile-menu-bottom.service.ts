/*
 * Follows the sub-page in the router's state and keeps a flag that tells whether the bottom bar
 * must stay. The bar's scroll handler asks for the flag at each event, so a change takes effect
 * with the next scroll.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';

/** Keeps the bar at the bottom in its place in some sections, however far their pages scroll. */
@Injectable({ providedIn: 'root' })
export class MobileMenuBottomService {
  private readonly subPagesWithBlockedBottomMenu: readonly (string | undefined)[] = [
    'settings',
    'virtual-sports',
    'payments',
    'my-bets',
    'terms-and-conditions',
    'promotions',
  ];
  private blockBottomMenu = false;

  constructor() {
    inject(Store)
      .select(selectSubPage)
      .pipe(takeUntilDestroyed())
      .subscribe((subPage) => this.setBlockBottomMenu(this.shouldBeBlocked(subPage)));
  }

  getBlockBottomMenu(): boolean {
    return this.blockBottomMenu;
  }

  /**
   * A value set from outside lasts until the store next emits a sub-page, which overwrites it.
   */
  setBlockBottomMenu(isBlocked: boolean): void {
    this.blockBottomMenu = isBlocked;
  }

  /**
   * A route without a sub-page gives undefined, which isn't in the list, so the bar may hide
   * there.
   */
  shouldBeBlocked(subPage: string | undefined): boolean {
    return this.subPagesWithBlockedBottomMenu.includes(subPage);
  }
}
