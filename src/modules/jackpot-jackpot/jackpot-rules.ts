/*
 * Works out what the jackpot screens show: time left, pools by day, outcomes in columns and the
 * number of lines. Nothing here keeps state or changes its arguments, and the clock comes in as
 * `now`, so equal input gives equal results.
 */
import { groupBy, objectValues } from '@modules/shared/helpers/pure-utils';
import { Jackpot, JackpotMarket, JackpotSelection } from './jackpot';

const DAY = 86_400_000;
const HOUR = 3_600_000;
const MINUTE = 60_000;

export interface RemainingTime {
  readonly days: number;
  readonly hours: number;
  readonly minutes: number;
}

/** Nothing once the moment has come. */
export function getRemainingTime(end: string, now: number): RemainingTime | undefined {
  const rest = Date.parse(end) - now;
  // Each unit takes what the larger one leaves, rounded down: 2 days, 3 hours, 5 minutes and 59
  // seconds lose the seconds. A date that can't be parsed gives NaN, fails the comparison and
  // yields undefined too.
  return rest > 0
    ? {
        days: Math.floor(rest / DAY),
        hours: Math.floor((rest % DAY) / HOUR),
        minutes: Math.floor((rest % HOUR) / MINUTE),
      }
    : undefined;
}

export interface JackpotDay {
  readonly dateFrom: Date;
  readonly jackpots: readonly Jackpot[];
}

/** By calendar day, the earliest first. */
export function groupByDay(jackpots: readonly Jackpot[]): JackpotDay[] {
  // The key is the date as written, its first ten characters, whatever the viewer's time zone.
  return objectValues(groupBy(jackpots, ({ dateFrom }) => dateFrom.slice(0, 10)) as Record<string, Jackpot[]>)
    .map((jackpots) => ({ dateFrom: new Date(jackpots[0]?.dateFrom ?? ''), jackpots }))
    .sort((one, other) => +one.dateFrom - +other.dateFrom);
}

export type Columns = Readonly<Record<'home' | 'draw' | 'away', readonly JackpotSelection[]>>;

/** The outcomes of an event by who wins it. */
export function sortIntoColumns({ selections }: JackpotMarket, marketTypeName: string): Columns {
  if (marketTypeName === 'correct_score') {
    // The empty arrays come first, so a column that no score falls into is still a list.
    return { home: [], draw: [], away: [], ...groupBy(selections, findWinner) };
  }
  // Only the three lowest orders get a column. `toSorted` copies, so the market keeps its own
  // order.
  const [home, draw, away] = selections
    .toSorted((one, other) => one.order - other.order)
    .map((selection) => [selection]);
  return { home: home ?? [], draw: draw ?? [], away: away ?? [] };
}

function findWinner({ name }: JackpotSelection): keyof Columns {
  // Without the spaces "1 - 1" splits into two equal strings. Wins compare as numbers, since as
  // strings "10" would come before "9".
  const [home = '', away = ''] = name.replaceAll(/\s/g, '').split('-');
  return home === away ? 'draw' : Number(home) > Number(away) ? 'home' : 'away';
}

/** Each combination of picks is a line. An event without any doesn't count yet, and begins the product anew. */
export function countLines(picks: readonly (readonly unknown[])[]): number {
  // Picks of 2, 0 and 3 run 2, then 0 turned into 1, then 3. No events at all give 1.
  return picks.reduce((lines, { length }) => lines * length || 1, 1);
}
