/*
 * Tests the path from the repository down to the socket, with a fake WebSocket and with time moved
 * by hand. The tests accept, feed, drop or neglect a socket, then compare what was sent to the
 * server with what the listeners got. The time constants repeat delays of the code under test and
 * have to change with them. Each test starts with a repository of its own, whose clients have
 * already begun to open their sockets.
 */
import { TestBed } from '@angular/core/testing';
import { config, environment } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { FakeWebSocket } from '@testing/fake-web-socket';
import { Observable, Subscription } from 'rxjs';
import { WebsocketChannels } from './websocket-channels.service';
import { WebsocketRepository } from './websocket-repository.service';

/**
 * The longest delay that a client can draw for its restart; once it has passed, the next attempt
 * has been made.
 */
const LONGEST_RESTART = 1500;
const RENEWAL = 100;
const SLOW_OPENING = 1000;
const PAGE_CHANGE = 3000;

/**
 * None of these three names its channel, so channelKeysOf has to work it out from their fields.
 */
const match = { match_id: 'bc:1', state: { status: 'open', is_live: true, is_pre: false, markets_count: 3 } };
/**
 * An empty list of selections is still truthy, so this counts as a market and goes to
 * "markets_bc:1".
 */
const market = { market_id: 'bc:7', match_id: 'bc:1', state: { status: 'open' }, selections: [] };
/**
 * The key total_score only has to be present: null is enough for "match-statistics_bc:1".
 */
const statistics = { match_id: 'bc:1', total_score: null };

/**
 * Grows with each socket that is made and keeps the dead ones.
 */
let sockets: FakeWebSocket[];
let repository: WebsocketRepository;

beforeEach(() => {
  vi.useFakeTimers();
  // Timers and sockets are replaced before the injection, because the clients open their sockets,
  // and start the opening limit, while they are built.
  sockets = FakeWebSocket.install();
  repository = TestBed.inject(WebsocketRepository);
});

