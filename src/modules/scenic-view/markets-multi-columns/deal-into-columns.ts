import { MarketSelection } from '@modules/markets-list/market-selection';
import { Market } from '@modules/shared/models/market';

/** Markets that share a label. Each selection stays with its own market. */
export interface MarketSelectionsPackage {
  /** The first one stands for all. */
  readonly market: Market;
  readonly selections: readonly MarketSelection[];
}

/** Two columns with about as many selections. The first entry opens the first one. */
export function dealIntoColumns(markets: readonly Market[]): readonly (readonly MarketSelectionsPackage[])[] {
  const packages = new Map<string, { market: Market; selections: MarketSelection[] }>();
  for (const market of markets) {
    const entry = packages.get(market.label) ?? { market, selections: [] };
    entry.selections.push(...market.selections.map((selection) => ({ market, selection })));
    packages.set(market.label, entry);
  }
  const [left, right] = [0, 0].map((count) => ({ count, entries: [] as MarketSelectionsPackage[] })) as [
    Column,
    Column,
  ];
  for (const entry of packages.values()) {
    const column = right.count < left.count ? right : left;
    column.entries.push(entry);
    column.count += entry.selections.length;
  }
  return [left.entries, right.entries];
}

interface Column {
  readonly entries: MarketSelectionsPackage[];
  count: number;
}
