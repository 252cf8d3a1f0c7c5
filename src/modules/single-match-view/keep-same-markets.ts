import { MarketsOfGroup } from '@modules/core/api/classic/sort-markets-by-group';
import { Market } from '@modules/shared/models/market';

/** The newer markets, with the former record for each one in which nothing but odds has changed. */
export function keepSameMarkets(held: readonly Market[], newer: readonly Market[]): readonly Market[] {
  const former = new Map(held.map((market) => [market.id, market]));
  return newer.map((market) => keepSameMarket(former.get(market.id), market));
}

/** The list with what is told of one market. It stays the same list when nothing but odds has changed. */
export function renewMarket(held: readonly Market[], market: Market): readonly Market[] {
  const index = held.findIndex(({ id }) => id === market.id);
  const former = held[index];
  const latest = keepSameMarket(former, market);
  if (latest === former) {
    return held;
  }
  return former && former.line === latest.line
    ? held.with(index, latest)
    : insertMarket(
        held.filter((other) => other !== former),
        latest,
      );
}

/** The newer groups, with the former one wherever all markets are the same: so it isn't drawn again. */
export function keepSameGroups(
  held: readonly MarketsOfGroup[],
  newer: readonly MarketsOfGroup[],
): readonly MarketsOfGroup[] {
  return newer.map((entry) => {
    const former = held.find(({ group }) => group.id === entry.group.id);
    const isSame =
      former?.markets.length === entry.markets.length &&
      former.markets.every((market, index) => market === entry.markets[index]);
    return isSame ? former : entry;
  });
}

/** One that has opened, or whose line has moved, stands in its order among the others. */
function insertMarket(others: readonly Market[], market: Market): readonly Market[] {
  const place = others.findIndex(
    ({ marketGroup, label, order = 0, line }) =>
      marketGroup?.id === market.marketGroup?.id &&
      (order > (market.order ?? Infinity) || (label === market.label && Number(line) > Number(market.line))),
  );
  return others.toSpliced(place === -1 ? others.length : place, 0, market);
}

function keepSameMarket(held: Market | undefined, market: Market): Market {
  const isSame =
    held?.isVisible === market.isVisible &&
    held.isSuspended === market.isSuspended &&
    held.name === market.name &&
    held.line === market.line &&
    held.selections.length === market.selections.length &&
    held.selections.every(({ id, name }, index) => {
      const selection = market.selections[index]!;
      return selection.id === id && selection.name === name;
    });
  return isSame ? held : market;
}
