import { RecentChanges } from '@modules/shared/helpers/recent-changes';
import { Market } from '@modules/shared/models/market';

/**
 * The markets of one match. Their records stay the same objects while only odds change, which odds buttons follow
 * themselves; buttons that are drawn later begin with the odds of now all the same.
 */
export class HeldMarkets {
  private markets: ReadonlyMap<Market['id'], Market> = new Map();
  private readonly news = new RecentChanges<Market>();

  /** What the socket has told since the request left is newer than its answer. */
  answer(markets: readonly Market[], askedAt: number): readonly Market[] {
    const latest = new Map([
      ...markets.map((market) => [String(market.id), market] as const),
      ...this.news.since(askedAt),
    ]);
    this.markets = new Map(
      [...latest.values()].map((market) => [market.id, renew(this.markets.get(market.id), market)]),
    );
    return [...this.markets.values()];
  }

  /** Gives the new list, or nothing when only odds have changed. */
  tell(market: Market): readonly Market[] | undefined {
    const held = this.markets.get(market.id);
    const latest = renew(held, market);
    this.news.add(String(market.id), market);
    if (latest === held) {
      return undefined;
    }
    this.markets = new Map(this.markets).set(market.id, latest);
    return [...this.markets.values()];
  }
}

/** Others read the record that is told, too: a copy takes the odds. */
function renew(held: Market | undefined, market: Market): Market {
  if (!held || !isSameButForOdds(held, market)) {
    return { ...market, selections: market.selections.map((selection) => ({ ...selection })) };
  }
  held.selections.forEach((selection, index) => {
    const { rate, isSuspended } = market.selections[index]!;
    Object.assign(selection, { rate, isSuspended });
  });
  return held;
}

function isSameButForOdds(a: Market, b: Market): boolean {
  return (
    a.isVisible === b.isVisible &&
    a.isSuspended === b.isSuspended &&
    a.name === b.name &&
    a.line === b.line &&
    a.selections.length === b.selections.length &&
    a.selections.every(({ id, name }, index) => b.selections[index]!.id === id && b.selections[index]!.name === name)
  );
}
