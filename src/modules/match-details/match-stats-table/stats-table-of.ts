/*
 * Maps a sport's label to the layout of its statistics table: the heads, the flags for icons and
 * points, and the matrix of the statistics that fills the rows. A sport without an entry falls
 * back to columns for sets.
 */
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { numbers, StatsTable, tableOfShots } from '@modules/shared/stats-table/stats-table';

/**
 * The entries are functions, so only the matrix of the chosen sport is read.
 */
const LAYOUTS: Readonly<Record<string, (stats: MatchStatsApi2) => StatsTable | undefined>> = {
  'basketball-shots': (stats) => tableOfShots(stats.basketballShotsTableMatrix, stats.shotPointValue),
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
  // An entry that gives undefined means no table; without the entry, speedway would get the
  // columns for sets.
  speedway: () => undefined,
};

/** The table of a sport. Those without one of their own show the scores of their sets. */
export function statsTableOf(disciplineLabel: string, stats: MatchStatsApi2): StatsTable | undefined {
  // A plain lookup would also find inherited members, such as `constructor`, for a label of that
  // name.
  const layout = Object.hasOwn(LAYOUTS, disciplineLabel) ? LAYOUTS[disciplineLabel] : undefined;
  if (layout) {
    return layout(stats);
  }
  return stats.setCount
    ? { nameHead: 'Equipe', head: stats.setCountStatsTableHead, rows: stats.setCountStatsTableMatrix }
    : { nameHead: 'Equipe', head: stats.availableStatsTableHead, rows: stats.availableStatsTableMatrix };
}
