import { inject, Injectable } from '@angular/core';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { MyBetsPanelService } from './my-bets-panel.service';

/** The menus' way to the user's bets: a page for cashiers, and for players the betslip panel, which a second press closes. */
@Injectable({ providedIn: 'root' })
export class OpenMyBetsService {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly toggleService = inject(ToggleService);
  private readonly panel = inject(MyBetsPanelService);

  showBetslipMyBets(): void {
    if (this.authorization.isLoggedInAsMerchant()) {
      void this.navigation.navigateToMyBets();
    } else {
      this.toggleService.toggle();
      this.panel.isVisible$.next(true);
    }
  }
}
