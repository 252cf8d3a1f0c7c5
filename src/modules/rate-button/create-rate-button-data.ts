import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Selection } from '@modules/shared/models/selection';
import { RateButtonData } from './rate-button-data';

/** A market on screen, and its match, as both stand now. */
export interface ShownMarket {
  readonly match: Match;
  readonly market: Market;
}

/** The state of a selection, marked where its odds have changed since the state before. */
export function createRateButtonData(
  { match, market }: ShownMarket,
  known: Selection,
  { isActive, rateType }: Pick<RateButtonData, 'isActive' | 'rateType'>,
  before: RateButtonData | undefined,
): RateButtonData {
  const told = market.selections.find(({ id }) => id === known.id);
  const selection = told ?? known;
  const { id, name, rate } = selection;
  // The offer may lack the odds of a selection that it still names.
  const difference = rate && before?.rate ? rate.decimal - before.rate.decimal : 0;
  return {
    isActive,
    isSuspended:
      !told || !rate || market.isVisible === false || [selection, market, match].some((record) => record.isSuspended),
    isClosed: selection.status === 'closed',
    isIncreased: difference > 0 || (difference === 0 && before?.isIncreased),
    isDecreased: difference < 0 || (difference === 0 && before?.isDecreased),
    name,
    rate,
    rateType,
    selectionId: id,
    betslipSelection: new BetslipSelection(selection, match, market),
  };
}
