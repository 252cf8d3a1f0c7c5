/*
 * Turns one batch of changes into messages on the offer and statistics sockets, by building the
 * keys that channelKey gives to subscribers. Matches, markets and statistics go through
 * publishRecord, which varies whether the channel is named; groups go through publish, which names
 * it.
 */
import type { Operator } from '../operator';
import { WorldChanges } from '../world';

const offer = '/op/sockets/offer';
const statistics = '/op/sockets/statistics';

/** Tells the apps of the second generation what changed, each only what it subscribed to. */
export function publishOffer({ connections, offer: { world } }: Operator, changes: WorldChanges): void {
  for (const match of changes.matches) {
    const keys = match.sports_groups_ids.map((id) => `matches_${id}`);
    const groups = match.sports_groups_ids.map((id) => world.groups.get(id));
    connections.publishRecord(offer, keys, { ...match, sports_groups: groups });
  }
  for (const market of changes.markets) {
    connections.publishRecord(offer, [`markets_${market.match_id}`], market);
  }
  // A group without a parent goes out as "sports-groups_null", the key of a null filter.
  for (const group of changes.groups) {
    connections.publish(offer, `sports-groups_${group.parent_id}`, group);
  }
  for (const record of changes.statistics) {
    connections.publishRecord(statistics, [`match-statistics_${record.match_id}`], record);
  }
}
