/*
 * Turns the data of a bet or a jackpot into labelled sums for a coupon. Both summarize functions
 * return the same shape, so the code that prints it needn't know which one it came from. Labels
 * are text keys that still have to be translated, and nothing is kept between calls.
 */
import type { RateFormat } from '@modules/shared/models/rate-format';
import { formatRate } from '../drawing/format-rate';
import type { CouponTextKey } from '../texts';
import type { JackpotCouponData, MyBetCouponData, PreviewCouponData } from './coupon-data';

export interface SummaryEntry<Value = number> {
  readonly label: CouponTextKey;
  readonly value: Value;
}

/** The sums at the foot of a bet coupon. */
export interface CouponSummary {
  readonly winnings: readonly SummaryEntry[];
  readonly tax: SummaryEntry;
  readonly totalStake: SummaryEntry;
  readonly numberOfBets: SummaryEntry;
  readonly totalOdds?: SummaryEntry<string>;
  /** "10%" */
  readonly boost?: string;
  readonly numberOfLines?: SummaryEntry;
  readonly stakePerLine?: SummaryEntry;
}

export function summarizeBet(data: MyBetCouponData | PreviewCouponData, rateType: RateFormat): CouponSummary {
  const { bets, possibleWinnings, totalStake, totalRate } = data;
  const { min, max } = possibleWinnings;
  // With one bet the minimum is set to 0, which the filter below drops: a max of 50 gives one
  // entry. Three bets with min 10 and max 50 give two.
  const isSeveral = bets.length > 1;
  const winnings: SummaryEntry[] = [
    { label: isSeveral ? 'maximumPossibleWinnings' : 'possibleWinnings', value: max },
    { label: 'minimumPossibleWinnings', value: isSeveral ? min : 0 },
  ];
  // Spreading false or undefined adds nothing, so totalOdds is missing unless a combi has a rate.
  // The boost is read from boostValue where that key exists, else from the bonus of a placed bet.
  return {
    winnings: winnings.filter(({ value }) => value),
    tax: { label: 'tax', value: totalStake.tax },
    totalStake: { label: 'totalStake', value: totalStake.gross },
    numberOfBets: { label: 'numberOfBets', value: bets.length },
    ...(data.type === 'combi' &&
      totalRate && { totalOdds: { label: 'totalOdds', value: formatRate(totalRate, rateType) } }),
    boost: readBoost('boostValue' in data ? data.boostValue : 'bonusInfo' in data && data.bonusInfo?.rateBoost?.value),
  };
}

export function summarizeJackpot(data: JackpotCouponData): CouponSummary {
  const { possibleWinnings, totalStake, markets, numberOfLines, stakePerLine } = data;
  const winnings: SummaryEntry[] = [
    { label: 'maximumPossibleWinnings', value: possibleWinnings.max },
    { label: 'minimumPossibleWinnings', value: possibleWinnings.min },
  ];
  // Here numberOfBets counts the markets, hence its label for events.
  return {
    winnings: winnings.filter(({ value }) => value),
    tax: { label: 'tax', value: totalStake.tax },
    totalStake: { label: 'totalStake', value: totalStake.gross },
    numberOfBets: { label: 'numberOfEvents', value: markets.length },
    numberOfLines: { label: 'numberOfLines', value: numberOfLines },
    stakePerLine: { label: 'stakePerLine', value: stakePerLine },
  };
}

/** What the odds are multiplied with, as the share that it adds. */
function readBoost(factor: unknown): string | undefined {
  // A factor of 1.1 gives 10 and so "10%"; rounding removes the floating-point remainder. A factor
  // of 1 gives 0 and a missing one NaN, and neither yields a text.
  const percent = Math.round(100 * (Number(factor) - 1));
  return factor && percent ? `${percent}%` : undefined;
}
