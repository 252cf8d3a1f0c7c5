/*
 * Ties the printing of coupons to the life of the app's frame. The constructor sets up two
 * subscriptions: each placed bet goes to the printing service, and the code that draws coupons is
 * loaded once the first page is shown. Both end with the component, and takeUntilDestroyed()
 * without an argument works just because it is called while the constructor runs.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { BetCopyTypes } from '@modules/shared/enums/bet-copy-types.enum';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filter, first } from 'rxjs';
import { CouponDrawingService } from './coupon-drawing.service';
import { PersonalWebsocketService } from './personal-websocket.service';

/** Prints every bet that is placed on a device with a printer. It shows nothing, and stands in the frame. */
@Component({ selector: 'coupon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class CouponComponent {
  constructor() {
    const bets = inject(PersonalWebsocketService);
    const settings = inject(BetslipSettingsService);
    const user = inject(UserQueries);
    const { merchantBetCopy } = inject(EnvironmentHelper).environment.merchant;
    inject(PlacementNoticesService)
      .placed$.pipe(filter(isFilled), takeUntilDestroyed())
      .subscribe((bet) => {
        // The login is looked up for each bet, since merchants come and go while this component
        // stays. The setting for copies is read once.
        const withCopy = merchantBetCopy !== BetCopyTypes.NONE && user.isLoggedInAsMerchant();
        // The tax is the one that holds at the moment of placing. It goes into a new object, so
        // the bet that other listeners get stays as it is.
        void bets.printPlacedBet({ ...bet, tax: settings.getTax() }, withCopy);
      });
    const drawing = inject(CouponDrawingService);
    inject(FirstPageService)
      .isShown$.pipe(first(Boolean), takeUntilDestroyed())
      .subscribe(() => void drawing.load());
  }
}
