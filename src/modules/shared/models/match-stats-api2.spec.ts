/*
 * Checks the tables, defaults and period numbering of MatchStatsApi2 with records that carry just
 * the keys a test needs. Score tables have the home row first, and a dash stands for a score that
 * is missing.
 */
import { MatchStatsApi2 } from './match-stats-api2';
import { MatchStatisticsJson } from './offer-json';

const statsOf = (json: Partial<MatchStatisticsJson> = {}): MatchStatsApi2 =>
  MatchStatsApi2.fromJson({ match_statistics_id: 1, match_id: 'm:1', ...json });

describe('MatchStatsApi2', () => {
  it('shows what is missing as missing', () => {
    const stats = statsOf();
    expect([stats.scoreHome, stats.scoreAway, stats.pointsHome, stats.periodScoreAway]).toEqual(['-', '-', '', '']);
    expect(stats.volleyballStatsTableMatrix).toEqual([Array(5).fill('-'), Array(5).fill('-')]);
    expect([stats.setCountStatsTableHead, stats.setCountStatsTableMatrix]).toEqual([[], []]);
    expect(stats.basketballShotsTableMatrix).toEqual(Array(10).fill(false));
  });

  it('has a table for every kind of score', () => {
    const stats = statsOf({
      period_scores: { period1_score: { home: 6, away: 4 }, period3_score: { home: 0, away: 1 } },
      details: {
        set_count: 4,
        corner_score: { home: 5, away: 6 },
        yellowcard_score: { home: 1, away: 2 },
        redcard_score: { home: 0, away: 1 },
      },
      current_part_score: { home: '40', away: 'A' },
    });
    expect(stats.footballStatsTableMatrix).toEqual([
      [1, 0, 5],
      [2, 1, 6],
    ]);
    // The columns are the current game followed by sets 1 to 3; set 2 has no score.
    expect(stats.tennisStatsTableMatrix).toEqual([
      ['40', 6, '-', 0],
      ['A', 4, '-', 1],
    ]);
    expect(stats.setCountStatsTableHead).toEqual(['1', '2', '3', '4']);
    expect(stats.setCountStatsTableMatrix[0]).toEqual([6, '-', 0, '-']);
    expect(stats.getAvailableScoresFields()).toEqual(['set1Score', 'set3Score']);
    // The head numbers the columns, so set 3 stands under "2" here.
    expect(stats.availableStatsTableHead).toEqual(['1', '2']);
    expect(stats.availableStatsTableMatrix[1]).toEqual([4, 1]);
  });

  it('numbers the period once it knows the discipline', () => {
    const stats = statsOf({ event_type: 'period', current_period: 8, total_score: { home: 1, away: 1 } });
    // Without a discipline the getter returns before it touches extraInfo.
    expect([stats.periodOrderNumeral, stats.extraInfo]).toEqual([null, '']);
    stats.setDisciplineLabel('football');
    // Array elements are evaluated left to right, so the first read has already refreshed
    // extraInfo for the second.
    expect([stats.periodOrderNumeral, stats.extraInfo]).toEqual([0, 'penalties']);
  });

  // "A" is no number and counts as 0 hits, leaving the minimum of 10 shots; 12 hits stretch the
  // row to 12.
  it.each([
    [undefined, 3, 2, 10],
    ['2-shots', '12', 2, 12],
    ['basketball-shots', 'A', 3, 10],
  ])('discipline %s with %s hits: each counts %i, %i shots', (label, away, points, shots) => {
    const stats = statsOf({ total_score: { home: 0, away } });
    if (label) {
      stats.setDisciplineLabel(label);
    }
    expect(stats.shotPointValue).toBe(points);
    expect(stats.basketballShotsTableMatrix).toHaveLength(shots);
    expect(stats.basketballShotsTableMatrix.filter((hit) => hit)).toHaveLength(Number(away) || 0);
  });
});
