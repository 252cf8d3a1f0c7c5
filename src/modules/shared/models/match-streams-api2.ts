import { MatchStreamsJson } from './offer-json';

/** Whether and where a match can be watched. */
export class MatchStreamsApi2 {
  constructor(
    readonly enabled: boolean,
    readonly countries: readonly string[],
    /** "twitch", "youtube", "bc" or "br". */
    readonly stream_provider: string | null,
  ) {}

  static fromJson(streams: Partial<MatchStreamsJson>): MatchStreamsApi2 {
    return new MatchStreamsApi2(streams.enabled ?? false, streams.countries ?? [], streams.stream_provider ?? null);
  }
}
