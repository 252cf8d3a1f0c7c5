/*
 * Draws the bottom navigation and decides, on each scroll event of the window, whether it is
 * hidden. Scrolling down hides it; the top of the page, its end, or enough movement upwards brings
 * it back. This applies to signed-in users in sections that don't block it, and in editions
 * without the trait that keeps the bar. The scroll handler writes one signal, and the template's
 * flag combines that with the state of the betslip.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { injectIsAppBlocked } from '@modules/app-version/app-blocked';
import { OpenMyBetsService } from '@modules/betslip-my-bets/panel/open-my-bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { EarlyCashoutInfoUpdaterService } from '@modules/core/api/early-cashout/early-cashout-info-updater.service';
import { LinkActiveService } from '@modules/shared/services/page/link-active.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { injectHasOwnBets } from '@modules/user-manager/services/has-own-bets';
import { fromEvent } from 'rxjs';
import { MobileMenuBottomService } from './mobile-menu-bottom.service';
import { Vo4UrlChangeNotifyDirective } from './vo4-url-change-notify.directive';

/** How far a signed-in user scrolls up, in pixels, before the bar comes back. */
const MOVE_UP_MENU_THRESHOLD = 30;
/** So near to the end of the page the bar shows, too. */
const END_OF_PAGE = 30;

/** The way to the main sections, from every page. */
@Component({
  selector: 'mobile-bottom',
  imports: [RouterLink, RouterLinkActive, Vo4UrlChangeNotifyDirective, ZvkIconComponent],
  templateUrl: './mobile-bottom.component.html',
  styleUrl: './mobile-bottom.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileBottomComponent {
  private readonly user = inject(UserQueries);
  private readonly mobileMenuBottomService = inject(MobileMenuBottomService);
  private readonly links = inject(LinkActiveService);
  private readonly betslip = inject(ToggleService);
  private readonly traits = inject(EnvironmentHelper).config.traits;

  protected readonly myBets = inject(OpenMyBetsService);
  protected readonly hasOwnBets = injectHasOwnBets();
  protected readonly appBlocked = injectIsAppBlocked();
  protected readonly isSportsBettingLinkActive = toSignal(this.links.isSportsBettingLinkActive$);
  protected readonly isLiveBettingLinkActive = toSignal(this.links.isLiveBettingLinkActive$);
  protected readonly isEsportLinkActive = toSignal(this.links.isEsportLinkActive$);
  protected readonly earlyCashoutCount = toSignal(inject(EarlyCashoutInfoUpdaterService).earlyCashoutCount$);

  /**
   * False until a scroll event says otherwise, so the bar starts out visible.
   */
  private readonly isScrolledAway = signal(false);
  /** A betslip beside the page ends at the bar, and would leave a gap. */
  protected readonly hideBottomNavigation = computed(() => this.isScrolledAway() && !this.betslip.standsBesidePage());
  private previousScrollHeight = 0;
  private moveUpAccumulator = 0;

  constructor() {
    fromEvent(window, 'scroll', { passive: true })
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.onWindowScroll());
  }

  /** Each call compares the page's place with that of the call before: a second listener would see no movement. */
  private onWindowScroll(): void {
    // Where the bar has to stay, an earlier hiding is undone here, at the next scroll event after
    // the user or the section has changed.
    if (!this.loggedAndNotBlockedByService()) {
      this.isScrolledAway.set(false);
      return;
    }
    const offset = window.scrollY;
    const movedUp = this.previousScrollHeight - offset;
    // Sums up movement over successive events, because a slow scroll comes in small steps. From
    // 500 to 485 to 465 it grows to 15 and then 35, which is over 30, so the bar returns. A step
    // down, or none, sets it back to 0.
    this.moveUpAccumulator = movedUp > 0 ? this.moveUpAccumulator + movedUp : 0;
    this.isScrolledAway.set(!this.checkIfShowBottomNavigation(offset));
    this.previousScrollHeight = offset;
  }

  private checkIfShowBottomNavigation(offset: number): boolean {
    // The largest offset the page can reach. With a page of 2000 pixels in a window of 800 it is
    // 1200, so the bar shows from 1170 on. It is measured at each event, since content that loads
    // later makes the page longer.
    const maxOffset = document.documentElement.scrollHeight - window.innerHeight;
    // The offset can fall below 0 where the browser lets the page bounce at the top, hence `<=`.
    return offset <= 0 || offset >= maxOffset - END_OF_PAGE || this.moveUpAccumulator > MOVE_UP_MENU_THRESHOLD;
  }

  /**
   * True where the bar may hide. A sign-in state that is not yet known counts as signed out, and
   * the bar stays.
   */
  private loggedAndNotBlockedByService(): boolean {
    return (
      !this.traits.keepsBottomBar &&
      this.user.isLoggedIn.value === true &&
      !this.mobileMenuBottomService.getBlockBottomMenu()
    );
  }
}
