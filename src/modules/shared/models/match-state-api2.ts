import { MatchStateJson, OfferStatusJson } from './offer-json';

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

  static fromJson({ is_live, is_pre, is_stale, status }: MatchStateJson): MatchStateApi2 {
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
