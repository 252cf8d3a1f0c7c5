/*
 * Holds what stays in place while the router outlet swaps one bonus list for another. Its
 * constructor sets up two things for as long as the frame lives: leaving the page when the user
 * signs out, and keeping the scroll position on the way between lists.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router, RouterOutlet } from '@angular/router';
import { AccountMenuComponent } from '@modules/account-menu/account-menu.component';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { leaveWhenSignedOut } from '@modules/user-manager/leave-when-signed-out';
import { filter } from 'rxjs';
import { BonusReleaseNoteComponent } from './bonus-release-note.component';
import { ProfileDetailsComponent } from './profile-details.component';

/** The frame around the lists of the user's bonuses. */
@Component({
  selector: 'my-bonuses-view',
  imports: [AccountMenuComponent, BonusReleaseNoteComponent, ProfileDetailsComponent, RouterOutlet],
  template: `
    <account-menu />
    <bonus-release-note />
    <profile-details />
    <router-outlet />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBonusesViewComponent {
  constructor() {
    leaveWhenSignedOut();
    // When a navigation starts, `router.url` is still the old address. Going from the expired list
    // to the available one thus passes both filters, while a navigation to the very same address
    // or out of the section doesn't. `takeUntilDestroyed()` without an argument needs the
    // injection context of the constructor.
    const router = inject(Router);
    const pageScroll = inject(PageScrollManagerService);
    // The lists stand far below the top: whoever turns from one to another stays there.
    router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        filter(({ url }) => url.startsWith('/br/meus-bonus') && url !== router.url),
        takeUntilDestroyed(),
      )
      .subscribe(() => pageScroll.preventScroll());
  }
}
