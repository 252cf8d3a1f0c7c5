/*
 * Checks how a sport, an event type, a period number and a score turn into a remark, an ordinal
 * and an extra-time flag. Each row builds a record, runs the calculator on it and reads back the
 * three fields it sets; score comparison is tested on its own.
 */
import { Score, Stats } from './stats';

describe('Stats', () => {
  const level: Score = { home: 1, away: 1 };
  const ahead: Score = { home: 2, away: 1 };

  // The score matters only for the event "period" at the sport's penalty number. Football at 8
  // gives penalties when level; ahead or without a score it is extra time with trunc((8 - 2) / 2)
  // = 3. Chess has no entry in StatsConfig, so its limits are NaN and its numbers count as
  // regular: 3 is the break after period ceil(4 / 2) = 2.
  it.each<[string, string, number, Score | undefined, string, number | null, boolean]>([
    ['football', 'goal', 1, level, '', 1, false],
    ['football', 'goal', 3, level, 'extraTime', 1, true],
    ['football', 'goal', 5, level, 'penalties', 0, false],
    ['football', 'goal', 6, level, 'finished', null, false],
    ['football', 'period', 0, level, '', 1, false],
    ['football', 'period', 1, level, 'endOfPeriod', 1, false],
    ['football', 'period', 2, level, '', 2, false],
    ['football', 'period', 3, level, 'endOfPeriod', 2, false],
    ['football', 'period', 4, level, 'extraTime', 1, true],
    ['football', 'period', 5, level, 'endOfPeriod', 1, true],
    ['football', 'period', 8, level, 'penalties', 0, false],
    ['football', 'period', 8, ahead, 'extraTime', 3, true],
    ['football', 'period', 8, undefined, 'extraTime', 3, true],
    ['football', 'period', 9, level, 'finished', null, false],
    ['football', 'finished', 4, level, 'finished', 0, false],
    ['ice-hockey', 'goal', 4, level, 'extraTime', 3, true],
    ['ice-hockey', 'period', 7, level, 'endOfPeriod', 0, false],
    ['ice-hockey', 'period', 7, ahead, 'endOfPeriod', 3, true],
    ['basketball', 'period', 8, level, 'extraTime', 3, true],
    ['tennis', 'period', 9, level, 'endOfPeriod', 5, false],
    ['tennis', 'point', 7, level, 'penalties', 0, false],
    ['boxing', 'round', 13, level, 'extraTime', null, true],
    ['chess', 'move', 7, level, '', 7, false],
    ['chess', 'period', 3, level, 'endOfPeriod', 2, false],
  ])('%s, "%s" %i, score %j: %j, %j, extra time %j', (sport, eventType, period, score, remark, ordinal, extraTime) => {
    const stats = new Stats({ eventType, period, score });
    stats.getPeriodDependedData(sport);
    expect([stats.extraInfo, stats.periodOrderNumeral, stats.extraTime]).toEqual([remark, ordinal, extraTime]);
  });

  it('compares scores by value and type', () => {
    expect(Stats.isDraw({ home: 1, away: 1 })).toBe(true);
    expect(Stats.isDraw({ home: 2, away: 1 })).toBe(false);
    // Pairs work like objects. The comparison is strict, so '1' and 1 differ, and a missing score
    // is no draw.
    expect([Stats.isDraw([1, 1]), Stats.isDraw(['1', 1]), Stats.isDraw(undefined)]).toEqual([true, false, false]);
  });
});
