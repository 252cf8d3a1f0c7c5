/*
 * Checks for each kind of list that the channels it listens to and the request it sends fit
 * together. Each row gives the options, the expected channels and the end of the expected address;
 * a row without an address expects no request.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FakeWebSocket } from '@testing/fake-web-socket';
import { MatchesListOptions } from '../matches-list-options';
import { MatchesListService } from './matches-list.service';

afterEach(() => {
  TestBed.resetTestingModule();
  vi.unstubAllGlobals();
});

// Channels and request may differ: when the first league equals `parentId`, as with 7 in `[7, 8]`,
// channel 7 alone is heard, though both leagues are requested.
it.each<[string, MatchesListOptions, readonly (number | string)[], string?]>([
  ['all live matches', { isLive: true }, [1], '?is_live=true'],
  [
    'the live matches of a sport',
    { isLive: true, parentId: 5, sportsGroupsId: [5] },
    [5],
    '?is_live=true&sports_groups_ids=5',
  ],
  ['the top live matches', { isLive: true, top: true, limit: 100 }, ['live'], 'top/live/?limit=100'],
  ['the top coming matches', { top: true, limit: 10 }, [5, 10, 71], 'top/pre/?limit=10'],
  ['leagues', { sportsGroupsId: [7, 8] }, [7, 8], '?is_live=false&sports_groups_ids=7,8'],
  ['a page and its leagues', { parentId: 7, sportsGroupsId: [7, 8] }, [7], '?is_live=false&sports_groups_ids=7,8'],
  ['what begins soon', { dateTo: () => '2026-05-01' }, [1], '?is_live=false&date_to=2026-05-01'],
  ['no league at all', { sportsGroupsId: [] }, []],
])('a list of %s asks and listens for it', (_, options, channels, request) => {
  FakeWebSocket.install();
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
  const service = TestBed.inject(MatchesListService);
  const answered = vi.fn();
  // Requests start on subscription, so without this line none would be found below.
  service.getDefaultDataMatches(options).subscribe(answered);

  expect(service.getChannels(options)).toEqual(channels);
  // Other requests are left aside, and only what follows `/matches/` is compared.
  const asked = TestBed.inject(HttpTestingController)
    .match(({ url }) => url.includes('/matches/'))
    .map(({ request: { urlWithParams } }) => urlWithParams.split('/matches/')[1]);
  expect(asked).toEqual(request ? [`${request}&lang=pt`] : []);
  // No request is answered here, so only the list without leagues emits: one call, with an empty
  // array.
  expect(answered.mock.calls).toEqual(request ? [] : [[[]]]);
});
