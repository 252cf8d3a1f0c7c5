import { OfferRecords } from '../classic/offer-records';
import type { Operator } from '../operator';
import { WorldChanges, WorldMatch, groupNumber, marketNumber, rootNumber } from '../world';
import type { Connection } from './connections';

const socket = '/op/sockets/classic';

/**
 * Tells the apps of the first generation what changed. Its matches carry the markets of their columns, and its groups
 * count live matches too: they are told whenever one of these may have changed.
 */
export function publishClassicOffer(operator: Operator, changes: WorldChanges): void {
  const { connections, offer } = operator;
  const follower = findFollower(operator);
  if (!follower) {
    return;
  }
  const records = new OfferRecords(offer.world, follower.origin);

  for (const match of changedMatches(operator, changes)) {
    const record = records.match(match);
    for (const parameter of channelsOf(match)) {
      connections.publish(socket, `matches_${parameter}`, record);
    }
  }
  for (const market of changes.markets) {
    connections.publish(socket, `markets_${marketNumber(market.match_id)}`, records.market(market));
  }
  const groupIds = [
    ...changes.groups.map(({ sports_group_id: id }) => id),
    ...changes.matches.flatMap((match) => match.sports_groups_ids),
  ];
  for (const id of new Set(groupIds)) {
    const group = offer.world.groups.get(id);
    if (group) {
      connections.publish(socket, `sportsGroups_${groupNumber(group.parent_id)}`, records.group(group));
    }
  }
}

/** In the second generation this socket is open as well, but only for what concerns the user. */
function findFollower({ connections }: Operator): Connection | undefined {
  return connections.find(socket).find(({ subscriptions }) => subscriptions.some((key) => !key.startsWith('user_')));
}

function changedMatches({ offer }: Operator, { matches, statistics, markets }: WorldChanges): WorldMatch[] {
  const shownMarkets = markets.filter((market) => market.primary_column);
  const ids = new Set([...matches, ...statistics, ...shownMarkets].map(({ match_id: id }) => id));
  return [...ids].flatMap((id) => offer.world.matches.get(id) ?? []);
}

/** The top list of live matches has a channel of its own. */
function channelsOf({ match }: WorldMatch): (number | string)[] {
  const groups = [rootNumber, ...match.sports_groups_ids.map(groupNumber)];
  return match.state.is_live ? [...groups, 'live'] : groups;
}
