/*
 * Builds the models that a bet holds from records of the second-generation offer, and brings those
 * of an existing bet up to date. The builders copy what they need into new objects, and
 * `renewMarket` merges a later state into copies. Nothing is kept between calls, and no record
 * passed in is changed, so the caller has to put the results in place itself.
 */
import { keyByFirst } from '@modules/shared/helpers/pure-utils';
import { Market } from '@modules/shared/models/market';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { Match } from '@modules/shared/models/match';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { Rate } from '@modules/shared/models/rate';
import { RateApi2 } from '@modules/shared/models/rate-api2';
import { Selection } from '@modules/shared/models/selection';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { SelectionNameApi2 } from '@modules/shared/models/selection-name-api2';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Stats } from '@modules/shared/models/stats';
import { BetRecords } from './betslip-bet';
import { changedRate } from './changed-rate';

/** Writes records of the second generation in the form in which the betslip keeps those of both. */
export class BetslipApi2Helpers {
  /**
   * Line and state may come from a newer record than the rest; without one they are the market's
   * own. The id and the fixed stake come from `market` in either case.
   */
  static getPartialRequiredMarket(
    market: MarketApi2,
    { name }: Pick<MarketWithNamesApi2, 'name'>,
    { line, state: { isSuspended, isVisible } }: Pick<MarketApi2, 'line' | 'state'> = market,
  ): Market {
    const { id, fixedStake } = market;
    return new Market({ id, name, line, isSuspended, isVisible, fixedStake });
  }

  /**
   * A separate state decides only on suspended and visible; live and pre-match are read from the
   * match itself. Without statistics the stats hold nothing but the info text.
   */
  static getPartialRequiredMatch(
    match: MatchApi2,
    matchStats?: MatchStatsApi2 | null,
    { state: { isSuspended, isVisible } }: Pick<MatchApi2, 'state'> = match,
  ): Match {
    const { id, date, sportsGroups, state, participants } = match;
    return new Match({
      id,
      date,
      sportsGroups: sportsGroups.map((group) => new SportsGroup(group)),
      isSuspended,
      isVisible,
      isLive: state.isLive,
      isPre: state.isPre,
      participants: { ...participants },
      stats: new Stats({
        info: MatchApi2.prepareMatchStatsInfo(match, matchStats),
        ...(matchStats && BetslipApi2Helpers.getScoreAndClock(matchStats)),
      }),
    });
  }

  /**
   * A score of null becomes undefined; the other fields pass as they are.
   */
  static getScoreAndClock(stats: MatchStatsApi2): Partial<Stats> {
    const { score, currentMinute, remainingTime, period, eventType } = stats;
    return { score: score ?? undefined, currentMinute, remainingTime, period, eventType };
  }

  /** A selection that has no description has no name. */
  static getNewSelection(
    { id, order }: SelectionApi2,
    description: SelectionNameApi2 | undefined,
    rate: RateApi2,
  ): Selection {
    return new Selection({ id, isSuspended: false, name: description?.name ?? '', order, rate: new Rate({ ...rate }) });
  }

  /** Every selection with its own odds, market by market. */
  static extractSelectionsFromMarkets(
    markets: readonly MarketApi2[],
    descriptions: readonly Pick<MarketWithNamesApi2, 'selections'>[],
  ): Selection[] {
    // Looked up by id, so that markets and descriptions needn't come in the same order or number.
    const names = keyByFirst(
      descriptions.flatMap(({ selections }) => selections),
      ({ id }) => id,
    );
    return markets
      .flatMap(({ selections }) => selections)
      .map((selection) => BetslipApi2Helpers.getNewSelection(selection, names[selection.id], selection.rate));
  }

  /** What a bet has of its market, as the offer has it now. A selection that isn't told of stays as it is. */
  static renewMarket(
    { market, selection, isClosed }: BetRecords,
    { state, fixedStake, line, selections }: Pick<MarketApi2, 'state' | 'fixedStake' | 'line' | 'selections'>,
  ): Pick<BetRecords, 'market' | 'selection' | 'isClosed'> {
    // Compared as text, since a bet's id may be a number: 17 finds "17". If the odds go from 1.50
    // to 1.60, the new ones are marked as increased. When nothing is found, the market is renewed
    // all the same, while the closed flag stays as it was.
    const now = selections.find(({ id }) => id === String(selection.id));
    return {
      market: { ...market, line, isSuspended: state.isSuspended, isVisible: state.isVisible, fixedStake },
      selection: now
        ? { ...selection, isSuspended: now.state.isSuspended, rate: changedRate(selection.rate, now.rate) }
        : selection,
      isClosed: now ? now.state.isClosed : isClosed,
    };
  }
}
