/*
 * Builds football's combined markets by crossing three tables: parts of the match, conditions and
 * counts. Each triple becomes one total market with a fixed set of lines, wrapped by under so that
 * it can be won only if its condition holds. Three parts, ten conditions and three counts make 90
 * kinds. A new row in a table therefore adds a whole series of markets.
 */
import { Subject } from '../games/game';
import { MarketGroup, MarketKind, Sides, total } from './market-kind';

/**
 * The names are appended directly to the count's name, so they bring their own leading space.
 */
interface Condition {
  readonly name: string | ((sides: Sides) => string);
  readonly en: string;
  readonly holds: (home: number, away: number) => boolean;
}

interface Count {
  readonly name: string | ((sides: Sides) => string);
  readonly en: string;
  readonly of: (home: number, away: number) => number;
}

/**
 * The subject selects which pair of numbers is judged, so under corners "if home wins" means more
 * corners for home, not more goals.
 */
interface Part {
  readonly name: string;
  readonly en: string;
  readonly subject: Subject;
  readonly groups: readonly MarketGroup[];
  readonly lines: readonly number[];
}

/**
 * The first one holds for every result and so gives the plain totals. The others may overlap: 2:1
 * is a home win, not drawn, both scoring and odd.
 */
const conditions: readonly Condition[] = [
  { name: '', en: '', holds: () => true },
  { name: ({ home }) => ` se ${home} ganhar`, en: ' if home wins', holds: (home, away) => home > away },
  { name: ' com empate', en: ' if drawn', holds: (home, away) => home === away },
  { name: ({ away }) => ` se ${away} ganhar`, en: ' if away wins', holds: (home, away) => home < away },
  { name: ({ home }) => ` se ${home} não perder`, en: ' unless home loses', holds: (home, away) => home >= away },
  { name: ' sem empate', en: ' unless drawn', holds: (home, away) => home !== away },
  { name: ({ away }) => ` se ${away} não perder`, en: ' unless away loses', holds: (home, away) => home <= away },
  { name: ' se os dois marcarem', en: ' if both score', holds: (home, away) => home > 0 && away > 0 },
  { name: ' com soma ímpar', en: ' if odd', holds: (home, away) => (home + away) % 2 === 1 },
  { name: ' com soma par', en: ' if even', holds: (home, away) => (home + away) % 2 === 0 },
];

/**
 * The order must match the groups of each part, since they are paired by index: combined, home,
 * away.
 */
const counts: readonly Count[] = [
  { name: 'Soma', en: 'Sum', of: (home, away) => home + away },
  { name: ({ home }) => home, en: 'Home', of: (home) => home },
  { name: ({ away }) => away, en: 'Away', of: (_, away) => away },
];

/**
 * Half steps with both ends included: from 0.5 to 6.5 there are 2 * 6 + 1 = 13 lines.
 */
const steps = (from: number, to: number): number[] =>
  Array.from({ length: 2 * (to - from) + 1 }, (_, step) => from + step / 2);

const parts: readonly Part[] = [
  {
    name: 'Gols',
    en: 'Goals',
    subject: 'score',
    groups: ['combinedGoals', 'homeGoals', 'awayGoals'],
    lines: steps(0.5, 6.5),
  },
  {
    name: 'Gols do 1 tempo',
    en: 'First half goals',
    subject: 'firstPeriod',
    groups: ['periods', 'homePeriods', 'awayPeriods'],
    lines: steps(0.5, 4.5),
  },
  {
    name: 'Escanteios',
    en: 'Corners',
    subject: 'corners',
    groups: ['combinedCorners', 'homeCorners', 'awayCorners'],
    lines: steps(1.5, 14.5),
  },
];

/** What only the greatest matches have: several hundred markets in a dozen groups. */
export const footballCombinations: readonly MarketKind[] = parts.flatMap((part) =>
  conditions.flatMap((condition) => [
    ...counts.map((count, index) =>
      under(
        condition,
        total(
          [
            (sides) => `${part.name}: ${text(count.name, sides)}${text(condition.name, sides)}`,
            `${part.en} ${count.en}${condition.en}`,
            part.groups[index] ?? 'main',
            part.subject,
          ],
          { fixed: part.lines },
          {},
          count.of,
        ),
      ),
    ),
  ]),
);

/**
 * Names with a team in them can only be made once the sides of a match are known.
 */
function text(name: string | ((sides: Sides) => string), sides: Sides): string {
  return typeof name === 'string' ? name : name(sides);
}

/** Where the condition doesn't come true, nobody wins, and stakes go back. */
function under({ holds }: Condition, kind: MarketKind): MarketKind {
  // Copies the kind and its selections instead of changing them, and replaces just the test for
  // winning.
  return {
    ...kind,
    selections: kind.selections.map((selection) => ({
      ...selection,
      // At 2:1 the condition "if drawn" makes this false for each selection, whatever the line;
      // with "if odd" the sum of 3 passes and the selection's own test decides.
      wins: (home, away, line) => holds(home, away) && selection.wins(home, away, line),
    })),
  };
}
