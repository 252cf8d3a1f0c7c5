import { Market, MarketGroup } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';

/** The markets of a match that stand under one heading. */
export interface MarketsOfGroup {
  readonly group: MarketGroup;
  readonly markets: readonly Market[];
  /** That of its first market. */
  readonly order: number;
}

/** Only what the user may see of this match. A group that stands alone is open from the start. */
export function sortMarketsByGroup(
  markets: readonly Market[] | null | undefined,
  match: Match,
): MarketsOfGroup[] | undefined {
  if (!markets) {
    return undefined;
  }
  const groups = new Map<number, { group: MarketGroup; markets: Market[]; order: number }>();
  for (const market of match.isVisible ? markets : []) {
    const { marketGroup: group, order = Number.MAX_SAFE_INTEGER } = market;
    if (!group || !market.isVisible || market.matchId !== match.id) {
      continue;
    }
    const entry = groups.get(group.id) ?? { group, markets: [], order };
    entry.markets.push(market);
    entry.order = Math.min(entry.order, order);
    groups.set(group.id, entry);
  }
  const sorted = [...groups.values()].sort((a, b) => a.order - b.order || a.group.id - b.group.id);
  if (sorted.length === 1 && sorted[0]) {
    sorted[0].group.expanded = true;
  }
  return sorted;
}
