/*
 * Turns the state JSON of a match into flags, some of which follow from its status. A suspended
 * match is still visible; a closed one is neither visible nor counted as suspended.
 */
import { MatchStateJson, OfferStatusJson } from './offer-json';
import { requireKeys } from './records-from-json';

export class MatchStateApi2 {
  constructor(
    readonly isLive: boolean,
    readonly isPre: boolean,
    readonly isStale: boolean,
    readonly isVisible: boolean,
    readonly isSuspended: boolean,
    readonly isClosed: boolean,
    readonly status: OfferStatusJson,
  ) {}

  static fromJson(json: MatchStateJson): MatchStateApi2 {
    // Without any of them the match would change its place, or leave the lists.
    requireKeys(json, 'status', 'is_live', 'is_pre', 'markets_count');
    const { is_live, is_pre, is_stale, status } = json;
    // Six booleans in a row are passed by position, so their order must match the constructor; the
    // type check would not notice a swap.
    return new MatchStateApi2(
      is_live,
      is_pre,
      is_stale,
      status !== 'closed',
      status === 'suspended',
      status === 'closed',
      status,
    );
  }
}
