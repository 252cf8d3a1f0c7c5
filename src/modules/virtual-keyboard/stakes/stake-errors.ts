/*
 * Merges three partial answers about a field: on the bet with its selection id, on the system's
 * variant at its index, and on the active bet type. StakeKeypadService lays the result over
 * NO_STAKE_ERRORS, so a key that is left out means no error. The keys beginning with multi say
 * that at least one of several bets or variants is concerned, but not which.
 */
import { inject, Injectable } from '@angular/core';
import { SelectionErrorsData } from '@modules/betslip-errors-list/selection-errors-data';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { KeyboardTarget, StakeKind } from '../keyboard-target';

type Errors = Partial<SelectionErrorsData>;

/**
 * Has each key, so that partial answers spread over it give a complete object and no error of an
 * earlier field stays behind.
 */
export const NO_STAKE_ERRORS: SelectionErrorsData = {
  possibleWinBelowStake: false,
  underMinimumStake: false,
  limitExceed: false,
  multiLimitExceed: false,
  multiUnderMinimumStake: false,
  multiPossibleWinBelowStake: false,
  minimumStake: 0,
  limit: 0,
};

/** Looks up what the betslip has against the stake of a field. */
@Injectable({ providedIn: 'root' })
export class StakeErrors {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly combi = inject(TypeCombiService);
  private readonly system = inject(TypeSystemService);

  /**
   * The active type comes last and overwrites equal keys: with Combi active, its limit replaces
   * that of the field's own bet. For a pick's field with Single active it adds nothing, and the
   * bet's own answer stands.
   */
  of(target: KeyboardTarget): Errors {
    return { ...this.ofBetField(target), ...this.ofVariantField(target), ...this.ofActiveType(target.kind?.()) };
  }

  /**
   * Empty for a field without an id and for a bet that is no longer in the betslip.
   */
  private ofBetField(target: KeyboardTarget): Errors {
    const id = target.selectionId?.();
    const bet = id && this.bets.findBet(id);
    return bet ? this.ofBet(bet) : {};
  }

  private ofVariantField(target: KeyboardTarget): Errors {
    // The index -1 finds no variant, so fields without an index get an empty answer. A variant
    // with a stake of 0 per bet isn't judged either.
    const variant = this.system.systems[target.systemIndex?.() ?? -1];
    return variant && variant.stakePerBet !== 0
      ? {
          possibleWinBelowStake: this.system.isPossibleWinBelowStake(variant),
          underMinimumStake: this.system.isUnderMinimumStake(variant),
          limitExceed: this.system.isLimitExceed(variant),
          limit: variant.limit,
        }
      : {};
  }

  private ofActiveType(kind: StakeKind | undefined): Errors {
    switch (this.type.activeType) {
      case BetType.Single:
        return this.ofSingles(kind);
      case BetType.Combi:
        return {
          possibleWinBelowStake: this.combi.isPossibleWinBelowStake(),
          underMinimumStake: this.combi.isUnderMinimumStake(),
          limitExceed: this.combi.isLimitExceed(),
          limit: this.combi.limit,
        };
      case BetType.System:
        // The field of a variant has its answer from ofVariantField; errors of the other variants
        // would only mislead there.
        return kind === 'variant' ? {} : this.ofSystem();
    }
  }

  private ofSingles(kind: StakeKind | undefined): Errors {
    const bets = this.bets.getAllBets();
    if (kind === 'pick' || kind === 'fast bet') {
      return {};
    }
    // A lone bet is named exactly, with its limit. Stakes of 0.5 and 20 with a minimum of 1 and a
    // limit of 10 for the second set multiUnderMinimumStake and multiLimitExceed instead. Without
    // bets all three are false.
    return bets.length === 1
      ? this.ofBet(bets[0]!)
      : {
          multiLimitExceed: bets.some((bet) => this.bets.isBetLimitExceed(bet)),
          multiUnderMinimumStake: bets.some((bet) => this.bets.isBetUnderMinimumStake(bet)),
          multiPossibleWinBelowStake: bets.some((bet) => this.bets.isBetPossibleWinBelowStake(bet)),
        };
  }

  private ofSystem(): Errors {
    // What is wrong with a variant that isn't selected doesn't count for the total.
    const variants = this.system.systems.filter(({ selected }) => selected);
    return {
      multiLimitExceed: variants.some((variant) => this.system.isLimitExceed(variant)),
      multiUnderMinimumStake: variants.some((variant) => this.system.isUnderMinimumStake(variant)),
      multiPossibleWinBelowStake: variants.some((variant) => this.system.isPossibleWinBelowStake(variant)),
    };
  }

  private ofBet(bet: BetslipBet): Errors {
    return {
      possibleWinBelowStake: this.bets.isBetPossibleWinBelowStake(bet),
      underMinimumStake: this.bets.isBetUnderMinimumStake(bet),
      limitExceed: this.bets.isBetLimitExceed(bet),
      limit: bet.limit ?? 0,
    };
  }
}
