import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { MarketsByMatch } from '../../selectors/markets-by-match';

/** The columns among which the user can choose. */
export interface MarketChooserData {
  readonly defaultPrimaryColumn: number | undefined;
  /** By ascending position. */
  readonly data: readonly PrimaryColumn[];
}

/** Nothing while no market of the matches stands in a column. */
export function createMarketChooserData(
  matches: readonly MatchApi2[],
  markets: MarketsByMatch,
  columns: readonly PrimaryColumn[],
  columnIndex: number,
): MarketChooserData | undefined {
  const ids = new Set<number>();
  for (const match of matches) {
    for (const { primaryColumn } of markets.get(match.id) ?? []) {
      if (primaryColumn) {
        ids.add(primaryColumn);
      }
    }
  }
  if (ids.size === 0 || columns.length === 0) {
    return undefined;
  }
  const data = columns.filter(({ id }) => ids.has(id)).sort((a, b) => a.position - b.position);
  return { defaultPrimaryColumn: (data[columnIndex] ?? data[0])?.id, data };
}

/** Whether two offers hold the same columns and propose the same one. */
export function isSameOffer(a: MarketChooserData | undefined, b: MarketChooserData | undefined): boolean {
  return (
    a?.defaultPrimaryColumn === b?.defaultPrimaryColumn &&
    a?.data.length === b?.data.length &&
    (!a || a.data.every((column, index) => column === b?.data[index]))
  );
}

export function findColumn({ data }: MarketChooserData, id: number | undefined): PrimaryColumn | undefined {
  return data.find((column) => column.id === id);
}
