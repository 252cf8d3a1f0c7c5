import { MarketSelection } from '@modules/markets-list/market-selection';
import { Market } from '@modules/shared/models/market';

/** Markets that share a label. Each selection stays with its own market. */
export interface MarketSelectionsPackage {
  /** The first one stands for all. */
  readonly market: Market;
  readonly selections: readonly MarketSelection[];
}

export type MarketsColumns = readonly (readonly MarketSelectionsPackage[])[];

/**
 * Two columns with about as many selections. The first entry opens the first one. What stood in the former columns stays
 * in its own: when a market opens or closes, the odds under a finger must not give way to those of another.
 */
export function dealIntoColumns(markets: readonly Market[], former: MarketsColumns = []): MarketsColumns {
  const packages = new Map<string, { market: Market; selections: MarketSelection[] }>();
  for (const market of markets) {
    const entry = packages.get(market.label) ?? { market, selections: [] };
    entry.selections.push(...market.selections.map((selection) => ({ market, selection })));
    packages.set(market.label, entry);
  }
  const places = new Map(
    former.flatMap((column, index) => column.map(({ market: { label } }) => [label, index] as const)),
  );
  const columns: MarketSelectionsPackage[][] = [[], []];
  const counts = [0, 0];
  for (const entry of packages.values()) {
    const index = places.get(entry.market.label) ?? (counts[1]! < counts[0]! ? 1 : 0);
    columns[index]!.push(entry);
    counts[index]! += entry.selections.length;
  }
  const isOneSided = packages.size > 1 && columns.some(({ length }) => length === 0);
  return isOneSided && former.length > 0 ? dealIntoColumns(markets) : columns;
}
