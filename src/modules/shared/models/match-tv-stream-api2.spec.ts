/*
 * Checks that the first stream alone decides the record: "bg" keeps the whole address map, "bc" a
 * single address.
 */
import { MatchTvStreamApi2 } from './match-tv-stream-api2';

describe('MatchTvStreamApi2', () => {
  const urls = { hls: { url: 'https://example.com/live.m3u8' } };

  it.each([
    [[], {}],
    [
      [
        { provider: 'bc', urls },
        { provider: 'bg', urls },
      ],
      { provider: 'bc', streamUrl: urls.hls.url },
    ],
    [[{ provider: 'bg', urls }], { provider: 'bg', bgStreamConfig: urls }],
  ])('reads the first stream of %j', (streams, record) => {
    // `toEqual` ignores undefined fields, so `{}` matches an empty record.
    expect(MatchTvStreamApi2.fromJson(streams)).toEqual(record);
  });
});
