import { hasVersusColumn } from '@modules/matches-container/widgets/odds-buttons/has-versus-column';
import { placeSelections } from '@modules/matches-container/widgets/odds-buttons/place-selections';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { Market } from '@modules/shared/models/market';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';

/** What stands at one place of a row: the odds of a selection, by its place in the market, or one of the others. */
export type OddsPlace = number | 'line' | 'versus' | 'none';

/** The odds below the captions of their type, in the order of these. */
export function placeOdds({ selections }: Market, type: PrimaryMarketType | undefined): readonly (number | 'none')[] {
  const places = type && !hasVersusColumn(type) ? placeSelections(selections, type) : selections;
  return places.map((selection) => (selection ? selections.indexOf(selection) : 'none'));
}

/** Two odds without a line stand apart. While the market's type isn't known, the market itself tells of its line. */
export function layOutOdds(market: Market, type: PrimaryMarketType | undefined): readonly OddsPlace[] {
  const odds = placeOdds(market, type);
  if (type?.hasLine ?? isFilled(market.line)) {
    return ['line', ...odds];
  }
  const selections = odds.filter((place) => place !== 'none');
  const standApart = selections.length === 2 && odds[0] !== 'none' && odds.at(-1) !== 'none';
  return standApart ? [selections[0]!, 'versus', selections[1]!] : odds;
}

/** The same for a row that always has three places. */
export function layOutThreePlaces(market: Market, type: PrimaryMarketType | undefined): readonly OddsPlace[] {
  const hasVersus = type && type.columns.length === 3 && hasVersusColumn(type);
  const places = hasVersus ? layOutOdds(market, type) : layOutOdds(market, type).filter((place) => place !== 'versus');
  return [...places, ...Array<OddsPlace>(Math.max(0, 3 - places.length)).fill('none')];
}
