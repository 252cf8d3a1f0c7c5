/*
 * Turns short descriptions of bets into `MarketKind` objects, whose selections carry the rules
 * that say which pair of numbers makes them win. The builders pass names, selections and options
 * through `kind`, and nothing here keeps state. `MarketOffer` later takes the chances of the
 * kind's subject, gets one share per selection from them and prices these, or settles them from
 * the final outlook. A rule sees only the two numbers and the line, so it works for goals, corners
 * or sets alike.
 */
import { Subject } from '../games/game';

export interface Sides {
  readonly home: string;
  readonly away: string;
}

export interface SelectionKind {
  readonly name: string | ((sides: Sides, line: number) => string);
  readonly wins: (home: number, away: number, line: number) => boolean;
}

/** The column in which match lists show the markets of one kind. */
export interface ColumnKind {
  readonly name: string;
  readonly captions: readonly string[];
}

export interface Lines {
  /** The lines of every match … */
  readonly fixed?: readonly number[];
  /** … or the distance between lines around the expected result, which move on with it. */
  readonly step?: number;
}

type Measure = (home: number, away: number) => number;

export interface MarketKind {
  readonly name: string | ((sides: Sides) => string);
  readonly en: string;
  readonly label: string;
  readonly group: MarketGroup;
  readonly subject: Subject;
  /**
   * The order matters: `MarketOffer` matches shares and former selections by index and ends the id
   * of the second one in -2.
   */
  readonly selections: readonly SelectionKind[];
  readonly lines?: Lines;
  /** The line for even chances is the mean of this. */
  readonly evenLine?: Measure;
  readonly column?: ColumnKind;
  /** How many selections win. */
  readonly winners?: number;
  /**
   * Added to the chance before the odds are taken, 0.06 if missing: a chance of 0.5 gives 1 / 0.53
   * = 1.887, which the ladder lowers to 1.88.
   */
  readonly margin?: number;
  /**
   * Cap on the odds before they are rounded down to the ladder; 251 if missing.
   */
  readonly longestOdds?: number;
  readonly isLiveOnly?: boolean;
}

export type MarketGroup = keyof typeof marketGroups;

/**
 * `MarketOffer` puts these very objects into its records, so they must not be changed at run time.
 * Positions can tie: `sets` uses both 'points' and 'sets', which stand at 2.
 */
export const marketGroups = {
  main: { markets_group_id: 2, name: 'Principais', position: 1 },
  goals: { markets_group_id: 3, name: 'Gols', position: 2 },
  points: { markets_group_id: 4, name: 'Pontos', position: 2 },
  sets: { markets_group_id: 5, name: 'Sets', position: 2 },
  maps: { markets_group_id: 6, name: 'Mapas', position: 2 },
  corners: { markets_group_id: 7, name: 'Escanteios', position: 3 },
  handicap: { markets_group_id: 8, name: 'Handicap', position: 4 },
  periods: { markets_group_id: 9, name: 'Tempos', position: 5 },
  combinedGoals: { markets_group_id: 10, name: 'Gols combinados', position: 6 },
  homeGoals: { markets_group_id: 11, name: 'Gols da casa', position: 7 },
  awayGoals: { markets_group_id: 12, name: 'Gols do visitante', position: 8 },
  combinedCorners: { markets_group_id: 13, name: 'Escanteios combinados', position: 9 },
  homeCorners: { markets_group_id: 14, name: 'Escanteios da casa', position: 10 },
  awayCorners: { markets_group_id: 15, name: 'Escanteios do visitante', position: 11 },
  homePeriods: { markets_group_id: 16, name: 'Casa por tempo', position: 12 },
  awayPeriods: { markets_group_id: 17, name: 'Visitante por tempo', position: 13 },
} as const;

/**
 * Has no `winners`, so `doubleChance` adds that itself.
 */
type Options = Partial<Pick<MarketKind, 'column' | 'isLiveOnly' | 'margin' | 'longestOdds' | 'lines' | 'evenLine'>>;

type Names = readonly [name: MarketKind['name'], en: string, group: MarketGroup, subject: Subject];

function kind([name, en, group, subject]: Names, selections: readonly SelectionKind[], options: Options): MarketKind {
  // The label comes from the English name, so 'Draw no bet' becomes 'draw-no-bet' and renaming a
  // market changes it. Options come last, so theirs is the final word on lines and margin.
  return { name, en, label: en.toLowerCase().replaceAll(' ', '-'), group, subject, selections, ...options };
}

const homeWins: SelectionKind = { name: ({ home }) => home, wins: (home, away) => home > away };
const awayWins: SelectionKind = { name: ({ away }) => away, wins: (home, away) => home < away };

/** Home, draw, away. */
export function result(names: Names, options: Options = {}, level = 'Empate'): MarketKind {
  return kind(names, [homeWins, { name: level, wins: (home, away) => home === away }, awayWins], options);
}

