import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Selection } from '@modules/shared/models/selection';

/** Whether two states of a match look different in a list. */
export function isMatchChanged(a: Match, b: Match): boolean {
  return (
    (isFilled(a.rank) && isFilled(b.rank) && a.rank !== b.rank) ||
    (!!a.stats &&
      !!b.stats &&
      (!deepEqual(a.stats.score, b.stats.score) || a.stats.periodOrderNumeral !== b.stats.periodOrderNumeral)) ||
    a.isVisible !== b.isVisible ||
    a.isSuspended !== b.isSuspended ||
    a.marketsCount !== b.marketsCount ||
    a.isLive !== b.isLive ||
    a.isPre !== b.isPre
  );
}

/** Takes over what the socket tells of a match. Gives the markets that are new to its columns. */
export function updateMatch(match: Match, incoming: Match): Market[] {
  const markets = incoming.primaryMarkets ?? [];
  match.isLive = incoming.isLive;
  match.isPre = incoming.isPre;
  match.isSuspended = incoming.isSuspended;
  match.isVisible = incoming.isVisible;
  updateMarketsCount(match, incoming.marketsCount);
  match.date = incoming.date;
  match.primaryMarkets = (match.primaryMarkets ?? []).filter((market) => {
    const news = markets.find(({ id }) => id === market.id);
    if (news) {
      updateMarket(market, news);
    }
    return !!news;
  });
  match.stats = incoming.stats;
  const held = new Set(match.primaryMarkets.map(({ id }) => id));
  return markets.filter(({ id }) => !held.has(id));
}

export function updateMarket(market: Market, incoming: Market): void {
  market.isLive = incoming.isLive;
  market.isSuspended = incoming.isSuspended;
  market.isVisible = incoming.isVisible;
  updateSelections(market, incoming.selections);
}

/** The market keeps the selections that it has. */
export function updateSelections(market: Market, incoming: readonly Selection[]): void {
  for (const { id, isSuspended, rate } of incoming) {
    const selection = market.selections.find((other) => other.id === id);
    if (!selection) {
      continue;
    }
    selection.isSuspended = isSuspended;
    const before = selection.rate.decimal;
    if (rate.decimal !== before) {
      selection.rate = rate;
    }
    delete selection.rate.isIncreased;
    delete selection.rate.isDecreased;
    if (rate.decimal > before) {
      selection.rate.isIncreased = true;
    } else if (rate.decimal < before) {
      selection.rate.isDecreased = true;
    }
  }
}

function updateMarketsCount(match: Match, count: number): void {
  const before = match.marketsCount;
  match.marketsCount = count;
  delete match.countIncreased;
  delete match.countDecreased;
  if (count > before) {
    match.countIncreased = true;
  } else if (count < before) {
    match.countDecreased = true;
  }
}
