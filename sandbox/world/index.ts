import { Changes } from './changes';
import { findMarketOf, matchIdOf } from './find';
import { OfferWorld } from './offer-world';
import { Random } from './random';
import {
  FinishedMatch,
  GroupPatch,
  MarketPatch,
  MatchPatch,
  SelectionPatch,
  World,
  WorldChanges,
  WorldOptions,
} from './world';

export * from './combinations';
export * from './find';
export * from './numbers';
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

/** The matches of the last three days that are over, the latest first. */
export function finishedMatches(world: World): FinishedMatch[] {
  const { archive, now, matches } = world as OfferWorld;
  const justClosed = [...matches.values()].filter((match) => match.isClosed);
  return [...justClosed, ...archive.matches(now)].sort((a, b) => b.fixture.start - a.fixture.start);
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

/** Without such a group the answer is null. */
export function setGroup(world: World, id: number, patch: GroupPatch): WorldChanges | null {
  return world.groups.has(id) ? change(world, (offer, changes) => offer.patchGroup(id, patch, changes)) : null;
}

export function setMarket(world: World, marketId: string, patch: MarketPatch): WorldChanges | null {
  const id = matchIdOf(marketId);
  return world.matches.get(id)?.markets.has(marketId)
    ? change(world, (offer, changes) => offer.matches.get(id)?.patchMarket(marketId, patch, changes))
    : null;
}

export function setSelection(world: World, selectionId: string, patch: SelectionPatch): WorldChanges | null {
  const { match, market } = findMarketOf(world, selectionId) ?? {};
  const changes = change(world, (offer, collected) =>
    offer.matches
      .get(match?.match.match_id ?? '')
      ?.holdSelection(market?.market_id ?? '', selectionId, patch, collected),
  );
  return changes.markets.length > 0 ? changes : null;
}

/**
 * Gives a function that changes one odd at each call: in turn of every open market of the live matches, always in the
 * same order, and once up, once down, so that odds stay what they were.
 */
export function createOddsMover(world: World): () => WorldChanges {
  const markets = new Random(1).shuffled(
    [...world.matches.values()]
      .filter(({ match }) => match.state.is_live)
      .flatMap((match) => [...match.markets.values()])
      .filter(({ state }) => state.status === 'open'),
  );
  let count = 0;
  return () =>
    change(world, (offer, changes) => {
      const market = markets[count % markets.length];
      const visit = Math.floor(count++ / markets.length);
      if (market) {
        const selection = Math.floor(visit / 2) % (market.selections?.length ?? 1);
        offer.matches.get(market.match_id)?.moveOdds(market.market_id, selection, visit % 2 === 0, changes);
      }
    });
}

function change(world: World, action: (offer: OfferWorld, changes: Changes) => void): WorldChanges {
  const changes = new Changes();
  action(world as OfferWorld, changes);
  return changes.report(world.groups);
}
