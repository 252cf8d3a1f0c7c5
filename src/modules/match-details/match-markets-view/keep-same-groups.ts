import { isSameButForOdds } from '@modules/matches-container/updaters/updaters-pure-utils';
import { MarketsLabelGroup } from './markets-label-group';

type Rows = readonly (readonly MarketsLabelGroup[])[];

/** The newer rows, with the former object for each one that offers the same: so it isn't drawn again. */
export function keepSameGroups(held: Rows, newer: Rows): Rows {
  const heldRows = new Map(held.flat().map((row) => [keyOfRow(row), row]));
  return newer.map((rows) =>
    rows.map((row) => {
      const former = heldRows.get(keyOfRow(row));
      return former && isSameRow(former, row) ? former : row;
    }),
  );
}

/** By it a row is known for as long as the match has such markets. */
export function keyOfRow({ label, markets }: MarketsLabelGroup): string {
  return `${markets[0]!.marketGroup.id} ${label}`;
}

function isSameRow(a: MarketsLabelGroup, b: MarketsLabelGroup): boolean {
  return (
    a.name === b.name &&
    a.markets.length === b.markets.length &&
    a.markets.every((market, index) => {
      const newer = b.markets[index]!;
      return market === newer || (market.id === newer.id && isSameButForOdds(market, newer));
    })
  );
}
