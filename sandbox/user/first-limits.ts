/*
 * Gives the limits that an account starts with, by login, for `PlayerLimits` to be built from.
 */
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import type { StartingLimits } from './player-limits';

const { DAY, WEEK, MONTH } = MyLimitPeriod;
const { DEPOSIT, WAGER, LOST, GAME_SESSION_TIME, REALITY_CHECK_INTERVAL, SINGLE_BET } = MyLimitType;

/**
 * A `next` holds the value to follow and the hours until then: Helena's weekly deposit limit of
 * 800 becomes 1000 in 20 hours.
 */
const byLogin: Readonly<Record<string, StartingLimits>> = {
  helena: {
    limits: [
      { type: DEPOSIT, period: DAY, value: 300, used: 64 },
      { type: DEPOSIT, period: WEEK, value: 800, used: 214, next: { value: 1000, inHours: 20 } },
      { type: DEPOSIT, period: MONTH, value: 0, used: 910 },
      { type: WAGER, period: DAY, value: 200, used: 35 },
      { type: LOST, period: DAY, value: 100, used: 15 },
      { type: LOST, period: WEEK, value: 250, used: 62 },
      { type: GAME_SESSION_TIME, period: DAY, value: 120, used: 95 },
      { type: REALITY_CHECK_INTERVAL, period: DAY, value: 60 },
    ],
  },
  otavio: {
    isPlain: true,
    limits: [
      { type: WAGER, period: WEEK, value: 500, used: 120 },
      { type: LOST, period: WEEK, value: 250, used: 40 },
      { type: DEPOSIT, period: WEEK, value: 400, used: 100, next: { value: 600, inHours: 20 } },
      { type: SINGLE_BET, period: WEEK, value: 50 },
      { type: GAME_SESSION_TIME, period: DAY, value: 120, used: 45 },
    ],
  },
};

/** Everybody else has one that nobody reaches here. */
export function firstLimits(login: string): StartingLimits {
  // Logins in the table get the same object at each call, so it must not be changed in place. The
  // others get a new one, with a monthly deposit limit of 10,000.
  return byLogin[login] ?? { limits: [{ type: DEPOSIT, period: MONTH, value: 10_000 }] };
}
