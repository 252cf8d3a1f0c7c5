import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';

/** The stream with an address that a frame on a page of `hostName` can play. */
export function playableStream(stream: MatchTvStreamApi2, hostName: string): MatchTvStreamApi2 {
  const { provider, streamUrl } = stream;
  switch (provider) {
    case 'twitch':
      // This provider plays only below the host that the address names.
      return new MatchTvStreamApi2(provider, streamUrl?.replace(/([?&]parent=)[^&#]*/, `$1${hostName}`));
    case 'youtube':
      return new MatchTvStreamApi2(provider, streamUrl && `${streamUrl.replace('watch?v=', 'embed/')}?rel=0`);
    default:
      return stream;
  }
}
