import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { MyBetsPanelService } from './my-bets-panel.service';

/**
 * The menus' way to the user's bets: the betslip panel, which a second press closes; for cashiers, and where the panel has
 * no place, the page of all bets.
 */
@Injectable({ providedIn: 'root' })
export class OpenMyBetsService {
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);
  private readonly toggleService = inject(ToggleService);
  private readonly panel = inject(MyBetsPanelService);
  private readonly body = inject(DOCUMENT).body;
  private readonly hasBetslip = inject(EnvironmentHelper).config.app !== 'authorization-bar';

  showBetslipMyBets(): void {
    if (this.user.isLoggedInAsMerchant() || !this.hasPanel()) {
      void this.navigation.navigateToMyBets();
    } else {
      this.toggleService.toggle();
      this.panel.isBetslipMyBetsVisible$.next(true);
    }
  }

  /** On wide screens it stands beside the page, but not beside every one. The authorization bar has none. */
  private hasPanel(): boolean {
    return (
      this.hasBetslip && (!this.toggleService.standsBesidePage() || this.body.classList.contains('betslip-visible'))
    );
  }
}
