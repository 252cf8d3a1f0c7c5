/*
 * Drives `WebsocketService` through fake sockets and fake timers and checks what it sends, when it
 * connects again and which streams a message reaches. `start` creates the service, which opens its
 * socket at once; a test then plays the server by accepting, dropping or sending on the newest
 * socket. Time moves only when a test advances it, so the delays can be checked to the
 * millisecond. The service is created anew for each test, as are the sockets.
 */
import { TestBed } from '@angular/core/testing';
import { Config, config, environment } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { Market } from '@modules/shared/models/market';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { FrameQueue } from '@modules/shared/services/page/frame-queue.service';
import { FakeWebSocket } from '@testing/fake-web-socket';
import { Observable } from 'rxjs';
import { WebsocketService } from './websocket.service';

/**
 * Has to equal the interval in `WebsocketConnection`, which doesn't export it.
 */
const PING_TIME = 5000;

/**
 * `receive` listens to all of these, so an exact comparison of its result also shows that none of
 * the others has spoken.
 */
const EVENTS = [
  'matchTold',
  'addMarket',
  'updateMarket',
  'addSportsGroup',
  'updateSportsGroup',
  'myBetType$',
  'myBet$',
  'personalWs$',
] as const;

let sockets: FakeWebSocket[];

beforeEach(() => {
  vi.useFakeTimers();
  // With 0 the first wait is drawn at its lower end, 1000 ms. The times in the tests below count
  // on that.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  sockets = FakeWebSocket.install();
});

