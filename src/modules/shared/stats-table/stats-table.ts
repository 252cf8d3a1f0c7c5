import { ScoreValue } from '@modules/shared/models/stats';

/** What the statistics table of a match shows. */
export interface StatsTable {
  readonly nameHead: string;
  readonly head: readonly string[];
  /** The columns' heads are icons with these names. */
  readonly hasIcons?: boolean;
  /** The points of the current game stand first. */
  readonly hasPoints?: boolean;
  /** Each column is a shot, and what it has brought. */
  readonly hasShots?: boolean;
  /** Home first. */
  readonly rows: readonly (readonly ScoreValue[])[];
}

/** "1" and on, as heads of so many columns. */
export function numbers(count: number): string[] {
  return Array.from({ length: count }, (_, index) => String(index + 1));
}

/** One flag for each shot, true for a hit. */
export function tableOfShots(shots: readonly boolean[], points: number): StatsTable {
  return {
    nameHead: 'Arremesos de Basquete',
    head: numbers(10),
    hasShots: true,
    rows: [shots.map((isHit) => (isHit ? points : '–'))],
  };
}
