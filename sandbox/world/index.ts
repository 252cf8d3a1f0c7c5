import { Changes } from './changes';
import { findSelection, matchIdOf } from './find';
import { OfferWorld } from './offer-world';
import { MarketPatch, MatchPatch, SelectionPatch, World, WorldChanges, WorldOptions } from './world';

export * from './find';
export * from './recommendations';
export * from './world';

/** The same seed and moment give the same world. */
export function createWorld(seed: number, now: number, options: WorldOptions = {}): World {
  return new OfferWorld(seed, now, options);
}

/** Moves the world's clock on and lets happen what happens meanwhile. */
export function advance(world: World, seconds: number): WorldChanges {
  return change(world, (offer, changes) => offer.advance(seconds, changes));
}

/** A new live match, of football unless another discipline is named; it is the first of the changed matches. */
export function addLiveMatch(world: World, disciplineId = 1): WorldChanges {
  return change(world, (offer, changes) => offer.calendar.addJustBegun(disciplineId, changes));
}

/** What is set here stays until it is set again. Without such a record the answer is null. */
export function setMatch(world: World, matchId: string, patch: MatchPatch): WorldChanges | null {
  return world.matches.has(matchId)
    ? change(world, (offer, changes) => offer.patchMatch(matchId, patch, changes))
    : null;
}

export function setMarket(world: World, marketId: string, { status }: MarketPatch): WorldChanges | null {
  const id = matchIdOf(marketId);
  return world.matches.get(id)?.markets.has(marketId)
    ? change(world, (offer, changes) => offer.matches.get(id)?.holdMarket(marketId, status, changes))
    : null;
}

export function setSelection(world: World, selectionId: string, patch: SelectionPatch): WorldChanges | null {
  const marketId = findSelection(world, selectionId)?.market.market_id;
  return marketId
    ? change(world, (offer, changes) =>
        offer.matches.get(matchIdOf(marketId))?.holdSelection(marketId, selectionId, patch, changes),
      )
    : null;
}

function change(world: World, action: (offer: OfferWorld, changes: Changes) => void): WorldChanges {
  const changes = new Changes();
  action(world as OfferWorld, changes);
  return changes.report(world.groups);
}
