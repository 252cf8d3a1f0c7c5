import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';

type Values = Readonly<Record<string, unknown>>;

/** Whether a player would allow a single bet more than all bets of a day. Other periods can't be compared. */
export function isSingleBetAboveDay(values: Values): boolean {
  const isDaily = ['single_bet_limit_period', 'wager_limit_period'].every((name) => values[name] === MyLimitPeriod.DAY);
  const [singleBet, wager] = [Number(values['single_bet_limit']), Number(values['wager_limit'])];
  return isDaily && wager > 0 && singleBet > wager;
}
