/** Which new markets a list takes up. */
export enum AddMarketFilterType {
  primaryColumnMandatory,
  isPrimaryOnly,
  primaryColumnOptional,
}
