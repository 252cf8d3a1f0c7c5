import { MarketPatch, MatchPatch, SelectionPatch, World, WorldChanges, WorldOptions } from './world';

export * from './world';

/** The same seed and moment give the same world. */
export function createWorld(_seed: number, now: number, _options: WorldOptions = {}): World {
  return { now, groups: new Map(), columns: [], matches: new Map() };
}

/** Moves the world's clock on and lets happen what happens meanwhile. */
export function advance(_world: World, _seconds: number): WorldChanges {
  return nothing;
}

/** A new live match, of football unless another discipline is named; it is the first of the changed matches. */
export function addLiveMatch(_world: World, _disciplineId = 1): WorldChanges {
  return nothing;
}

/** What is set here stays until it is set again. Without such a match the answer is null; so it is below. */
export function setMatch(_world: World, _matchId: string, _patch: MatchPatch): WorldChanges | null {
  return null;
}

export function setMarket(_world: World, _marketId: string, _patch: MarketPatch): WorldChanges | null {
  return null;
}

export function setSelection(_world: World, _selectionId: string, _patch: SelectionPatch): WorldChanges | null {
  return null;
}

const nothing: WorldChanges = { matches: [], markets: [], statistics: [], groups: [] };
