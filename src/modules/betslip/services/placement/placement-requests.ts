/*
 * Turns the picks and stakes of the betslip into the request that places them, and adds the
 * totals, tax and winnings for a coupon. A request joins the shared fields with bets that
 * prepareBet builds, and getCouponData pairs it with the service that knows the amounts of the
 * same bet type. Writing a system also sets systemData, which the coupon takes over afterwards, so
 * the request has to be built first. prepareSystemData goes the other way and sums up bets that
 * were placed.
 */
import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { MyBet, MyBetItem } from '@modules/shared/models/my-bet';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetType } from '../../enums/bet-type.enum';
import { BetslipCouponData, PlaceBetRequest, PlaceBetRequestBet, SystemData } from '../../models/place-bet';
import { PlacementChecks } from './placement-checks';
import { TaxService } from '../stakes/tax.service';
import { ValidationService } from './validation.service';

/** The summary of a placed system. */
export interface PlacedSystemSummary {
  /** Each selection once. */
  readonly betItems: readonly MyBetItem[];
  readonly types: string | readonly string[];
  readonly numberOfBets: number;
}

/** Writes the betslip as the server wants it, and as it stands on a coupon. Nothing in it changes later. */
export abstract class PlacementRequests extends PlacementChecks {
  protected readonly validation = inject(ValidationService);
  private readonly tax = inject(TaxService);
  protected readonly isApi2 = inject(EnvironmentHelper).environment.api2Enabled;

  /** Of the last system that was written. */
  systemData?: SystemData;

  prepareSharedData(type = this.type.activeType): Omit<PlaceBetRequest, 'bets'> {
    // The bet type serves as an index into the three names, so their order has to agree with the
    // values of the enum.
    return {
      bet_mode: this.validation.betMode,
      currency: this.settings.getCurrency(),
      rate_type: this.settings.getStringRateFormat(),
      type: (['single', 'combi', 'system'] as const)[type],
      tax: this.settings.getPlaceBetTax(),
    };
  }

  /** Without amounts each bet has its own stake. */
  prepareBet(bets: readonly BetslipBet[], stakePerItem?: number, totalStake?: number): PlaceBetRequestBet {
    // A stake per item of 0 counts as not given, as does a total of 0 below: the pick's own stake
    // is taken then.
    const stakeOf = ({ stake }: BetslipBet): number => stakePerItem || stake;
    // With several picks the amount stands in total_stake alone and the items carry 0. One pick
    // with a stake of 5 gives an item stake of 5, a total of 5 and the type 'single', also within
    // a system.
    return {
      bet_items: bets.map((bet) => ({
        is_banker: bet.isBanker,
        [this.isApi2 ? 'hash' : 'id']: bet.selection.id,
        rate: { ...bet.selection.rate },
        stake: bets.length > 1 ? 0 : stakeOf(bet),
      })),
      total_stake: totalStake || bets.reduce((sum, bet) => sum + stakeOf(bet), 0),
      type: bets.length > 1 ? 'combi' : 'single',
    };
  }

  prepareSingleBets(): PlaceBetRequest {
    const bets = this.bets.getActiveBets().map((bet) => this.prepareBet([bet]));
    return { ...this.prepareSharedData(BetType.Single), bets };
  }

  prepareCombiBets(): PlaceBetRequest {
    const bet = this.prepareBet(this.bets.getActiveBets(), undefined, this.combi.totalStake);
    return { ...this.prepareSharedData(BetType.Combi), bets: [bet] };
  }

  prepareSystemBets(): PlaceBetRequest {
    const variants = this.system.systems.filter(({ selected }) => selected);
    // Three picks of which two have to win get the label "2/3".
    const types = variants.map(({ numberOfWinBets, combinations, stakePerBet }) => ({
      label: `${numberOfWinBets}/${this.bets.getNumberOfBets()}`,
      numberOfBets: combinations.length,
      stakePerBet,
    }));
    this.systemData = { types, numberOfBets: types.reduce((sum, { numberOfBets }) => sum + numberOfBets, 0) };
    // A bet is written for each combination of the chosen variants. With 4 per bet, a pair has a
    // total of 4 and items of 0, while a combination of one pick has 4 in both places.
    const bets = variants.flatMap(({ combinations, stakePerBet }) =>
      combinations.map((combination) => this.prepareBet(combination, stakePerBet / combination.length, stakePerBet)),
    );
    return { ...this.prepareSharedData(BetType.System), bets };
  }

  getCouponData(type: BetType): BetslipCouponData {
    // This has to run before systemData is read below, since it is the step that sets it for a
    // system.
    const [service, request] = this.prepare(type);
    const { totalStake, possMinWinnings, possMaxWinnings, possWinning } = service;
    // A maximum of 0, or none, gives way to possWinning.
    return {
      ...request,
      totalStake: this.splitStake(totalStake),
      possibleWinnings: { min: possMinWinnings, max: possMaxWinnings || possWinning },
      ...(type === BetType.Combi && { totalRate: this.combi.calculateTotalOdds(this.bets.getAllBets()) }),
      systemData: this.systemData,
    };
  }

  /**
   * The bet is written whether it is active or not, and one pick has one possible win, so minimum
   * and maximum are the same.
   */
  getFastBetCouponData(bet: BetslipBet): BetslipCouponData {
    const win = this.tax.adjustExtraTax(this.bets.betPossibleWin(bet));
    return {
      ...this.prepareSharedData(BetType.Single),
      bets: [this.prepareBet([bet])],
      totalStake: this.splitStake(bet.stake),
      possibleWinnings: { min: win, max: win },
    };
  }

  /** With `asList` there is one type for each placed bet; else each once, in one text. */
  prepareSystemData({ bets }: Pick<MyBet, 'bets'>, asList = false): PlacedSystemSummary {
    const items = bets.flatMap(({ betItems }) => betItems);
    const ids = items.map(({ selection }) => selection.id);
    // A pick comes back in several combinations of a system; its first appearance is kept.
    const betItems = items.filter(({ selection }, index) => ids.indexOf(selection.id) === index);
    // The pairs of three picks give "2/3" three times. The order is that of text, so "10/12" would
    // stand before "2/12".
    const types = bets.map((bet) => `${bet.betItems.length}/${betItems.length}`).sort();
    return { betItems, types: asList ? types : [...new Set(types)].join(', '), numberOfBets: items.length };
  }

  private prepare(type: BetType) {
    switch (type) {
      case BetType.Single:
        return [this.single, this.prepareSingleBets()] as const;
      case BetType.Combi:
        return [this.combi, this.prepareCombiBets()] as const;
      case BetType.System:
        return [this.system, this.prepareSystemBets()] as const;
    }
  }

  /**
   * The tax is what adjustTax takes off: if it leaves 88 of 100, the tax is 12.
   */
  private splitStake(gross: number): BetslipCouponData['totalStake'] {
    return { gross, tax: roundStake(gross - this.tax.adjustTax(gross)) };
  }
}
