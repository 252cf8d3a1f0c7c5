import { inject } from '@angular/core';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { TERMINAL_MONEY } from '@modules/core/api/terminal/terminal-money';
import { RegistrationShortType } from '@modules/shared/enums/registration-short-type.enum';
import { isAbove } from '../../base/betslip-amounts';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetType } from '../../enums/bet-type.enum';
import { BetsService } from '../picks/bets.service';
import { TypeCombiService } from '../stakes/type-combi.service';
import { TypeSingleService } from '../stakes/type-single.service';
import { TypeSystemService } from '../stakes/type-system.service';
import { TypeService } from '../stakes/type.service';

/** Whether the betslip can be placed as it stands. */
export abstract class PlacementChecks {
  protected readonly bets = inject(BetsService);
  protected readonly type = inject(TypeService);
  protected readonly single = inject(TypeSingleService);
  protected readonly combi = inject(TypeCombiService);
  protected readonly system = inject(TypeSystemService);
  protected readonly settings = inject(BetslipSettingsService);
  protected readonly errors = inject(ErrorsService);
  protected readonly bonus = inject(BonusService);

  private readonly cash = inject(TERMINAL_MONEY);

  hasUserPermissionToPlaceBet = true;

  /** Screens read it on every frame: it makes no lists. */
  get canBePlaced(): boolean {
    return this.isAllowed() && !this.isNoticeShown(EError.BonusSettingsRestrictions) && this.canPlaceActiveType();
  }

  /** The same, after the rules of the user's bonus were looked at again. */
  checkIfCanBePlaced(): boolean {
    const breaksRules = this.isAllowed() && this.bonus.isActive && this.breaksBonusRules();
    this.errors.keep(EError.BonusSettingsRestrictions, breaksRules);
    return this.canBePlaced;
  }

  /** A shop's machine gives all its money back at once. */
  protected get isPayingOut(): boolean {
    return !!this.cash?.isPayingOut;
  }

  canPlaceSingle(): boolean {
    return (
      this.bets.getNumberOfFixedStakeBets() < 2 &&
      !this.hasShortRegistrationLimit(this.single.possWinsWithoutExtraTax) &&
      this.isEachActiveBet((bet) => this.bets.isBetPlaceable(bet))
    );
  }

  canPlaceCombi(): boolean {
    const { combi } = this;
    return (
      combi.totalStake > 0 &&
      !this.hasShortRegistrationLimit([combi.possWinningWithoutExtraTax]) &&
      !combi.isPossibleWinBelowStake() &&
      !combi.isUnderMinimumStake() &&
      !combi.isLimitExceed() &&
      !combi.isLimitLowerThanMinimumStake() &&
      this.isEachActiveBet(isSound)
    );
  }

  canPlaceSystem(): boolean {
    const { system } = this;
    return (
      system.getAllCombinationsNumber() > 0 &&
      this.isEachActiveBet(isSound) &&
      this.isSystemUpToDate() &&
      !this.hasShortRegistrationLimit(system.possWinsWithoutExtraTax) &&
      system.systems.every(
        (variant) =>
          !variant.selected ||
          (variant.stakePerBet > 0 &&
            !variant.conflict &&
            !system.isPossibleWinBelowStake(variant) &&
            !system.isUnderMinimumStake(variant) &&
            !system.isLimitExceed(variant)),
      )
    );
  }

  /** Whether the user has to complete their registration before they may win so much. */
  hasShortRegistrationLimit(wins: readonly number[]): boolean {
    const limit = this.settings.getShortRegistrationLimits() ?? 0;
    return (
      limit > 0 &&
      this.settings.registrationType === RegistrationShortType.complete &&
      wins.some((win) => isAbove(win, limit))
    );
  }

  private isNoticeShown(id: EError): boolean {
    return this.errors.getError(id).visible;
  }

  private isAllowed(): boolean {
    return (
      this.hasUserPermissionToPlaceBet &&
      !this.isPayingOut &&
      this.bets.getNumberOfBets() > 0 &&
      !this.bonus.isBonusFundsTooLow &&
      !this.isNoticeShown(EError.FixedStakeAlreadyPlaced)
    );
  }

  private canPlaceActiveType(): boolean {
    switch (this.type.activeType) {
      case BetType.Single:
        return this.canPlaceSingle();
      case BetType.Combi:
        return this.canPlaceCombi();
      case BetType.System:
        return this.canPlaceSystem();
    }
  }

  private breaksBonusRules(): boolean {
    const { activeType } = this.type;
    const service = activeType === BetType.Combi ? this.combi : this.single;
    const bets = this.bets.getActiveBets();
    return (
      (activeType === BetType.Combi || (activeType === BetType.Single && this.bets.canShowSingleMultiplierBonus())) &&
      !this.settings.meetsBonusSettingsRestrictions(
        bets.length,
        service.minimalSingleRate,
        service.calculateTotalOdds(bets).decimal,
      )
    );
  }

  /** False without an active bet. */
  private isEachActiveBet(test: (bet: BetslipBet) => boolean): boolean {
    const bets = this.bets.getAllBets();
    return bets.some(({ isActive }) => isActive) && bets.every((bet) => !bet.isActive || test(bet));
  }

  /** The combinations follow the bets a moment later. That of the last variant holds all active bets. */
  private isSystemUpToDate(): boolean {
    const whole = this.system.systems.at(-1)?.combinations[0];
    const bets = this.bets.getAllBets();
    return (
      !!whole && whole.every((bet) => bets.includes(bet)) && bets.every((bet) => bet.isActive === whole.includes(bet))
    );
  }
}

function isSound({ errors, isSuspendedOrNotVisible }: BetslipBet): boolean {
  return errors.length === 0 && !isSuspendedOrNotVisible;
}
