import { MarketApi2 } from '@modules/shared/models/market-api2';
import { distinctUntilChanged, OperatorFunction, scan } from 'rxjs';
import { isSameButForOdds } from '../updaters/updaters-pure-utils';

/** By the id of the match; the markets stand in the list's order. */
export type MarketsByMatch = ReadonlyMap<string, readonly MarketApi2[]>;

type MarketsGroups = Map<string, MarketApi2[]>;

/**
 * Changed odds alone bring no new map, and so draw no list again: the newer records are written into the arrays.
 * With any other change of a market the map is new, and with it the array of that match alone.
 */
export function groupMarketsByMatch(): OperatorFunction<readonly MarketApi2[], MarketsByMatch> {
  return (markets$) => markets$.pipe(scan(updateGroups, new Map()), distinctUntilChanged());
}

function updateGroups(held: MarketsGroups, markets: readonly MarketApi2[]): MarketsGroups {
  const groups: MarketsGroups = new Map();
  for (const market of markets) {
    const group = groups.get(market.matchId);
    if (group) {
      group.push(market);
    } else {
      groups.set(market.matchId, [market]);
    }
  }
  let isSame = groups.size === held.size;
  for (const [matchId, group] of groups) {
    const heldGroup = held.get(matchId);
    if (heldGroup && differInOddsAlone(heldGroup, group)) {
      heldGroup.splice(0, group.length, ...group);
      groups.set(matchId, heldGroup);
    } else {
      isSame = false;
    }
  }
  return isSame ? held : groups;
}

function differInOddsAlone(held: readonly MarketApi2[], markets: readonly MarketApi2[]): boolean {
  return (
    held.length === markets.length &&
    held.every((market, index) => {
      const newer = markets[index]!;
      return (
        market === newer ||
        (market.id === newer.id &&
          market.primaryColumn === newer.primaryColumn &&
          market.position === newer.position &&
          isSameButForOdds(market, newer))
      );
    })
  );
}
