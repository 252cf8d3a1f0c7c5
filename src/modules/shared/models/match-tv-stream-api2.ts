import { TvStreamJson } from './offer-json';

/** The video stream of a match; empty when there is none. */
export class MatchTvStreamApi2 {
  constructor(
    readonly provider?: string,
    readonly streamUrl?: string,
    /** The player of the provider "bg" chooses among these addresses by delivery type. */
    readonly bgStreamConfig?: TvStreamJson['urls'],
  ) {}

  /** Only the first stream of the list counts. */
  static fromJson([stream]: readonly TvStreamJson[]): MatchTvStreamApi2 {
    if (!stream) {
      return new MatchTvStreamApi2();
    }
    const { provider, urls } = stream;
    return provider === 'bg'
      ? new MatchTvStreamApi2(provider, undefined, urls)
      : new MatchTvStreamApi2(provider, urls?.['hls']?.url);
  }
}
