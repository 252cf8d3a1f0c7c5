interface Identified<Id> {
  readonly id: Id;
}

type Entry<Id> = Identified<Id> | null | undefined;

const byId = <Id>(_index: number, entry: Entry<Id>): Id | undefined => entry?.id;
const byIndex = (index: number): number => index;

/** The identities by which rendered lists keep the elements of unchanged entries. */
export const LoopTracker = {
  trackByMatchId: byId,
  trackByIndex: byIndex,
  trackByDisciplineId: byId,
  trackByDisciplineIndex: byIndex,
  trackBySportsGroupId: byId,
  trackBySelectionId: byId,
  trackByMarketId: byId,
  /** For lists of markets that share a group. */
  trackByMarketGroupId: <Id>(_index: number, markets: readonly { readonly marketGroup: Entry<Id> }[]): Id | undefined =>
    markets[0]?.marketGroup?.id,
  /** For lists of matches that share a league. */
  trackByLeagueIdInMatches: <Id>(_index: number, matches: readonly { readonly league: Entry<Id> }[]): Id | undefined =>
    matches[0]?.league?.id,
} as const;
