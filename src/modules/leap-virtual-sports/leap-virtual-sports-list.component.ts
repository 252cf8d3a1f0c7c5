/*
 * Loads the editors' list of virtual sports through LeapService, groups it by provider for the
 * template and, away from phones, makes sure that one sport is open. The effect in the constructor
 * runs when the list or the login state changes and hands both to welcome(), which moves to the
 * first sport if the address names none. Where the configuration keeps guests out, isBlocked
 * reports it to the template, and welcome() sends a visitor not yet seen signed in to the login.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { injectWholeWidth } from '@modules/main-site-container/inject-whole-width';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { BodyClass } from '@modules/shared/directives/body-class';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { addressOfSport, CmsVirtualSport } from './cms-virtual-sport';
import { LeapRefusalModalComponent } from './leap-refusal-modal.component';
import { LeapService } from './leap.service';

/** The virtual sports by provider, and the place in which one of them opens. */
@BodyClass(['virtual-sports'], ['tessaro', 'zozozozer', 'korvanocom', 'zizovoriv'])
@Component({
  selector: 'leap-virtual-sports-list',
  imports: [
    HtmlPipe,
    LeapRefusalModalComponent,
    LoadStateComponent,
    RouterLink,
    RouterLinkActive,
    RouterOutlet,
    ZvkIconComponent,
  ],
  providers: [Loader],
  templateUrl: './leap-virtual-sports-list.component.html',
  styleUrl: './leap-virtual-sports-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeapVirtualSportsListComponent {
  private readonly router = inject(Router);
  protected readonly navigation = inject(NavigationService);
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  /** Phones leave the choice to the user, and let guests see the list. */
  protected readonly isMobile = inject(MobileGuardService).isMobile;
  /**
   * Initialised after isMobile, which it reads: fields run from top to bottom. On phones it is
   * false whatever the configuration says.
   */
  private readonly keepsGuestsOut = !this.isMobile && keepsGuestsOut(inject(EnvironmentHelper));
  /**
   * Once true it stays so for the life of the component, so signing out here later does not lead
   * to the login page.
   */
  private wasLoggedIn = false;

  protected readonly leap = inject(LeapService);
  protected readonly addressOf = addressOfSport;
  protected readonly isGameOpen = signal(false);
  /** Empty for all of them. */
  protected readonly provider = signal('');
  /**
   * The Set keeps the order of first appearance: sports of the providers A, B, A give A with two
   * sports, then B with one. A list that has not come yet gives no groups.
   */
  protected readonly groups = computed(() => {
    const sports = this.leap.virtualSportsList() ?? [];
    return [...new Set(sports.map(({ provider }) => provider))].map((provider) => ({
      provider,
      sports: sports.filter((sport) => sport.provider === provider),
    }));
  });
  /**
   * Until the login stream has emitted, isLoggedIn() is undefined and counts as a guest.
   */
  protected readonly isBlocked = computed(() => this.keepsGuestsOut && !this.isLoggedIn());

  constructor() {
    injectWholeWidth();
    inject(Loader)
      .follow(() => this.leap.loadVirtualSportsList())
      .pipe(takeUntilDestroyed())
      .subscribe();
    if (!this.isMobile) {
      effect(() => {
        // Both signals are read before the check for a first sport, so a change of either runs the
        // effect again. An empty or missing list does nothing.
        const [first, ...others] = this.leap.virtualSportsList() ?? [];
        const isLoggedIn = !!this.isLoggedIn();
        if (first) {
          // Untracked, so that signals read inside welcome() do not become triggers of this
          // effect.
          void untracked(() => this.welcome([first, ...others], isLoggedIn));
        }
      });
    }
  }

  /** Opens the first game, unless one is open. A guest who may not see it is asked to sign in, but only on arrival. */
  private async welcome(sports: readonly [CmsVirtualSport, ...CmsVirtualSport[]], isLoggedIn: boolean): Promise<void> {
    // The router gives the address percent-encoded, while the sport's url is compared in its
    // decoded form.
    const address = decodeURIComponent(this.router.url);
    if (!sports.some(({ url }) => address.includes(url))) {
      // Replacing the entry keeps the back button from returning to the bare address, which would
      // only lead here again. The await lets this navigation end before one to the login starts,
      // as a newer navigation cancels a running one.
      await this.router.navigateByUrl(addressOfSport(sports[0]), { replaceUrl: true });
    }
    this.wasLoggedIn ||= isLoggedIn;
    if (this.keepsGuestsOut && !this.wasLoggedIn) {
      void this.navigation.navigateToLogin();
    }
  }
}

/**
 * Each flag counts for its own kind of app: the mobile one for any app name containing 'mobile',
 * the web one for exactly 'web'. Any other name keeps nobody out.
 */
function keepsGuestsOut({ config, environment: { mobile, web } }: EnvironmentHelper): boolean {
  return !!(
    (mobile.blockVirtualSportsForGuests && config.app.includes('mobile')) ||
    (web.blockVirtualSportsForGuests && config.app === 'web')
  );
}