afterEach(() => {
  // Comes first, so that the services are destroyed while the timers and sockets are still the
  // fake ones.
  TestBed.resetTestingModule();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

function start(edition: { api2Enabled: boolean; app?: Config['app'] } = { api2Enabled: false }): WebsocketService {
  const { api2Enabled, app = config.app } = edition;
  const useValue = { config: { ...config, app }, environment: { ...environment, api2Enabled } };
  TestBed.configureTestingModule({ providers: [{ provide: EnvironmentHelper, useValue }] });
  return TestBed.inject(WebsocketService);
}

/**
 * The newest socket. A test has to ask again after a reconnection, since a socket it holds may
 * have been replaced.
 */
function socket(): FakeWebSocket {
  return sockets.at(-1) ?? expect.fail('No socket was opened.');
}

const message = (action: string, channel: string, filter: object): object => ({ action, channel, params: { filter } });

describe('the channels', () => {
  it('are subscribed for the first who asks and left with the last', () => {
    const service = start();
    socket().accept();
    service.subscribe('markets', 123);
    service.subscribe('markets', 123);
    // One of two subscribers leaves, and a channel nobody has asked for is left: neither may send
    // anything.
    service.unsubscribe('markets', 123);
    service.unsubscribe('markets', 456);
    const subscription = message('subscribe', 'markets', { _sport_event: 123 });
    expect(socket().sent).toEqual([subscription]);

    service.unsubscribe('markets', 123);
    expect(socket().sent).toEqual([subscription, { ...subscription, action: 'unsubscribe' }]);
  });

  it('wait for the connection, and come back with each new one', () => {
    const service = start();
    // Without a parameter the filter falls back to parent 1, as the expected message shows.
    service.subscribe('sportsGroups');
    service.subscribe('matches', 'live');
    service.subscribe('matches', 5);
    // Left before the connection opens, so this channel must not turn up among the messages.
    service.unsubscribe('matches', 5);
    service.subscribe('user', '0123');
    const wanted = [
      message('subscribe', 'sportsGroups', { _parent: 1 }),
      message('subscribe', 'matches', { _sports_group: 'live' }),
      message('subscribe', 'user', { session_id: '0123' }),
    ];
    const first = socket();
    let renewed: unknown[] = [];
    const reopened = vi.fn();
    // Copies what has been sent at the moment of the announcement: by then the subscriptions must
    // be out, not just soon after.
    service.onOpen$.subscribe(() => (renewed = [...socket().sent]));
    service.reopened$.subscribe(reopened);
    first.accept();
    vi.advanceTimersByTime(100);
    expect(renewed).toEqual(wanted);
    // The first attempt succeeded, so no changes can have been missed.
    expect(reopened).not.toHaveBeenCalled();

    const { activityChangeSubject$ } = TestBed.inject(VisibilityService);
    activityChangeSubject$.next(false);
    expect(first.readyState).not.toBe(FakeWebSocket.OPEN);
    activityChangeSubject$.next(true);
    expect(socket()).not.toBe(first);
    socket().accept();
    expect(socket().sent).toEqual(wanted);
    vi.advanceTimersByTime(100);
    expect(reopened).toHaveBeenCalledOnce();
  });
});

describe('the connection', () => {
  it('is tried again after a delay that doubles, up to half a minute', () => {
    start();
    // The waits are 1000, 2000 and 4000 ms. Each is checked one millisecond before its end and at
    // its end, so the count rises at the third, fifth and seventh step.
    const attempts = [0, 999, 1, 1999, 1, 3999, 1].map((time) => {
      vi.advanceTimersByTime(time);
      return sockets.length;
    });

    expect(attempts).toEqual([1, 1, 2, 2, 3, 3, 4]);
    // Long enough for the wait to reach its limit; from then on any 30 seconds hold exactly one
    // attempt.
    vi.advanceTimersByTime(3_600_000);
    const afterAnHour = sockets.length;
    vi.advanceTimersByTime(30_000);
    expect(sockets).toHaveLength(afterAnHour + 1);
  });

  it('is tried again at once when the network is back or the user looks', () => {
    start();
    const look = () => document.dispatchEvent(new Event('visibilitychange'));
    // Attempts fall at 1, 3, 7, 15 and 31 s, then every 30 s. At 3610 s the last one is 9 s old,
    // so a signal may start another. The `look` right after it finds an attempt that has just
    // begun and lets it go on.
    for (const signal of [() => window.dispatchEvent(new Event('online')), look]) {
      // Some seconds after the last attempt.
      vi.advanceTimersByTime(3_610_000);
      const before = sockets.length;
      signal();
      expect(sockets).toHaveLength(before + 1);
      look();
      expect(sockets).toHaveLength(before + 1);
      // The signal also starts the waits afresh: the next attempt follows after 1 s, not after 30.
      vi.advanceTimersByTime(1000);
      expect(sockets).toHaveLength(before + 2);
    }

    const last = socket();
    last.accept();
    look();
    expect(socket()).toBe(last);
  });

  it('is replaced soon after it has ended, and when it may have ended without a word', () => {
    const reopened = vi.fn();
    start().reopened$.subscribe(reopened);
    const { isAppActiveSubject$ } = TestBed.inject(VisibilityService);
    const losses: readonly (() => void)[] = [
      () => {
        socket().drop();
        vi.advanceTimersByTime(1000);
      },
      () => window.dispatchEvent(new Event('online')),
      () => {
        // The socket isn't told of any end here; coming back after 5 s away is reason enough to
        // replace it.
        isAppActiveSubject$.next(false);
        vi.advanceTimersByTime(5000);
        isAppActiveSubject$.next(true);
      },
    ];
    socket().accept();
    for (const [index, lose] of losses.entries()) {
      const former = socket();
      lose();
      expect(socket()).not.toBe(former);
      socket().accept();
      vi.advanceTimersByTime(100);
      expect(reopened).toHaveBeenCalledTimes(index + 1);
    }
    socket().drop();
    vi.advanceTimersByTime(1000);
    socket().accept();
    // Drops in the same instant in which it was accepted. `reopened$` speaks a little after the
    // opening, and a connection that is gone by then isn't announced, so the count stays at three.
    socket().drop();
    vi.advanceTimersByTime(1000);
    expect(reopened).toHaveBeenCalledTimes(losses.length);
    socket().accept();
    const last = socket();
    // Two unanswered pings are still allowed. A replacement here would come from a timer that an
    // earlier socket left behind.
    vi.advanceTimersByTime(2 * PING_TIME);
    expect(socket()).toBe(last);
  });

  it.each([
    ['comes too late', () => vi.advanceTimersByTime(1000)],
    ['ends with the network', () => window.dispatchEvent(new Event('online'))],
  ])('may have missed changes when its first attempt %s', (_, lose) => {
    // Even the first opening counts as a reopening if it took a second attempt, for lists may have
    // loaded in the meantime.
    const reopened = vi.fn();
    start().reopened$.subscribe(reopened);
    lose();
    socket().accept();
    vi.advanceTimersByTime(100);
    expect(reopened).toHaveBeenCalledOnce();
  });

  it('lives while its pings are answered, and is replaced at the third tick after the last answer', () => {
    start();
    const first = socket();
    first.accept();
    for (let answered = 0; answered < 4; answered++) {
      vi.advanceTimersByTime(PING_TIME);
      first.receive({ action: 'pong' });
    }
    expect(first.sent).toEqual(Array(4).fill({ action: 'ping' }));

    // Pings go out 5 and 10 s after the last answer. At 15 s two are unanswered, one more than
    // allowed, so that tick replaces the socket instead of sending a third.
    vi.advanceTimersByTime(3 * PING_TIME - 1);
    expect(socket()).toBe(first);
    vi.advanceTimersByTime(1);
    expect(sockets).toHaveLength(2);
  });

  it('is never made in the authorization bar', () => {
    start({ api2Enabled: true, app: 'authorization-bar' });
    vi.advanceTimersByTime(PING_TIME);

    expect(sockets).toHaveLength(0);
  });
});

describe('a message', () => {
  // Subscribes before the message arrives, because the subjects don't replay. The events come back
  // in the order in which they were emitted, each under the name of its stream.
  function receive(service: WebsocketService, incoming: object): object[] {
    const events: object[] = [];
    for (const name of EVENTS) {
      const stream: Observable<unknown> = service[name];
      stream.subscribe((event) => events.push({ [name]: event }));
    }
    socket().accept();
    socket().receive(incoming);
    return events;
  }

  it.each<[object, string]>([
    [{ id: 7, channel: 'markets_1' }, 'updateMarket'],
    [{ id: 8, channel: 'markets_1' }, 'addMarket'],
    [{ id: 7, channel: 'sportsGroups_1' }, 'updateSportsGroup'],
    [{ id: 8, channel: 'sportsGroups_1' }, 'addSportsGroup'],
  ])('%j is announced as %s', (incoming, event) => {
    const service = start();
    // The lists know only id 7, so 7 is an update and 8 an addition. Without these two functions
    // the records would be dropped in silence.
    service.getMarkets = () => [{ id: 7 } as Market];
    service.getSportsGroups = () => [{ id: 7 } as SportsGroup];

    expect(receive(service, incoming)).toMatchObject([{ [event]: { incoming } }]);
  });

  it.each([
    [{ isLive: true, isPre: false }, true],
    [{ isLive: false, isPre: true }, true],
    [{ isLive: false, isPre: false }, false],
  ])('of a match in the state %j leaves it visible: %s', (state, isVisible) => {
    // Says it is visible in all three cases, so the false in the last one can only come from the
    // service.
    const incoming = { id: 1, channel: 'matches_5', isVisible: true, ...state };

    expect(receive(start(), incoming)).toEqual([{ matchTold: { ...incoming, isVisible } }]);
  });

  it.each<[object, object[]]>([
    [
      { channel: 'user_a1', type: 'early_cashout', data: { betslipId: 4, active: true, value: 12 } },
      [{ myBetType$: 'early_cashout' }, { myBet$: { betslipId: 4, active: true, value: 12 } }],
    ],
    [{ channel: 'user_a1', data: { id: 9 } }, [{ personalWs$: { id: 9 } }]],
    [{ id: 1, channel: 'matches_5' }, []],
    [{ id: 1 }, []],
  ])('%j brings the second generation what concerns the user', (incoming, events) => {
    // Records of the offer and messages without a channel reach no stream here, and a user's
    // record without a type goes to `personalWs$` alone.
    expect(receive(start({ api2Enabled: true }), incoming)).toEqual(events);
  });

  it('waits for the next frame while the page is drawn, and keeps its place among the others', () => {
    const service = start();
    const frames = TestBed.inject(FrameQueue);
    const told: unknown[] = [];
    service.matchTold.subscribe(({ id }) => told.push(id));
    service.myBetType$.subscribe((type) => told.push(type));
    socket().accept();
    // From here on messages are held back. The user's event stands between two matches to show
    // that both kinds share one queue.
    frames.beginFrame();
    socket().receive({ id: 1, channel: 'matches_5' });
    socket().receive({ channel: 'user_a1', type: 'early_cashout' });
    socket().receive({ id: 2, channel: 'matches_5' });
    expect(told).toEqual([]);

    // The next frame hands out what has waited, in the order of arrival.
    frames.beginFrame();
    expect(told).toEqual([1, 'early_cashout', 2]);
  });
});
