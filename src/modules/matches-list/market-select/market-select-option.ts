/** A primary column whose market a list can show. */
export interface MarketSelectOption {
  /** The type of the column's markets. */
  readonly id: number | undefined;
  readonly primaryColumn: number;
  readonly name: string;
}
