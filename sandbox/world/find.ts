import { MarketJson } from '@modules/shared/models/offer-json';
import { combine, Found, isCombinationId, picksOfCombination } from './combinations';
import { World, WorldMatch } from './world';

/** Whether it is written like the id of a match, as "bc:7001"; there may be no such match. */
export function isMatchId(value: unknown): boolean {
  return typeof value === 'string' && /^(m|bc|bg):\d+$/.test(value);
}

/** The id of a market is that of its match and three digits more. */
export function matchIdOf(marketId: string): string {
  return marketId.slice(0, -3);
}

export function findMarket(world: World, marketId: string): MarketJson | undefined {
  return isCombinationId(marketId)
    ? findCombination(world, marketId)
    : world.matches.get(matchIdOf(marketId))?.markets.get(marketId);
}

/** The id of a selection is the number of its market and its place there: "7001002-1". */
export function findMarketOf(world: World, selectionId: string): { match: WorldMatch; market: MarketJson } | undefined {
  const [marketNumber = ''] = selectionId.split('-');
  if (isCombinationId(marketNumber)) {
    const combination = findCombination(world, marketNumber);
    const itsMatch = combination && world.matches.get(combination.match_id);
    return itsMatch && { match: itsMatch, market: combination };
  }
  const match = world.matchesByNumber.get(Number(matchIdOf(marketNumber)));
  const market = match && findMarket(world, `${match.match.match_id.split(':')[0]}:${marketNumber}`);
  return market && { match, market };
}

export function findSelection(world: World, selectionId: string): Found | undefined {
  const found = findMarketOf(world, selectionId);
  const selection = found?.market.selections?.find(({ selection_id }) => selection_id === selectionId);
  return found && selection && { ...found, selection };
}

/** Nothing once one of its picks is gone. */
function findCombination(world: World, marketId: string): MarketJson | undefined {
  const ids = picksOfCombination(world, marketId);
  const picks = ids.flatMap((id) => findSelection(world, id) ?? []);
  return picks.length > 0 && picks.length === ids.length ? combine(marketId, picks) : undefined;
}
