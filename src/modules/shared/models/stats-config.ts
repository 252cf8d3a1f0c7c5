/**
 * How the statistics feed numbers the periods of a sport. It counts either the periods alone,
 * or periods and the breaks after them, from 0. A value that a sport lacks is absent.
 */
export interface SportPeriods {
  /** The number by which the feed names the sport. */
  readonly sportKind?: number;
  /** How many regular periods there are. */
  readonly maxNormalPeriod?: number;
  /** The number that means finished, when periods alone are counted. */
  readonly finishPeriod?: number;
  /** How many overtime periods may follow the regular ones. */
  readonly overTimePeriods?: number;
  /** The number that means finished, when breaks are counted too. */
  readonly periodFinishPeriod?: number;
  /** The number at which a level score means penalties, when breaks are counted too. */
  readonly periodOverTimeSecondEndPeriod?: number;
}

/** By the label of the discipline. */
export const StatsConfig: Readonly<Record<string, SportPeriods>> = {
  football: {
    maxNormalPeriod: 2,
    finishPeriod: 6,
    overTimePeriods: 2,
    periodFinishPeriod: 9,
    periodOverTimeSecondEndPeriod: 8,
  },
  tennis: { maxNormalPeriod: 5, finishPeriod: 6, overTimePeriods: 0, periodFinishPeriod: 9 },
  volleyball: { sportKind: 5, maxNormalPeriod: 5, finishPeriod: 6, overTimePeriods: 0, periodFinishPeriod: 9 },
  'ice-hockey': {
    maxNormalPeriod: 3,
    finishPeriod: 6,
    overTimePeriods: 1,
    periodFinishPeriod: 9,
    periodOverTimeSecondEndPeriod: 7,
  },
  basketball: { sportKind: 3, maxNormalPeriod: 4, finishPeriod: 6, overTimePeriods: 1, periodFinishPeriod: 9 },
  'american-football': { maxNormalPeriod: 4, finishPeriod: 6, overTimePeriods: 1, periodFinishPeriod: 10 },
  badminton: { maxNormalPeriod: 3, finishPeriod: 4, overTimePeriods: 0, periodFinishPeriod: 7 },
  baseball: { maxNormalPeriod: 9, finishPeriod: 10, overTimePeriods: 1, periodFinishPeriod: 19 },
  cricket: { maxNormalPeriod: 4, finishPeriod: 5, overTimePeriods: 0, periodFinishPeriod: 9 },
  'beach-volleyball': { sportKind: 14, maxNormalPeriod: 3, finishPeriod: 4, overTimePeriods: 0, periodFinishPeriod: 7 },
  darts: { maxNormalPeriod: 9, finishPeriod: 10, overTimePeriods: 0, periodFinishPeriod: 19 },
  handball: { maxNormalPeriod: 2, finishPeriod: 4, overTimePeriods: 0, periodFinishPeriod: 8 },
  'rugby-league': { maxNormalPeriod: 2, finishPeriod: 4, overTimePeriods: 1, periodFinishPeriod: 9 },
  'rugby-union': { maxNormalPeriod: 2, finishPeriod: 4, overTimePeriods: 1, periodFinishPeriod: 9 },
  snooker: { maxNormalPeriod: 40, finishPeriod: 41, overTimePeriods: 0, periodFinishPeriod: 80 },
  'table-tennis': { maxNormalPeriod: 7, finishPeriod: 8, overTimePeriods: 0, periodFinishPeriod: 15 },
  'water-polo': { maxNormalPeriod: 4, finishPeriod: 6, overTimePeriods: 1, periodFinishPeriod: 11 },
  'e-football': { sportKind: 71, maxNormalPeriod: 2, finishPeriod: 5, overTimePeriods: 2, periodFinishPeriod: 9 },
  'e-basketball': { sportKind: 73, maxNormalPeriod: 4, finishPeriod: 6, overTimePeriods: 0, periodFinishPeriod: 11 },
  boxing: { maxNormalPeriod: 12, periodFinishPeriod: 13 },
  'counter-strike-go': { maxNormalPeriod: 5, finishPeriod: 7, overTimePeriods: 0, periodFinishPeriod: 13 },
  'league-of-legends': { maxNormalPeriod: 5, finishPeriod: 7, overTimePeriods: 0, periodFinishPeriod: 13 },
  'dota-2': { maxNormalPeriod: 5, finishPeriod: 7, overTimePeriods: 0, periodFinishPeriod: 13 },
  'starcraft-2': { maxNormalPeriod: 5, finishPeriod: 7, overTimePeriods: 0, periodFinishPeriod: 13 },
  'heroes-of-the-storm': { maxNormalPeriod: 7, finishPeriod: 9, overTimePeriods: 0, periodFinishPeriod: 15 },
  overwatch: { maxNormalPeriod: 7, finishPeriod: 9, overTimePeriods: 0, periodFinishPeriod: 15 },
};
