/*
 * Runs the engine without a `DataStorage` against fake repositories and a fake socket, and checks
 * what it asks for and what a screen then reads. Each test passes a configuration to the
 * controller, moves the fake clock on, and compares the requests noted in `asked` or the values
 * that came from the provider. `answer` and `markets` are read anew at each subscription, so a
 * test changes them midway to imitate a later response, a failure or a slow server. Changes to a
 * single record are expected at once after `socket.send`, while changes to the lists need some
 * milliseconds of fake time.
 */
import { TestBed } from '@angular/core/testing';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { FakeOfferSocket } from '@testing/fake-offer-socket';
import { market, match, statistics } from '@testing/offer-records';
import { defer, Observable, of, Subject, throwError } from 'rxjs';
import { MatchesContainerConfig } from './matches-container-config';
import { MatchesContainerController } from './matches-container.controller';
import { MatchesDataProvider } from './matches-data-provider';
import { provideMatchesEngine } from './provide-matches-engine';

/**
 * Makes a match that hasn't started: such a match is shown for its markets, not for being live.
 */
const pre = { state: { is_live: false, is_pre: true } };

describe('A list that loads by its configuration', () => {
  let socket: FakeOfferSocket;
  let refresh$: Subject<void>;
  /** What each question has asked for. */
  let asked: unknown[][];
  // Replaced by tests between two loads; whoever has already subscribed stays with the old one.
  let answer: Observable<readonly MatchApi2[]>;
  let markets: (matchesIds: readonly string[]) => readonly MarketApi2[];
  // Numbers the packages, so that the id of a shown match tells which request it came from.
  let packageNumber: number;
  let controller: MatchesContainerController;
  let provider: MatchesDataProvider;
  let shown: string[];

  beforeEach(() => {
    // Has to come before the engine is created, or its timers would run on the real clock.
    vi.useFakeTimers();
    socket = new FakeOfferSocket();
    refresh$ = new Subject();
    asked = [];
    answer = of([match('bc:1'), match('bc:2')]);
    markets = (ids) => ids.map((id) => market(`${id}/1`, id));
    packageNumber = 0;
    // The question is noted when the method is called, but `answer` is looked up when the result
    // is subscribed to. A refresh that subscribes again to the same source thus gets the current
    // `answer` and adds nothing to `asked`.
    const question =
      (name: string) =>
      (...parameters: unknown[]) => (asked.push([name, ...parameters]), defer(() => answer));
    // Unlike `question`, this counts calls: the first package holds `bc:1`, a second request would
    // bring `bc:2`.
    const getPackage =
      (name: string) =>
      (...parameters: unknown[]) => {
        asked.push([name, ...parameters]);
        packageNumber++;
        return of({
          matches: [match(`bc:${packageNumber}`)],
          markets: [market('m', `bc:${packageNumber}`)],
          marketsDesc: [],
        });
      };
    // With `withoutDataStorage` the provider finds null for the storage and starts its loaders.
    // The empty `MarketsRepository` makes a test fail if one of its methods is called.
    TestBed.configureTestingModule({
      providers: [
        ...provideMatchesEngine({ withoutDataStorage: true }),
        { provide: WebsocketRepository, useValue: socket },
        { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } },
        { provide: MarketsRepository, useValue: {} },
        {
          provide: MatchesRepository,
          useValue: {
            getMatchesLive: question('live'),
            getMatchesPreForLeagues: question('leagues'),
            getMatchesByIds: question('ids'),
            getMatchesPreByIds: question('pre ids'),
            getSelectedMatchesLive: question('live ids'),
            getMatchInArray: question('match'),
            getLiveConferenceFullPackage: getPackage('conference'),
            getLiveConferenceFilteredFullPackage: getPackage('filtered conference'),
            getPrematchesViewFullPackage: getPackage('pre-match view'),
            // `defer` turns an exception thrown by `markets` into an error of the stream, as a
            // failed request would give, and calls `markets` again at each new attempt.
            getPrimaryMarketsForMatchesIds: (ids: string[]) => defer(() => of(markets(ids))),
            getMatchStatistics: (id: string) => of(statistics(id)),
            getMatchesStatistics: (list: MatchApi2[]) => of(list.map(({ id }) => statistics(id))),
          },
        },
        {
          provide: SportsGroupsRepository,
          useValue: {
            getPrimaryColumns: (ids: number[]) => of(ids.map((id) => new PrimaryColumn(21, [], id, '', false, 1))),
          },
        },
      ],
    });
    // Creating the controller also creates the provider, whose constructor starts the loaders, so
    // they are running before the first `load`.
    controller = TestBed.inject(MatchesContainerController);
    provider = TestBed.inject(MatchesDataProvider);
    // Stays subscribed through the whole test, so `shown` holds the latest list, also after a
    // second `load`.
    provider.getMatches().subscribe((list) => (shown = list.map(({ id }) => id)));
  });
  afterEach(() => {
    // Destroys the engine while the clock is still fake, so that its subscriptions end before real
    // timers return.
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  function load(config: MatchesContainerConfig): void {
    controller.configChange(config);
    // Enough for the first answers to reach the lists, and short of the few seconds after which
    // the engine asks again.
    vi.advanceTimersByTime(50);
  }

  // The rows also fix which setting wins. `isTopFive` beats `singleMatchId` and asks nothing;
  // leagues beat chosen matches; `isPre` beats `isLive`. Empty leagues count as none given, but an
  // empty `selectedMatchesIds` is still a choice: it asks for `[]` and not for the live matches.
  it.each<[MatchesContainerConfig, unknown[][]]>([
    // Past the answer that is kept for a few seconds.
    [{}, [['live', true]]],
    [{ isTopFive: true, singleMatchId: 'bc:1' }, []],
    [{ selectedLeaguesIds: [300], selectedMatchesIds: ['bc:1'], limit: 4 }, [['leagues', [300], 4]]],
    [{ selectedLeaguesIds: [], selectedMatchesIds: [] }, [['ids', []]]],
    [{ selectedMatchesIds: ['bc:1'], isLive: true }, [['live ids', ['bc:1']]]],
    [{ selectedMatchesIds: ['bc:1'], isLive: true, isPre: true }, [['pre ids', ['bc:1']]]],
    [{ singleMatchId: 'bc:1' }, [['match', 'bc:1']]],
    [{ liveConferenceFullPackageMode: true }, [['conference']]],
    [{ liveSingleFullPackageMode: true, selectedLeaguesIds: [300] }, [['filtered conference', [300]]]],
    [{ preMatchesViewFullPackageMode: true, selectedLeaguesIds: [300] }, [['pre-match view', [300]]]],
  ])('asks for the matches of %j', (config, questions) => {
    load(config);
    expect(asked).toEqual(questions);
  });

  it('shares the live conference’s package with the next list', () => {
    load({ liveConferenceFullPackageMode: true });
    // Both flags are set, and `useLiveConferenceFullPackage` wins. Had the second list asked for
    // itself, `asked` would have two entries and `bc:2` would be shown.
    load({ liveConferenceFullPackageMode: true, useLiveConferenceFullPackage: true });
    expect(asked).toEqual([['conference']]);
    expect(shown).toEqual(['bc:1']);
  });

  it('has markets, columns and live statistics for its matches, and follows them', () => {
    const records: unknown[] = [];
    provider.getMarkets().subscribe((list) => records.push(list.map(({ id }) => id)));
    provider.getPrimaryColumnsConfig().subscribe((list) => records.push(list.map(({ id }) => id)));
    provider.getMatchUpdateWs('bc:1').subscribe(({ state }) => records.push(state.status));
    provider.getMatchStatsUpdateWs('bc:1').subscribe(({ score }) => records.push(score?.home));
    load({ isLive: true });
    expect(shown).toEqual(['bc:1', 'bc:2']);
    // Drops what the first load brought, so that the expectation below covers the two socket
    // messages alone.
    records.length = 0;

    socket.send('matches 1', match('bc:1', { state: { status: 'suspended' } }));
    socket.send('statistics bc:1', statistics('bc:1', { total_score: { home: 4, away: 0 } }));
    // No time passes after the messages: the streams of single records pass them on at once. Two
    // entries also mean that neither the markets nor the columns were sent again.
    expect(records).toEqual(['suspended', 4]);
  });

  // `bc:3` is sent as a live match after `bc:1` and `bc:2` have been loaded. With `limit: 2` those
  // two fill the list already. The dates stand for midnight UTC at the start of the day, so
  // 2026-05-01 shuts out a match that begins later on that day.
  it.each<[string, MatchesContainerConfig, boolean]>([
    ['live', { isLive: true }, true],
    ['live', { isPre: true }, false],
    ['live', { isPre: true, bypassMatchStateLiveFilter: true }, true],
    ['full', { isLive: true, limit: 2 }, false],
    ['early enough', { isLive: true, matchesDateTo: new Date('2026-05-02') }, true],
    ['too late', { isLive: true, matchesDateTo: new Date('2026-05-01') }, false],
    ['not chosen', { isLive: true, selectedMatchesIds: ['bc:1', 'bc:2'] }, false],
    ['closed to new ones', { isLive: true, fromSocketOnlyUpdate: true }, false],
    ['without a socket', { isLive: true, disabledSocket: true }, false],
  ])('takes up a new match or not: %s, %j', (_name, config, isTaken) => {
    load(config);
    socket.send('matches 1', match('bc:3'));
    // A new match reaches the list after a short delay, not in the same step as its message.
    vi.advanceTimersByTime(10);
    expect(shown.includes('bc:3')).toBe(isTaken);
  });

  it('follows the markets of its matches, also those that open later', () => {
    let shownMarkets: string[] = [];
    const odds: number[] = [];
    provider.getMarkets().subscribe((list) => (shownMarkets = list.map(({ id }) => id)));
    provider.getMarketUpdateWs('bc:1/1').subscribe(({ selections }) => odds.push(selections[0]!.rate.decimal));
    // The fake answer doesn't look at the ids it is asked for, so `bc:2` is loaded too and its
    // market appears in the lists below.
    load({ selectedMatchesIds: ['bc:1'] });
    socket.send('markets bc:1', market('bc:1/1', 'bc:1', [1.8, 2]));
    socket.send('markets bc:1', market('bc:1/2', 'bc:1'));
    // A market without a primary column is left out of the list, although its match is followed.
    socket.send('markets bc:1', market('bc:1/3', 'bc:1', [3, 4], { primary_column: null }));
    vi.advanceTimersByTime(50);
    // 1.5 is the fixture's own rate from the first load and 1.8 comes from the socket. The
    // messages about the two other markets don't reach this stream.
    expect(odds).toEqual([1.5, 1.8]);
    // A market that opens later goes to the end, behind those of other matches.
    expect(shownMarkets).toEqual(['bc:1/1', 'bc:2/1', 'bc:1/2']);
    socket.send('markets bc:1', market('bc:1/1', 'bc:1', [1.8, 2], { state: { status: 'closed' } }));
    vi.advanceTimersByTime(50);
    expect(shownMarkets).toEqual(['bc:2/1', 'bc:1/2']);
  });

  it('asks until it has the fresh odds, and takes what the socket has told meanwhile for newer', () => {
    const odds: number[] = [];
    load({ selectedMatchesIds: ['bc:1'] });
    provider.getMarketUpdateWs('bc:1/1').subscribe(({ selections }) => odds.push(selections[0]!.rate.decimal));
    // From here on each request for markets fails, until `markets` is replaced below.
    markets = () => {
      throw new Error('offline');
    };
    refresh$.next();
    vi.advanceTimersByTime(50);
    // Arrives between the failed request and its repetition, so it has to outlive the answer of
    // 1.6 that follows.
    socket.send('markets bc:1', market('bc:1/1', 'bc:1', [1.7, 2]));
    markets = () => [market('bc:1/1', 'bc:1', [1.6, 2]), market('bc:2/1', 'bc:2', [1.9, 2])];
    provider.getMarketUpdateWs('bc:2/1').subscribe(({ selections }) => odds.push(selections[0]!.rate.decimal));
    vi.advanceTimersByTime(5000);
    // The stream of `bc:1/1` gives 1.5 and then 1.7 from the socket; that of `bc:2/1` starts with
    // 1.5. When the repeated request succeeds, `bc:1/1` gives 1.7 once more in place of the
    // answer's 1.6, while `bc:2/1` takes 1.9, since the socket had told nothing of it.
    expect(odds).toEqual([1.5, 1.7, 1.5, 1.7, 1.9]);
  });

  it('keeps its matches until it has been loaded again, also when that fails', () => {
    const failures: void[] = [];
    provider.matchesNotFound().subscribe((failure) => failures.push(failure));
    load({ isLive: true });
    // The configuration isn't set again: the refresh subscribes to the same source, which now
    // fails.
    answer = throwError(() => new Error('offline'));
    refresh$.next();
    vi.advanceTimersByTime(50);
    expect(shown).toEqual(['bc:1', 'bc:2']);
    // One failure after 50 ms, because the next attempt comes later than that.
    expect(failures).toHaveLength(1);

    answer = of([match('bc:2'), match('bc:4', pre)]);
    vi.advanceTimersByTime(5000);
    // The new answer replaces the list, so `bc:1` is gone. `bc:4` is shown although the
    // configuration says `isLive`: that setting holds back new matches from the socket, not those
    // of an answer.
    expect(shown).toEqual(['bc:2', 'bc:4']);
  });

  it('goes on asking when it was to load again before there was an answer', () => {
    load({ isLive: true });
    // A source that gives no answer, so the next refresh finds the first one still waiting.
    answer = new Subject();
    refresh$.next();
    answer = throwError(() => new Error('offline'));
    refresh$.next();
    // In place before any time has passed, so it is the repetition after the error that finds it.
    answer = of([match('bc:2')]);
    vi.advanceTimersByTime(5000);
    expect(shown).toEqual(['bc:2']);
  });

  it('takes a score that the socket has told for newer than an answer that was asked for before', () => {
    const scores: unknown[] = [];
    const late = new Subject<MatchStatsApi2>();
    // Has to be set before `load`, which makes the request. The score then stays open until `late`
    // gives it.
    vi.spyOn(TestBed.inject(MatchesRepository), 'getMatchStatistics').mockReturnValue(late);
    answer = of([match('bc:1')]);
    load({ selectedMatchesIds: ['bc:1'] });
    provider.getMatchStatsUpdateWs('bc:1').subscribe(({ score }) => scores.push(score?.home));
    socket.send('statistics bc:1', statistics('bc:1', { total_score: { home: 2, away: 0 } }));
    vi.advanceTimersByTime(50);
    // This answer was asked for before the socket told of 2 goals, so its 1 must not replace them.
    late.next(statistics('bc:1', { total_score: { home: 1, away: 0 } }));
    vi.advanceTimersByTime(50);
    expect(scores.at(-1)).toBe(2);
  });

  it('has the scores of now when it loads again, and not those that are kept for a few seconds', () => {
    const scores: unknown[] = [];
    // The score shows how it was asked for: 2 when the second argument asks for a fresh answer, 1
    // when not.
    vi.spyOn(TestBed.inject(MatchesRepository), 'getMatchesStatistics').mockImplementation((list, fresh) =>
      of(list.map(({ id }) => statistics(id, { total_score: { home: fresh ? 2 : 1, away: 0 } }))),
    );
    provider.getMatchStatsUpdateWs('bc:1').subscribe(({ score }) => scores.push(score?.home));
    load({ selectedMatchesIds: ['bc:1', 'bc:2'] });
    refresh$.next();
    vi.advanceTimersByTime(50);
    expect(scores.at(-1)).toBe(2);
  });

  it('learns what its matches have missed while their channels were opening', () => {
    const states: string[] = [];
    load({ selectedMatchesIds: ['bc:1', 'bc:2'] });
    for (const id of ['bc:1', 'bc:2']) {
      provider.getMatchUpdateWs(id).subscribe(({ state }) => states.push(`${id} ${state.status}`));
    }
    const late = new Subject<readonly MatchApi2[]>();
    // There is no refresh in this test. The engine asks for the matches again by itself within the
    // next three seconds, and then waits on `late`.
    answer = late;
    vi.advanceTimersByTime(3000);
    socket.send('matches 1', match('bc:2', { state: { status: 'closed' } }));
    late.next([match('bc:1', { state: { status: 'suspended' } }), match('bc:2')]);
    // The late answer has `bc:2` still open, but the socket closed it while the request was under
    // way, so no second `bc:2 open` follows. For `bc:1` the socket was silent, and the answer's
    // `suspended` counts.
    expect(states).toEqual(['bc:1 open', 'bc:2 open', 'bc:2 closed', 'bc:1 suspended']);
  });

  it('knows the markets of a match once they have come with their columns', () => {
    const known: boolean[] = [];
    provider.areMarketsKnown('bc:1').subscribe((areKnown) => known.push(areKnown));
    const columns = new Subject<readonly PrimaryColumn[]>();
    // Holds back the columns alone; the markets come as usual and must not be enough.
    vi.spyOn(TestBed.inject(SportsGroupsRepository), 'getPrimaryColumns').mockReturnValue(columns);
    load({ isLive: true });
    expect(known).not.toContain(true);
    // An empty answer is an answer too: no columns, but known.
    columns.next([]);
    expect(known.at(-1)).toBe(true);
  });

  it('closes the markets that its matches no longer have', () => {
    const states: string[] = [];
    load({ isLive: true });
    provider.getMarketUpdateWs('bc:1/1').subscribe(({ state }) => states.push(state.status));
    // The market is missing from the next answer instead of being marked as closed. Whoever
    // follows it must still hear of its end, so the stream has to give a last record with the
    // status `closed`.
    markets = () => [];
    refresh$.next();
    vi.advanceTimersByTime(50);
    expect(states).toEqual(['open', 'closed']);
  });

  it('leaves out matches that have ended, and forgets those that don’t open again', () => {
    load({ isLive: true });
    const closed = match('bc:1', { state: { status: 'closed' } });
    socket.send('matches 1', closed);
    vi.advanceTimersByTime(50);
    expect(shown).toEqual(['bc:2']);
    // The match comes back within 50 ms of ending and takes its old place before `bc:2`.
    socket.send('matches 1', match('bc:1'));
    vi.advanceTimersByTime(50);
    expect(shown).toEqual(['bc:1', 'bc:2']);

    socket.send('matches 1', closed);
    // Six minutes, long enough for an ended match to be forgotten for good.
    vi.advanceTimersByTime(6 * 60_000);
    expect(shown).toEqual(['bc:2']);
    // The channels for the markets and statistics of `bc:1` are given up. `matches 1` stays,
    // because `bc:2` gets its changes through it as well.
    expect(socket.followed).toEqual(['markets bc:2', 'matches 1', 'statistics bc:2']);
  });
});