/** Home or away; a draw gives the stake back. */
export function winner(names: Names, options: Options = {}): MarketKind {
  // Neither rule holds at a draw, which is why `outcomes` finds no winner. Pricing divides by the
  // sum of both shares: 0.5 and 0.3 become 0.625 and 0.375.
  return kind(names, [homeWins, awayWins], options);
}

export function doubleChance(names: Names, options: Options = {}): MarketKind {
  // Two of the three rules hold for every score, so the shares add up to 2. With 0.5, 0.3 and 0.2
  // for home, draw and away they are 0.8, 0.7 and 0.5; without `winners` each would be priced at
  // half its chance.
  return {
    ...kind(
      names,
      [
        { name: '1 ou X', wins: (home, away) => home >= away },
        { name: '1 ou 2', wins: (home, away) => home !== away },
        { name: 'X ou 2', wins: (home, away) => home <= away },
      ],
      options,
    ),
    winners: 2,
  };
}

/** More or less than a line; both sides count unless told otherwise. */
export function total(
  names: Names,
  lines: Lines,
  options: Options = {},
  sum: Measure = (home, away) => home + away,
): MarketKind {
  // Both comparisons are strict, so a sum equal to a whole line wins for nobody. The same measure
  // serves as `evenLine`, which keeps the lines of a one-sided total around that side's score.
  return kind(
    names,
    [
      { name: (_, line) => `Mais de ${line}`, wins: (home, away, line) => sum(home, away) > line },
      { name: (_, line) => `Menos de ${line}`, wins: (home, away, line) => sum(home, away) < line },
    ],
    { lines, evenLine: sum, ...options },
  );
}

/** The line is added to the home side's score. */
export function handicap(names: Names, lines: Lines, options: Options = {}): MarketKind {
  // At -1.5 a 2:0 gives 0.5 > 0 and home wins, while 1:0 goes to away, shown as +1.5. The even
  // line is away minus home: a side expected to win by 2 starts near -2.
  return kind(
    names,
    [
      { name: ({ home }, line) => `${home} (${signed(line)})`, wins: (home, away, line) => home + line > away },
      { name: ({ away }, line) => `${away} (${signed(-line)})`, wins: (home, away, line) => home + line < away },
    ],
    { lines, evenLine: (home, away) => away - home, ...options },
  );
}

/** A handicap in whole goals, with a draw. */
export function handicapResult(names: Names, lines: Lines): MarketKind {
  // Needs whole lines, or the middle rule could never hold. At +1 a 1:2 is the draw.
  return kind(
    names,
    [
      { name: ({ home }, line) => `${home} (${signed(line)})`, wins: (home, away, line) => home + line > away },
      { name: (_, line) => `Empate (${signed(line)})`, wins: (home, away, line) => home + line === away },
      { name: ({ away }, line) => `${away} (${signed(-line)})`, wins: (home, away, line) => home + line < away },
    ],
    { lines },
  );
}

export function yesNo(names: Names, test: (home: number, away: number) => boolean, options: Options = {}): MarketKind {
  return kind(
    names,
    [
      { name: 'Sim', wins: (home, away) => test(home, away) },
      { name: 'Não', wins: (home, away) => !test(home, away) },
    ],
    options,
  );
}

export function oddOrEven(names: Names): MarketKind {
  // Expects whole sums from 0 up: in JavaScript -3 % 2 is -1, which fits neither rule.
  return kind(
    names,
    [
      { name: 'Ímpar', wins: (home, away) => (home + away) % 2 === 1 },
      { name: 'Par', wins: (home, away) => (home + away) % 2 === 0 },
    ],
    {},
  );
}

/** Every score of the list by itself, and all others together when `other` names them. */
export function exactScore(names: Names, scores: readonly (readonly [number, number])[], other?: string): MarketKind {
  const selections = scores.map(([home, away]): SelectionKind => ({
    name: `${home}:${away}`,
    wins: (homeScore, awayScore) => homeScore === home && awayScore === away,
  }));
  // Exactly the complement of the listed scores, so one selection wins whatever the score.
  const isOther = (home: number, away: number): boolean =>
    !scores.some((score) => score[0] === home && score[1] === away);
  return kind(names, other ? [...selections, { name: other, wins: isOther }] : selections, {
    margin: 0.18,
    longestOdds: 1501,
  });
}

/** 0, 1, 2 … goals; the last number stands for itself and all above. */
export function exactTotal(names: Names, most: number): MarketKind {
  // For 6 this makes seven selections, '0' to '5' and '6 ou mais'; a sum of 8 wins only the last.
  return kind(
    names,
    Array.from({ length: most + 1 }, (_, goals) => ({
      name: goals === most ? `${goals} ou mais` : String(goals),
      wins: (home: number, away: number) => (goals === most ? home + away >= goals : home + away === goals),
    })),
    { margin: 0.12 },
  );
}

/**
 * Only a plus has to be written, as negative numbers bring their minus. Zero stays '0', even when
 * `-line` makes it -0.
 */
function signed(line: number): string {
  return line > 0 ? `+${line}` : String(line);
}
