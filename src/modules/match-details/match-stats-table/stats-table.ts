import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { ScoreValue } from '@modules/shared/models/stats';

/** What the statistics table of a match shows: two rows, home first. */
export interface StatsTable {
  readonly nameHead: string;
  readonly head: readonly string[];
  /** The columns' heads are icons with these names. */
  readonly hasIcons?: boolean;
  /** The points of the current game stand first. */
  readonly hasPoints?: boolean;
  readonly rows: readonly (readonly ScoreValue[])[];
}

const numbers = (count: number): string[] => Array.from({ length: count }, (_, index) => String(index + 1));

const LAYOUTS: Readonly<Record<string, (stats: MatchStatsApi2) => StatsTable | undefined>> = {
  'basketball-shots': () => undefined,
  football: ({ footballStatsTableMatrix: rows }) => ({
    nameHead: 'equipe',
    head: ['yellow-card', 'red-card', 'corner'],
    hasIcons: true,
    rows,
  }),
  tennis: ({ tennisStatsTableMatrix: rows }) => ({
    nameHead: 'Jogador',
    head: ['Pkt', ...numbers(3)],
    hasPoints: true,
    rows,
  }),
  volleyball: ({ volleyballStatsTableMatrix: rows }) => ({ nameHead: 'equipe', head: numbers(5), rows }),
  'beach-volleyball': ({ beachVolleyballStatsTableMatrix: rows }) => ({
    nameHead: 'Jogador/ Equipe',
    head: numbers(3),
    rows,
  }),
  basketball: ({ basketballStatsTableMatrix: rows }) => ({ nameHead: 'equipe', head: numbers(4), rows }),
  'e-basketball': ({ basketballStatsTableMatrix: rows }) => ({ nameHead: 'equipe', head: numbers(4), rows }),
  speedway: () => undefined,
};

/** The table of a sport. Those without one of their own show the scores of their sets. */
export function statsTableOf(disciplineLabel: string, stats: MatchStatsApi2): StatsTable | undefined {
  const layout = Object.hasOwn(LAYOUTS, disciplineLabel) ? LAYOUTS[disciplineLabel] : undefined;
  if (layout) {
    return layout(stats);
  }
  return stats.setCount
    ? { nameHead: 'Equipe', head: stats.setCountStatsTableHead, rows: stats.setCountStatsTableMatrix }
    : { nameHead: 'Equipe', head: stats.availableStatsTableHead, rows: stats.availableStatsTableMatrix };
}
