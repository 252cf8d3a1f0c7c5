/*
 * Decides whether a client's message names a channel of its socket with a fitting filter.
 * channelKey looks the name up in a table, checks the filter against that entry and returns a
 * string such as "markets_m:1", under which the subscription is kept. The publishers build the
 * same strings themselves, so a channel renamed here must be renamed there too.
 */
import { isMatchId } from '../world';

export type SocketName = 'classic' | 'offer' | 'statistics';

interface Channel {
  /** The one key of its filter. */
  readonly filter: string;
  readonly isRight: (value: unknown) => boolean;
}

const isNumber = (value: unknown): boolean => Number.isInteger(value);
const isText = (value: unknown): boolean => typeof value === 'string' && value !== '';

const user: Channel = { filter: 'session_id', isRight: isText };

/** What apps can subscribe to on each socket. */
const channels: Readonly<Record<SocketName, Readonly<Record<string, Channel>>>> = {
  classic: {
    user,
    sportsGroups: { filter: '_parent', isRight: isNumber },
    matches: { filter: '_sports_group', isRight: (value) => isNumber(value) || value === 'live' },
    markets: { filter: '_sport_event', isRight: isNumber },
  },
  offer: {
    user,
    matches: { filter: 'sports_group_id', isRight: isNumber },
    markets: { filter: 'match_id', isRight: isMatchId },
    'sports-groups': { filter: 'parent_id', isRight: (value) => isNumber(value) || value === null },
  },
  statistics: {
    'match-statistics': { filter: 'match_id', isRight: isMatchId },
  },
};

export interface ClientMessage {
  readonly action?: string;
  readonly channel?: string;
  readonly params?: { readonly filter?: Readonly<Record<string, unknown>> };
}

/** The key of the channel that a message names, as "matches_507", or nothing when there is no such channel. */
export function channelKey(socket: SocketName, { channel = '', params }: ClientMessage): string | undefined {
  // Object.hasOwn keeps inherited names such as "constructor" from passing as channels.
  const known = Object.hasOwn(channels[socket], channel) ? channels[socket][channel] : undefined;
  const filter = params?.filter ?? {};
  // Joining the keys also rules out extra ones: a filter with match_id and x gives "match_id,x",
  // which equals no filter's name.
  const isUnderstood = known && Object.keys(filter).join() === known.filter && known.isRight(filter[known.filter]);
  return isUnderstood ? `${channel}_${filter[known.filter]}` : undefined;
}
