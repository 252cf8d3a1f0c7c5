import { openMarkets } from '../offer/find-matches';
import { marketNumber, selectionNumber, World } from '../world';

/** What the provider of boosted odds knows of one market. */
interface BoostMarket {
  readonly id: number;
  readonly name: string;
  readonly bets: readonly { readonly id: number; readonly name: string; readonly odds?: number }[];
}

/** The first market of a match, for widgets that come without markets. */
export function listBoosts({ matchesByNumber }: World, match: string): readonly BoostMarket[] {
  const found = matchesByNumber.get(Number(match));
  return (found ? openMarkets(found) : []).slice(0, 1).map((market) => ({
    id: marketNumber(market.market_id),
    name: market.name,
    bets: (market.selections ?? []).map(({ selection_id: id, name, rate }) => ({
      id: selectionNumber(id),
      name,
      odds: rate?.decimal,
    })),
  }));
}
