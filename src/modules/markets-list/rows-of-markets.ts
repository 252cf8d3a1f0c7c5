import { Market } from '@modules/shared/models/market';

/** Markets that share a label: mostly they differ by their line alone. */
export interface MarketsRow {
  readonly label: string;
  /** At least one. */
  readonly markets: readonly Market[];
}

/** In the order in which they come, with the former object for each row that holds the same records. */
export function groupMarketsByLabel(
  markets: readonly Market[],
  former: readonly MarketsRow[] = [],
): readonly MarketsRow[] {
  const groups = new Map<string, Market[]>();
  for (const market of markets) {
    const group = groups.get(market.label);
    if (group) {
      group.push(market);
    } else {
      groups.set(market.label, [market]);
    }
  }
  const formerRows = new Map(former.map((row) => [row.label, row]));
  return [...groups].map(([label, ofLabel]) => {
    const held = formerRows.get(label);
    const isSame =
      held?.markets.length === ofLabel.length && held.markets.every((market, index) => market === ofLabel[index]);
    return isSame ? held : { label, markets: ofLabel };
  });
}
