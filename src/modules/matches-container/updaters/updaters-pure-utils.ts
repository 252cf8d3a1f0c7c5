import { mapFilter } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';

type MatchStanding = Pick<MatchApi2, 'marketsCount' | 'state'>;
type Showable = Readonly<{ state: { readonly isVisible: boolean } }>;

export function isSameMatchState(a: MatchStanding, b: MatchStanding): boolean {
  return (
    a.marketsCount === b.marketsCount &&
    a.state.isPre === b.state.isPre &&
    a.state.isLive === b.state.isLive &&
    a.state.isVisible === b.state.isVisible &&
    a.state.isSuspended === b.state.isSuspended &&
    a.state.isClosed === b.state.isClosed
  );
}

/** Whether a market offers the same: only decimal odds are compared, not their other forms. */
export function isSameMarket(held: MarketApi2, market: MarketApi2): boolean {
  return (
    held.state.isVisible === market.state.isVisible &&
    held.state.isSuspended === market.state.isSuspended &&
    held.line === market.line &&
    held.selections.every((selection, index) => isSameSelection(selection, market.selections, index))
  );
}

/** A selection that the market lacks has changed. */
function isSameSelection(held: SelectionApi2, selections: readonly SelectionApi2[], index: number): boolean {
  // Nearly always the selection stands where it stood.
  const selection = selections[index]?.id === held.id ? selections[index] : selections.find(({ id }) => id === held.id);
  return (
    !!selection &&
    selection.rate.decimal === held.rate.decimal &&
    selection.state.isSuspended === held.state.isSuspended &&
    selection.state.isVisible === held.state.isVisible
  );
}

export function mapVisible<Item extends Showable>() {
  return mapFilter<Item>(({ state }) => state.isVisible);
}
