/*
 * Chooses the markets that a match shows, and their order. `marketsOf` tries one kind at its
 * lines, drops the decided ones and puts the most even first. `openingOffer` gathers these over
 * the kinds, cuts the list to `count` and then sorts what is left for display.
 */
import { Chances } from '../games/chances';
import { Outlook } from '../games/game';
import { MarketKind, marketGroups } from './market-kind';
import { KindPlace } from './market-offer';
import { imbalanceOf, isDecided, sharesOf } from './shares';

export interface OpenMarket {
  readonly place: KindPlace;
  readonly line: number | null;
  /** How likely each selection is now. */
  readonly shares: readonly number[];
  readonly imbalance: number;
}

/** The markets that a match has, at most `count`: each kind with its most even line, then more lines of all. */
export function openingOffer(
  places: readonly KindPlace[],
  outlook: Outlook,
  count: number,
  isLive: boolean,
): OpenMarket[] {
  const first: OpenMarket[] = [];
  const further: OpenMarket[] = [];
  for (const place of places) {
    const chances = outlook[place.kind.subject];
    if (chances && (isLive || !place.kind.isLiveOnly)) {
      // `main` is undefined when no line of the kind is still open.
      const [main, ...others] = marketsOf(place, chances);
      first.push(...(main ? [main] : []));
      further.push(...others);
    }
  }
  further.sort(byBalance);
  // Cut before the display sort: a small `count` then drops the least even extra lines first, not
  // whatever stands last in the offer.
  return [...first, ...further].slice(0, count).sort(inOrderOfOffer);
}

/** The markets that a kind has now, the one with the most even line first. */
export function marketsOf(place: KindPlace, chances: Chances): OpenMarket[] {
  const markets: OpenMarket[] = [];
  for (const line of place.kind.lines ? linesOf(place.kind, chances) : [null]) {
    const shares = sharesOf(place.kind, chances, line);
    if (!isDecided(shares)) {
      markets.push({ place, line, shares, imbalance: imbalanceOf(shares) });
    }
  }
  return markets.sort(byBalance);
}

function byBalance(a: OpenMarket, b: OpenMarket): number {
  return a.imbalance - b.imbalance;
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
