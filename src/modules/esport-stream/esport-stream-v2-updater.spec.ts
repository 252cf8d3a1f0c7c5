/*
 * Checks that a status told by the socket is not undone by an older answer of the offer. The
 * engine and the updater run against a fake socket and a fake provider, and the test records the
 * statuses that the storage publishes while fake time passes.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesApiProvider } from '@modules/core/api-providers/matches-api-provider.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { CHANNELS_TIME } from '@modules/core/loading/loader';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { SocketMatchPartial } from '@modules/core/websocket-client/socket-match-partial';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { OfferStatusJson } from '@modules/shared/models/offer-json';
import { FakeOfferSocket } from '@testing/fake-offer-socket';
import { matchJson } from '@testing/offer-records';
import { defer, NEVER, of } from 'rxjs';
import { EsportStreamV2Updater } from './esport-stream-v2-updater';

it('never falls back to what the offer said before the socket told of a change', () => {
  vi.useFakeTimers();
  let status: OfferStatusJson = 'open';
  // Reads status at each call, so one assignment changes what both the provider and the socket say
  // from then on.
  const json = () => matchJson('bc:1', { state: { status }, integrations: { abios_enabled: true } });
  const socket = new FakeOfferSocket();
  TestBed.configureTestingModule({
    providers: [
      provideMatchesEngine({ withoutPrimaryColumns: true }),
      EsportStreamV2Updater,
      { provide: WebsocketRepository, useValue: socket },
      { provide: OfferRefreshService, useValue: { refresh$: NEVER, offerRefresh$: NEVER } },
      {
        provide: MatchesApiProvider,
        useValue: {
          // defer builds the answer on subscription: a request begun before the change carries
          // 'open', a later one 'suspended'.
          getMatches: () => defer(() => of([MatchApi2.fromJson(json())])),
          getPrimaryMarketsWithDescForTop: () => of([[], []]),
          getMatchesStatistics: () => of([]),
        },
      },
    ],
  });
  TestBed.inject(VisibilityService).isAppActiveSubject$.next(true);
  const shown: OfferStatusJson[] = [];
  // Subscribed before init() so that the first status is recorded too. An empty list adds nothing.
  TestBed.inject(DataStorage).matches$.subscribe((matches) => shown.push(...matches.map(({ state }) => state.status)));
  TestBed.inject(EsportStreamV2Updater).init();
  // The change falls at half of CHANNELS_TIME, and the clock then runs on to two and a half times
  // that span, so work timed by it can still come after the message.
  vi.advanceTimersByTime(CHANNELS_TIME / 2);
  status = 'suspended';
  socket.send('matches 300', SocketMatchPartial.fromJson(json()));
  vi.advanceTimersByTime(2 * CHANNELS_TIME);

  // Repeats are dropped first: open, open, suspended, suspended becomes open, suspended. A fall
  // back would leave a third entry and fail.
  expect(shown.filter((value, index) => value !== shown[index - 1])).toEqual(['open', 'suspended']);
  vi.useRealTimers();
});
