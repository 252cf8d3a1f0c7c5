import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';

/** Days begin at 00:00 GMT, weeks on Monday. With 1 the next period's start, which is the end of this one. */
export function periodStart(period: MyLimitPeriod, now: number, periodsLater = 0): number {
  const day = new Date(now);
  const [year, month, date] = [day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate()];
  switch (period) {
    case MyLimitPeriod.MONTH:
      return Date.UTC(year, month + periodsLater);
    case MyLimitPeriod.WEEK:
      return Date.UTC(year, month, date - ((day.getUTCDay() + 6) % 7) + 7 * periodsLater);
    case MyLimitPeriod.DAY:
      return Date.UTC(year, month, date + periodsLater);
  }
}
