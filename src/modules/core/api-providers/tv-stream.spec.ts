import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { playableStream } from './tv-stream';

describe('playableStream', () => {
  it.each([
    [
      'twitch',
      'https://player.tv/?channel=a&parent=old.tv&muted=1',
      'https://player.tv/?channel=a&parent=our.host&muted=1',
    ],
    ['youtube', 'https://youtube.com/watch?v=abc', 'https://youtube.com/embed/abc?rel=0'],
    ['br', 'https://br.tv/watch?v=abc&parent=old.tv', 'https://br.tv/watch?v=abc&parent=old.tv'],
    ['youtube', undefined, undefined],
  ])('lets the page play a stream of %s at %s', (provider, streamUrl, playable) => {
    const stream = playableStream(new MatchTvStreamApi2(provider, streamUrl), 'our.host');
    expect(stream).toEqual(new MatchTvStreamApi2(provider, playable));
  });
});
