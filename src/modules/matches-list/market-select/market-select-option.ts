import { Match } from '@modules/shared/models/match';

/** A primary column whose market a list can show. */
export interface MarketSelectOption {
  /** The type of the column's markets. */
  readonly id: number | undefined;
  readonly primaryColumn: number;
  /** Empty while it isn't known. */
  readonly name: string;
}

export type OfferedColumn = Omit<MarketSelectOption, 'name'>;

/** The columns of the matches' markets, in the order in which the list has them first. */
export function getMarketSelectOptions(matches: readonly Match[]): readonly OfferedColumn[] {
  const ids = new Map<number, number | undefined>();
  for (const { markets, primaryMarkets } of matches) {
    for (const { primaryColumn, marketTypeId } of markets ?? primaryMarkets ?? []) {
      if (primaryColumn) {
        ids.set(primaryColumn, marketTypeId);
      }
    }
  }
  return [...ids].map(([primaryColumn, id]) => ({ id, primaryColumn }));
}
