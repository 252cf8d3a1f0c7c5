import { Chances } from '../games/chances';
import { Outlook } from '../games/game';
import { MarketKind, marketGroups } from './market-kind';
import { KindPlace } from './market-offer';
import { imbalanceOf, isDecided, sharesOf } from './shares';

export interface OpenMarket {
  readonly place: KindPlace;
  readonly line: number | null;
}

/** The markets that a match has, at most `count`: each kind with its most even line, then more lines of all. */
export function openingOffer(
  places: readonly KindPlace[],
  outlook: Outlook,
  count: number,
  isLive: boolean,
): OpenMarket[] {
  const first: OpenMarket[] = [];
  const further: (OpenMarket & { imbalance: number })[] = [];
  for (const place of places) {
    const chances = outlook[place.kind.subject];
    if (!chances || (place.kind.isLiveOnly && !isLive)) {
      continue;
    }
    const [main, ...others] = linesByBalance(place.kind, chances);
    if (place.kind.lines ? !main : isDecided(sharesOf(place.kind, chances, null))) {
      continue;
    }
    first.push({ place, line: main?.line ?? null });
    further.push(...others.map(({ line, imbalance }) => ({ place, line, imbalance })));
  }
  further.sort((a, b) => a.imbalance - b.imbalance);
  return [...first, ...further].slice(0, count).sort(inOrderOfOffer);
}

/** The lines that a kind has now, the most even one first. */
export function linesByBalance(kind: MarketKind, chances: Chances): { line: number; imbalance: number }[] {
  return linesOf(kind, chances)
    .map((line) => ({ line, shares: sharesOf(kind, chances, line) }))
    .filter(({ shares }) => !isDecided(shares))
    .map(({ line, shares }) => ({ line, imbalance: imbalanceOf(shares) }))
    .sort((a, b) => a.imbalance - b.imbalance);
}

function linesOf({ lines, evenLine }: MarketKind, chances: Chances): readonly number[] {
  const { fixed, step } = lines ?? {};
  if (fixed || !step || !evenLine) {
    return fixed ?? [];
  }
  const mean = chances.reduce((sum, { home, away, chance }) => sum + evenLine(home, away) * chance, 0);
  const middle = Math.floor(mean) + 0.5;
  return [-2, -1, 0, 1, 2].map((distance) => middle + distance * step);
}

function inOrderOfOffer(a: OpenMarket, b: OpenMarket): number {
  return (
    marketGroups[a.place.kind.group].position - marketGroups[b.place.kind.group].position ||
    a.place.position - b.place.position ||
    (a.line ?? 0) - (b.line ?? 0)
  );
}
