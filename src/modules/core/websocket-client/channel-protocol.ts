/** Each channel of the offer's sockets, and the key by which it is filtered. */
const FILTER_KEYS = {
  matches: 'sports_group_id',
  markets: 'match_id',
  'sports-groups': 'parent_id',
  user: 'session_id',
  'match-statistics': 'match_id',
} as const;

export type ChannelName = keyof typeof FILTER_KEYS;
export type ChannelFilter = number | string | null;

/** What the client reads of a message to find its channels. */
export interface ServerMessage {
  readonly channel?: string;
  readonly match_id?: string;
  readonly sports_groups?: readonly ({ readonly sports_group_id: number } | null)[];
  readonly selections?: unknown;
  readonly total_score?: unknown;
}

export function channelKey(name: ChannelName, filter: ChannelFilter): string {
  return `${name}_${filter}`;
}

export function channelMessage(action: 'subscribe' | 'unsubscribe', name: ChannelName, filter: ChannelFilter): string {
  return JSON.stringify({ action, channel: name, params: { filter: { [FILTER_KEYS[name]]: filter } } });
}

/** The channels that a message belongs to: the one that it names, else those that its records tell. */
export function channelKeysOf(message: ServerMessage): string[] {
  const { channel, match_id: matchId, sports_groups: groups } = message;
  if (channel) {
    return [channel];
  }
  if (Array.isArray(groups)) {
    return groups.filter((group) => !!group).map((group) => channelKey('matches', group.sports_group_id));
  }
  if (matchId && message.selections) {
    return [channelKey('markets', matchId)];
  }
  return matchId && 'total_score' in message ? [channelKey('match-statistics', matchId)] : [];
}
