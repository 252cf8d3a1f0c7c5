/*
 * Comparisons that let updaters tell a real change from a repeated one, and a filter for visible
 * items. Markets are compared in two steps, first everything but the odds and then the odds, so a
 * caller can tell a mere change of odds from a change of the choices.
 */
import { mapFilter } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';

type MatchStanding = Pick<MatchApi2, 'marketsCount' | 'state'>;
type Showable = Readonly<{ state: { readonly isVisible: boolean } }>;

/**
 * Other fields of a match, such as its name, don't count: a change in them alone passes for the
 * same.
 */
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
  // The first check has to come first: it proves the lists equally long, so each index exists in
  // the other market.
  return (
    isSameButForOdds(held, market) &&
    held.selections.every(({ rate }, index) => rate.decimal === market.selections[index]!.rate.decimal)
  );
}

/**
 * Selections are compared by position, so the same ones in another order make a different market.
 */
export function isSameButForOdds(held: MarketApi2, market: MarketApi2): boolean {
  return (
    held.state.isVisible === market.state.isVisible &&
    held.state.isSuspended === market.state.isSuspended &&
    held.line === market.line &&
    held.selections.length === market.selections.length &&
    held.selections.every((selection, index) => isSameChoice(selection, market.selections[index]!))
  );
}

function isSameChoice(held: SelectionApi2, selection: SelectionApi2): boolean {
  return (
    selection.id === held.id &&
    selection.order === held.order &&
    selection.state.isSuspended === held.state.isSuspended &&
    selection.state.isVisible === held.state.isVisible
  );
}

export function mapVisible<Item extends Showable>() {
  return mapFilter<Item>(({ state }) => state.isVisible);
}