afterEach(() => {
  // Destroys the clients first, while the fake sockets and timers that they hold are still in
  // place.
  TestBed.resetTestingModule();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

function socket(name: 'offer' | 'statistics'): FakeWebSocket {
  // A new connection has the same address as the one it replaces, so the last match is the current
  // one.
  const found = sockets.findLast(({ address }) => address.endsWith(`/${name}?language=pt`));
  return found ?? expect.fail(`The socket "${name}" was not opened.`);
}

/** "+markets_bc:1" for a subscription that the server was sent, "-markets_bc:1" for its end. */
function sent({ sent }: FakeWebSocket): string[] {
  // join alone would turn a null filter into nothing; String makes it "sports-groups_null".
  return (sent as { action: string; channel: string; params: { filter: object } }[]).map(
    ({ action, channel, params }) =>
      `${action === 'subscribe' ? '+' : '-'}${channel}_${Object.values(params.filter).map(String).join()}`,
  );
}

function follow<T>(stream: Observable<T>): { records: T[]; subscription: Subscription } {
  const records: T[] = [];
  return { records, subscription: stream.subscribe((record) => records.push(record)) };
}

describe('a channel', () => {
  it('is subscribed once for all its listeners, of whole records and of changes', () => {
    const streams: Observable<unknown>[] = [
      repository.marketsForMatch('bc:1'),
      repository.marketsPartialForMatch('bc:1'),
      repository.marketsForMatches(['bc:1', 'bc:2']),
    ];
    const listeners = streams.map((stream) => stream.subscribe());
    // Channels joined before the opening wait in the state "new" and are sent by onOpen.
    expect(socket('offer').sent).toEqual([]);

    socket('offer').accept();
    expect(socket('offer').sent).toEqual(
      ['bc:1', 'bc:2'].map((match_id) => ({
        action: 'subscribe',
        channel: 'markets',
        params: { filter: { match_id } },
      })),
    );

    // In reverse, the list of two matches leaves first. That ends bc:2, while bc:1 still has two
    // listeners and ends only with the last of them.
    listeners.reverse().forEach((listener) => listener.unsubscribe());
    expect(sent(socket('offer')).slice(2)).toEqual(['-markets_bc:2', '-markets_bc:1']);
  });

  // A message that names its channel goes there alone: "matches_33" wins over group 1 in its
  // records. A null among the groups is passed over.
  it.each<[string, object, string[]]>([
    ['a match without a channel', { ...match, sports_groups: [{ sports_group_id: 1 }, null] }, ['group 1']],
    [
      'a match of two groups that are followed',
      { ...match, sports_groups: [{ sports_group_id: 1 }, { sports_group_id: 33 }] },
      ['group 1', 'group 33'],
    ],
    [
      'a match with a channel',
      { ...match, channel: 'matches_33', sports_groups: [{ sports_group_id: 1 }] },
      ['group 33'],
    ],
    ['a market without a channel', market, ['markets 1']],
    ['a market with a channel', { ...market, channel: 'markets_bc:2' }, ['markets 2']],
    ['a discipline', { sports_group_id: 1, name: 'Futebol', channel: 'sports-groups_null' }, ['disciplines']],
    ['an event of the user', { type: 'early_cashout', channel: 'user_a1' }, ['user']],
  ])('brings %s to those who follow it', (_, message, expected) => {
    const reached: string[] = [];
    const streams: Record<string, Observable<unknown>> = {
      'group 1': repository.matchesInSportsGroup(1),
      'group 33': repository.matchesInSportsGroups([33]),
      'markets 1': repository.marketsForMatch('bc:1'),
      'markets 2': repository.marketsPartialForMatch('bc:2'),
      disciplines: repository.sportsGroupsByParentId(null),
      user: TestBed.inject(WebsocketChannels).userChannel('a1'),
    };
    for (const [name, stream] of Object.entries(streams)) {
      stream.subscribe(() => reached.push(name));
    }
    socket('offer').accept();
    socket('offer').receive(message);

    // Compares the whole list, so a listener reached by mistake fails the test as well as one left
    // out.
    expect(reached).toEqual(expected);
  });

  it('brings statistics over a socket of their own', () => {
    const { records } = follow(repository.matchStatsForMatches(['bc:1', 'bc:2']));
    socket('statistics').accept();
    socket('statistics').receive(statistics);
    // Nobody follows bc:3, so its key finds no channel and the message is dropped.
    socket('statistics').receive({ ...statistics, match_id: 'bc:3' });

    expect(sent(socket('statistics'))).toEqual(['+match-statistics_bc:1', '+match-statistics_bc:2']);
    expect(records.map(({ matchId }) => matchId)).toEqual(['bc:1']);
  });

  it('hands one record to all its listeners', () => {
    const [first, second] = [follow(repository.marketsForMatch('bc:1')), follow(repository.marketsForMatch('bc:1'))];
    socket('offer').accept();
    socket('offer').receive(market);
    // Equal content, but parsed anew, hence a second record.
    socket('offer').receive(market);

    expect(first.records[0]).toBe(second.records[0]);
    expect(first.records[1]).not.toBe(first.records[0]);
  });

  it('skips a malformed frame or record with one line in the console', () => {
    const error = vi.spyOn(console, 'error').mockReturnValue();
    const { records } = follow(repository.marketsForMatch('bc:1'));
    repository.marketsForMatch('bc:1').subscribe();
    repository.sportsGroupsByParentId(null).subscribe();
    socket('offer').accept();
    // The first two fail in parseFrame, as broken JSON and as a null. The other two are parsed and
    // reach their channels, but lack what their records need.
    for (const malformed of ['{"market_id"', 'null', { channel: 'markets_bc:1' }, { channel: 'sports-groups_null' }]) {
      socket('offer').receive(malformed);
    }
    // Four lines for four messages, although "markets_bc:1" has two listeners: the failed
    // conversion isn't repeated for the second.
    expect(error).toHaveBeenCalledTimes(4);

    socket('offer').receive(market);
    expect(records.map(({ id }) => id)).toEqual(['bc:7']);
  });
});

describe('after a loss', () => {
  it('each channel is subscribed once again, then the return is announced', () => {
    const { records } = follow(repository.marketsForMatches(['bc:1', 'bc:2']));
    repository.marketsPartialForMatch('bc:1').subscribe();
    const left = repository.marketsForMatch('bc:3').subscribe();
    const returns = follow(repository.reopened$).records;
    const lost = socket('offer');
    lost.accept();
    lost.drop();
    // Leaves while the connection is down: nothing can be sent, and the channel is removed from
    // the map, so bc:3 must be missing from the renewal below.
    left.unsubscribe();

    // The shortest delay is 500, so at 499 there can't be a new socket yet. The remaining 1001
    // reach the longest delay.
    vi.advanceTimersByTime(499);
    expect(socket('offer')).toBe(lost);
    vi.advanceTimersByTime(LONGEST_RESTART - 499);
    const next = socket('offer');
    next.accept();
    vi.advanceTimersByTime(RENEWAL - 1);
    // Channels that the server knew before wait 100 ms after the opening; only new ones are sent
    // at once.
    expect(next.sent).toEqual([]);
    expect(returns).toHaveLength(0);

    vi.advanceTimersByTime(1);
    expect(sent(next)).toEqual(['+markets_bc:1', '+markets_bc:2']);
    expect(returns).toHaveLength(1);
    next.receive(market);
    expect(records).toHaveLength(1);
  });

  it('of the network, connections that seem open are replaced', () => {
    const { records } = follow(repository.marketsForMatch('bc:1'));
    const dead = socket('offer');
    dead.accept();
    window.dispatchEvent(new Event('online'));
    vi.advanceTimersByTime(LONGEST_RESTART);
    socket('offer').accept();
    vi.advanceTimersByTime(RENEWAL);
    expect(sent(socket('offer'))).toEqual(['+markets_bc:1']);
    // giveUp took the handlers off this socket, so a late message from it reaches nobody.
    dead.receive(market);
    expect(records).toHaveLength(0);
  });

  it.each<[string, () => void]>([
    ['hangs while it opens', () => vi.advanceTimersByTime(10_000)],
    [
      'was left alone for some seconds',
      () => {
        socket('offer').accept();
        const { isAppActiveSubject$ } = TestBed.inject(VisibilityService);
        isAppActiveSubject$.next(false);
        // Five seconds count as a long absence; the four seconds of a later test don't.
        vi.advanceTimersByTime(5000);
        isAppActiveSubject$.next(true);
      },
    ],
    [
      'is silent while a live match is followed',
      () => {
        // Ends the opening limit of 10 seconds, which would otherwise replace the socket long
        // before the silence does.
        socket('offer').accept();
        repository.matchStatsForMatch('bc:1').subscribe();
        vi.advanceTimersByTime(20_000);
        // Restarts the count of silence. 29 seconds later the socket is 49 seconds old but still
        // within the limit of 30, which the last second then reaches.
        socket('offer').receive(market);
        vi.advanceTimersByTime(29_000);
        expect(socket('offer').readyState).toBe(FakeWebSocket.OPEN);
        vi.advanceTimersByTime(1000);
      },
    ],
    [
      'is silent for two minutes while only coming matches are followed',
      () => {
        socket('offer').accept();
        // The limit takes effect only after the 3 seconds allowed for a page change. The count of
        // 120 seconds starts then, so the socket stays at 122 and is given up at 123.
        vi.advanceTimersByTime(PAGE_CHANGE + 119_000);
        expect(socket('offer').readyState).toBe(FakeWebSocket.OPEN);
        vi.advanceTimersByTime(1000);
      },
    ],
  ])('a connection that %s is replaced', (_, wait) => {
    repository.marketsForMatch('bc:1').subscribe();
    const returns = follow(repository.reopened$).records;
    const dead = socket('offer');
    wait();
    vi.advanceTimersByTime(LONGEST_RESTART);
    expect(socket('offer')).not.toBe(dead);
    // The replaced socket opens after all, which must neither subscribe anything nor announce a
    // return.
    dead.accept();
    socket('offer').accept();
    vi.advanceTimersByTime(RENEWAL);
    expect(sent(socket('offer'))).toEqual(['+markets_bc:1']);
    expect(returns).toHaveLength(1);
  });

  it('that lasts, the server is asked for answers before another socket is tried', async () => {
    // No answer and a 503 both mean that the server is still away. The 404 is below 500 and counts
    // as an answer.
    const answers = [new TypeError('Failed to fetch'), { status: 503 }, { status: 404 }];
    const ask = vi.fn(async (_address: URL) => {
      const answer = answers.shift();
      return answer instanceof Error ? Promise.reject(answer) : answer;
    });
    vi.stubGlobal('fetch', ask);
    socket('offer').accept();
    const offers = () => sockets.filter(({ address }) => address === socket('offer').address).length;
    // The first three losses are each followed by a blind attempt. The fourth raises failures to
    // 4, above the limit of 3, so from then on the server is asked first.
    for (let attempt = 1; attempt <= 4; attempt++) {
      expect(offers()).toBe(attempt);
      socket('offer').drop();
      await vi.advanceTimersByTimeAsync(LONGEST_RESTART);
    }
    // A pause precedes each question: the first passed in the last round of the loop, two more
    // pass here. In all 9 seconds go by, so the statistics socket, which is never accepted, stays
    // below its opening limit of 10.
    await vi.advanceTimersByTimeAsync(2 * LONGEST_RESTART);
    expect(ask).toHaveBeenCalledTimes(3);
    expect(ask.mock.calls[0]![0].protocol).toMatch(/^http/);
    expect(offers()).toBe(5);
  });

  it('connections stay that nobody follows or looks at, or that were left alone for a moment', () => {
    const { isAppActiveSubject$ } = TestBed.inject(VisibilityService);
    // Both are accepted, or the opening limit would replace them during the long waits.
    sockets.forEach((made) => made.accept());
    // With no channel followed the limit is Infinity, and silence isn't counted at all.
    vi.advanceTimersByTime(300_000);
    repository.marketsForMatch('bc:1').subscribe();
    vi.advanceTimersByTime(100_000);
    isAppActiveSubject$.next(false);
    // Too short for a long absence, but longer than PAGE_CHANGE: the limit turns to Infinity, and
    // after the return the silence is counted from the beginning. The two stretches of 100 seconds
    // therefore don't add up to more than 120.
    vi.advanceTimersByTime(4000);
    isAppActiveSubject$.next(true);
    vi.advanceTimersByTime(100_000);
    isAppActiveSubject$.next(false);
    // Out of sight, followed matches that aren't live have no limit either.
    vi.advanceTimersByTime(300_000);
    expect(sockets).toHaveLength(2);
  });

  it('a new channel opens the socket without delay', () => {
    socket('offer').accept();
    socket('offer').drop();
    // Joining a channel connects at once when there is no socket, without waiting for the restart
    // delay.
    repository.marketsForMatch('bc:1').subscribe();
    socket('offer').accept();

    expect(sent(socket('offer'))).toEqual(['+markets_bc:1']);
    // The restart that the drop had planned now finds a socket and does nothing. That leaves the
    // two first sockets and one replacement.
    vi.advanceTimersByTime(LONGEST_RESTART);
    expect(sockets).toHaveLength(3);
  });
});

it('announces a first connection that opens late: lists were loaded before their channels', () => {
  const returns = follow(repository.reopened$).records;
  repository.marketsForMatch('bc:1').subscribe();
  vi.advanceTimersByTime(SLOW_OPENING);
  socket('offer').accept();
  // The channel is new, so it is sent on opening; only the announcement waits for the renewal.
  expect(sent(socket('offer'))).toEqual(['+markets_bc:1']);
  vi.advanceTimersByTime(RENEWAL);
  expect(returns).toHaveLength(1);
  // The renewal asks again only for lost channels, so this one isn't subscribed twice.
  expect(sent(socket('offer'))).toHaveLength(1);
});

describe('a list of ids', () => {
  it('ends at once when it is empty, except for disciplines', () => {
    const markets = follow(repository.marketsForMatches([]));
    const matches = follow(repository.matchesInDisciplines([]));

    expect(markets.subscription.closed).toBe(true);
    expect(matches.subscription.closed).toBe(false);
  });

  it('brings the matches of a discipline once, however often it is named', () => {
    // Three subscriptions to the channel would bring the one message three times.
    const { records } = follow(repository.matchesInDisciplines([1, 1, 1]));
    socket('offer').accept();
    socket('offer').receive({ ...match, channel: 'matches_1' });

    expect(records).toHaveLength(1);
  });
});

it('opens a socket only while a channel is followed where the second generation is off', () => {
  TestBed.resetTestingModule();
  // Emptied in place, because the fake goes on adding its sockets to this same array.
  sockets.length = 0;
  const firstGeneration = { config, environment: { ...environment, api2Enabled: false } };
  TestBed.configureTestingModule({ providers: [{ provide: EnvironmentHelper, useValue: firstGeneration }] });
  repository = TestBed.inject(WebsocketRepository);
  expect(sockets).toHaveLength(0);

  const { subscription } = follow(repository.sportsGroupsByParentsIds([null, 5]));
  socket('offer').accept();
  expect(sent(socket('offer'))).toEqual(['+sports-groups_null', '+sports-groups_5']);
  // startConnection was never called, so nothing holds the socket open once its last channel is
  // left.
  subscription.unsubscribe();
  expect(socket('offer').readyState).not.toBe(FakeWebSocket.OPEN);
});
