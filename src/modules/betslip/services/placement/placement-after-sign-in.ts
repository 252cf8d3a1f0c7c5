import { inject, Injectable } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { UserQueries } from '@modules/shared/user/user-queries';
import { catchError, first, map, Observable, of, takeUntil, timeout } from 'rxjs';
import { Placement } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';

/** The placement that waits while its user signs in. */
@Injectable({ providedIn: 'root' })
export class PlacementAfterSignIn {
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);
  private readonly bets = inject(BetsService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly bonus = inject(BonusService);
  private waiting?: Placement;

  constructor() {
    whenUserGoes(() => (this.waiting = undefined));
  }

  /** Leads to the sign-in. Without a placement nothing is placed after it. */
  signInFor(placement?: Placement): void {
    this.waiting = placement;
    this.user.isLoggingFromPlaceBetButton = !!placement;
    void this.navigation.navigateToLogin();
  }

  /** It waits for one sign-in: whatever comes of it, no later one places it. */
  take(): Placement | undefined {
    const placement = this.user.isLoggingFromPlaceBetButton ? this.waiting : undefined;
    this.user.isLoggingFromPlaceBetButton = false;
    this.waiting = undefined;
    return placement;
  }

  /** Whether it can still be placed, as soon as the balance is there: only that tells the user's currency. */
  check(placement: Placement, canBePlaced: () => boolean): Observable<boolean> {
    return this.user.balanceSource.pipe(
      first(isFilled),
      timeout(ANSWER_LIMIT),
      map(() => {
        // What was written for the user's own money isn't held to the rules of a bonus that the sign-in has brought.
        this.bonus.toggle(false);
        return this.isAsExpected(placement) && canBePlaced();
      }),
      catchError(() => of(false)),
      takeUntil(this.user.userGone$),
    );
  }

  /**
   * The user has seen the stake in one currency, and what they have to do first has been opened already. Picks that have
   * gone meanwhile may have been placed.
   */
  private isAsExpected({ coupon, rates }: Placement): boolean {
    this.bets.followOtherPages();
    return (
      rates.every(({ id }) => this.bets.findBet(id)) &&
      coupon.currency === this.settings.getCurrency() &&
      !this.user.isLoggedInAsMerchant() &&
      this.user.checkNewTermsHasBeenAccepted()
    );
  }
}
