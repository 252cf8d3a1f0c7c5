import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { ActivatedRoute, RouterOutlet } from '@angular/router';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { ResultsService } from '@modules/core/api/results/results.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';

/** Holds the list of the placed bets and the pages of each. Meanwhile the header shows no balance. */
@Component({
  selector: 'my-bets',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  // Its pages show what services change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MyBetsComponent {
  constructor() {
    const { itemsPerPage } = inject(ActivatedRoute).snapshot.data;
    inject(MyBetsService).itemsPerPage = itemsPerPage;
    inject(ResultsService).itemsPerPage = itemsPerPage;

    const mobileGuard = inject(MobileGuardService);
    mobileGuard.setAccountBalanceVisibility(false);
    inject(DestroyRef).onDestroy(() => mobileGuard.setAccountBalanceVisibility(true));
  }
}
