import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AccountMenuComponent } from '@modules/account-menu/account-menu.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { UserPagesComponent } from '@modules/user-manager/user-pages.component';
import { Store } from '@ngrx/store';
import { selectRouterUrl } from '@store/router.selector';
import { debounceTime, filter, first, of, switchMap } from 'rxjs';

const BRANDS_WITH_MENU: readonly string[] = ['zozozozer', 'korvanocom', 'zizovoriv'];
const INBOX = /caixa(%20| )de(%20| )entrada/;

/** The frame around the account pages. Messages have a way back of their own, so no menu stands above them. */
@Component({
  selector: 'settings',
  imports: [AccountMenuComponent, UserPagesComponent],
  template: `
    @if (menuVisible()) {
      <account-menu />
    }
    <user-pages />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsComponent {
  private readonly brand = inject(EnvironmentHelper).config.brand;
  private readonly url = inject(Store).selectSignal(selectRouterUrl);

  protected readonly menuVisible = computed(() => BRANDS_WITH_MENU.includes(this.brand) && !INBOX.test(this.url()));

  constructor() {
    const navigation = inject(NavigationService);
    const router = inject(Router);
    const navigationSettled$ = router.events.pipe(
      first(
        (event) =>
          event instanceof NavigationEnd || event instanceof NavigationCancel || event instanceof NavigationError,
      ),
    );
    inject(AuthorizationService)
      .isLoggedIn.pipe(
        // Who signs in over somebody else stays.
        debounceTime(0),
        filter((isLoggedIn) => isLoggedIn === false),
        // Who is leaving already needs no other way.
        switchMap(() => (router.currentNavigation() ? navigationSettled$ : of(null))),
        takeUntilDestroyed(),
      )
      .subscribe(() => void navigation.navigateToHomePage());
  }
}
