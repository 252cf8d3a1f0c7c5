import { Chances, chanceOf } from '../games/chances';
import { MarketKind } from './market-kind';

/** Chances this small, or this near to certain, have no odds. */
const none = 0.00001;

export function isPossible(share: number): boolean {
  return share > none;
}

/** How likely each selection of a market is. */
export function sharesOf(kind: MarketKind, chances: Chances, line: number | null): number[] {
  const shares: number[] = [];
  for (const { wins } of kind.selections) {
    shares.push(chanceOf(chances, wins, line ?? 0));
  }
  return shares;
}

export function isDecided(shares: readonly number[]): boolean {
  return shares.every((share) => !isPossible(share) || share > 1 - none);
}

/** 0 when the first selection is as likely as it can be expected. */
export function imbalanceOf(shares: readonly number[]): number {
  const sum = shares.reduce((all, share) => all + share, 0);
  return Math.abs((shares[0] ?? 0) / sum - 1 / shares.length);
}
