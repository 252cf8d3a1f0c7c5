import { hasVersusColumn } from '@modules/matches-container/widgets/odds-buttons/has-versus-column';
import { Market } from '@modules/shared/models/market';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';
import { isFilled } from '@modules/shared/helpers/value-tests';

/** What stands at one place of a row: the odds of a selection, by its place in the market, or one of the others. */
export type OddsPlace = number | 'line' | 'versus' | 'none';

/** Two odds without a line stand apart. While the market's type isn't known, the market itself tells of its line. */
export function layOutOdds({ line, selections }: Market, type: PrimaryMarketType | undefined): readonly OddsPlace[] {
  const odds = selections.map((_, index) => index);
  if (type?.hasLine ?? isFilled(line)) {
    return ['line', ...odds];
  }
  return odds.length === 2 ? [0, 'versus', 1] : odds;
}

/** The same for a row that always has three places. */
export function layOutThreePlaces(market: Market, type: PrimaryMarketType | undefined): readonly OddsPlace[] {
  const hasVersus = type && type.columns.length === 3 && hasVersusColumn(type);
  const places = hasVersus ? layOutOdds(market, type) : layOutOdds(market, type).filter((place) => place !== 'versus');
  return [...places, ...Array<OddsPlace>(Math.max(0, 3 - places.length)).fill('none')];
}
