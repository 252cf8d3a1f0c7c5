export enum MarketsHttpSourceType {
  primaryMarkets,
  markets,
  primaryMarketsTop,
}
