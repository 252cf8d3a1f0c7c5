import { SportsGroup } from '@modules/shared/models/sports-group';
import { Score, ScoreValue, Stats } from '@modules/shared/models/stats';
import { StatsConfig } from '@modules/shared/models/stats-config';
import { numbers, StatsTable, tableOfShots } from '@modules/shared/stats-table/stats-table';

type Groups = readonly Pick<SportsGroup, 'label'>[];
type ScoreOrNothing = Score | null | undefined;

const NAME_HEAD = 'Equipe / Jogador';
const MISSING: Score = { home: '-', away: '-' };
const SHOTS = 10;

const LAYOUTS: Readonly<Record<string, (groups: Groups, stats: Stats) => StatsTable>> = {
  football: (_, { yellowcardScore, redcardScore, cornerScore }) => ({
    nameHead: NAME_HEAD,
    head: ['yellow-card', 'red-card', 'corner'],
    hasIcons: true,
    rows: rowsOf([yellowcardScore, redcardScore, cornerScore]),
  }),
  tennis: (groups, stats) => {
    const { head, rows } = tableOfPeriods(groups, stats);
    const [home, away] = rowsOf([stats.gameScore]);
    return {
      nameHead: NAME_HEAD,
      head: ['pts.', ...head],
      hasPoints: true,
      rows: [
        [...home, ...rows[0]!],
        [...away, ...rows[1]!],
      ],
    };
  },
  handball: (_, stats) => ({ nameHead: NAME_HEAD, head: numbers(2), rows: rowsOf(halvesOf(stats)) }),
  'basketball-shots': ([, , league], { score }) => {
    const hits = Number(score?.away) || 0;
    return tableOfShots(
      Array.from({ length: Math.max(SHOTS, hits) }, (_, shot) => shot < hits),
      // Leagues are named after their shots: "2-…", "3-…".
      !league || Number(league.label.split('-')[0]) === 2 ? 2 : 3,
    );
  },
};

/** The table of a sport, by the discipline, region and league of the match. */
export function statsTableOf(groups: Groups, stats: Stats): StatsTable {
  const sport = groups[0]?.label ?? '';
  return (Object.hasOwn(LAYOUTS, sport) ? LAYOUTS[sport]! : tableOfPeriods)(groups, stats);
}

function tableOfPeriods(groups: Groups, stats: Stats): StatsTable {
  const head = numbers(countPeriods(groups, stats));
  return { nameHead: NAME_HEAD, head, rows: rowsOf(head.map((period) => stats[`set${Number(period)}Score`])) };
}

function countPeriods([, , league]: Groups, stats: Stats): number {
  if (stats.setCount) {
    return stats.setCount;
  }
  switch (stats.sportKind ?? undefined) {
    case StatsConfig['volleyball']!.sportKind:
      return 5;
    case StatsConfig['basketball']!.sportKind:
    case StatsConfig['e-basketball']!.sportKind:
      // College basketball is played in halves.
      return league?.label === 'ncaa' ? 2 : 4;
    case StatsConfig['beach-volleyball']!.sportKind:
      return 3;
    case StatsConfig['e-football']!.sportKind:
      return 2;
  }
  let count = 0;
  while (stats[`set${count + 1}Score`] !== undefined) {
    count++;
  }
  return count;
}

/** The feed tells the score of the match and that of the current half. */
function halvesOf({ score = MISSING, periodScore, period }: Stats): readonly Score[] {
  const current = periodScore ?? MISSING;
  return period === 1
    ? [current, { home: 0, away: 0 }]
    : [{ home: subtract(score.home, current.home), away: subtract(score.away, current.away) }, current];
}

function subtract(total: ScoreValue, current: ScoreValue): ScoreValue {
  const difference = parseInt(String(total), 10) - parseInt(String(current), 10);
  return Number.isNaN(difference) ? '-' : difference;
}

function rowsOf(scores: readonly ScoreOrNothing[]): [home: ScoreValue[], away: ScoreValue[]] {
  const pairs = scores.map((score) => score ?? MISSING);
  return [pairs.map(({ home }) => home), pairs.map(({ away }) => away)];
}
