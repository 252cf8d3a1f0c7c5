import { Market } from '@modules/shared/models/market';

/**
 * The markets of one match. Their records stay the same objects while only odds change, which odds buttons follow
 * themselves; buttons that are drawn later begin with the odds of now all the same.
 */
export class HeldMarkets {
  private markets: ReadonlyMap<Market['id'], Market> = new Map();
  /** When the socket has told of each one last, on the clock of `performance.now()`. */
  private readonly toldAt = new Map<Market['id'], number>();

  /** What the socket has told since the request left is newer than its answer. */
  answer(markets: readonly Market[], askedAt: number): readonly Market[] {
    const former = this.markets;
    const isNewer = ({ id }: Market) => (this.toldAt.get(id) ?? -Infinity) >= askedAt;
    const answered = markets.map((market): [Market['id'], Market] => {
      const held = former.get(market.id);
      return [market.id, held && isNewer(held) ? held : renew(held, market)];
    });
    this.markets = new Map([...answered, ...[...former].filter(([, held]) => isNewer(held))]);
    return [...this.markets.values()];
  }

  /** Gives the new list, or nothing when only odds have changed. */
  tell(market: Market): readonly Market[] | undefined {
    const held = this.markets.get(market.id);
    const latest = renew(held, market);
    this.toldAt.set(market.id, performance.now());
    if (latest === held) {
      return undefined;
    }
    this.markets = new Map(this.markets).set(market.id, latest);
    return [...this.markets.values()];
  }
}

/** The record belongs to whoever tells of it, and may change there: a copy is held. */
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
