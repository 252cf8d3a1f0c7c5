/*
 * Puts the sections on balance and bonuses on one page and gives the two queues their page size.
 * The sections do their own work; what this component adds is to hold back scrolling whenever a
 * navigation starts while it is alive.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { BonusReleaseNoteComponent } from '@modules/my-bonuses/bonus-release-note.component';
import { FreespinQueueComponent } from '@modules/my-bonuses/freespin-queue.component';
import { ProfileDetailsComponent } from '@modules/my-bonuses/profile-details.component';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { filter } from 'rxjs';
import { ActiveBonusesComponent } from './active-bonuses.component';
import { BonusQueueComponent } from './bonus-queue.component';
import { ExpiredBonusesComponent } from './expired-bonuses.component';

/** Where the user's money stands, and what becomes of the bonuses. */
@Component({
  selector: 'balance-and-bonuses',
  imports: [
    ActiveBonusesComponent,
    BonusQueueComponent,
    BonusReleaseNoteComponent,
    ExpiredBonusesComponent,
    FreespinQueueComponent,
    ProfileDetailsComponent,
  ],
  template: `
    <bonus-release-note />
    <profile-details />
    <active-bonuses />
    <freespin-queue [itemsPerPage]="ITEMS_PER_PAGE" />
    <bonus-queue [itemsPerPage]="ITEMS_PER_PAGE" />
    <expired-bonuses />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BalanceAndBonusesComponent {
  /**
   * A field because a template can reach only members of its class. The freespin queue and the
   * bonus queue share the value, so changing it changes both.
   */
  protected readonly ITEMS_PER_PAGE = 10;

  /**
   * NavigationStart is the router's first event for a navigation, so preventScroll is called
   * before the new address takes effect. Each navigation needs its own call. takeUntilDestroyed
   * has no argument here because a constructor is an injection context; moved into a later method
   * it would throw.
   */
  constructor() {
    const pageScroll = inject(PageScrollManagerService);
    // Each list keeps its page in the address, which would bring the user back to the top.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(() => pageScroll.preventScroll());
  }
}
