/*
 * Runs the real updaters of one screen together through DataStorage, with fakes for the socket,
 * the repositories, the app's visibility and the refresh signal. A test calls start, which makes
 * the settings, hands over a package stream and calls init; then it sends socket messages, swaps
 * the next answer or lets time pass. What it checks is the visible lists, the streams of single
 * records, the requests made and the socket channels followed at that moment. Fake timers carry
 * all the timing, so a check on a list first has to let the list's 250 ms pace pass.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { SocketMatchPartial } from '@modules/core/websocket-client/socket-match-partial';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { MarketJson, SelectionJson } from '@modules/shared/models/offer-json';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { FakeOfferSocket } from '@testing/fake-offer-socket';
import { market, marketJson, marketNames, match, matchJson, statistics } from '@testing/offer-records';
import { BehaviorSubject, defer, Observable, of, Subject, throwError } from 'rxjs';
import { AddMarketFilterType } from './add-market-filter-type.enum';
import { AddMatchFilter } from './add-match-filter.enum';
import { CommonUpdater } from './common-updater';
import { DataStorage } from './data-storage';
import { MarketsUpdater } from './markets-updater';
import { MatchStatsUpdater } from './match-stats-updater';
import { MatchesUpdater } from './matches-updater';
import { PrimaryColumnConfigsUpdater } from './primary-column-configs-updater';
import { SubscriptionBy } from './subscription-by.enum';

const MINUTE = 60_000;

/**
 * The defaults of matchJson describe an open, live match, so a message without changes both
 * announces a new match and opens a closed one again.
 */
const changesOf = (...json: Parameters<typeof matchJson>) => SocketMatchPartial.fromJson(matchJson(...json));

const column = (id: number, disciplineId: number) => new PrimaryColumn(id, [], disciplineId, `Coluna ${id}`, false, 1);

describe('The lists of a screen', () => {
  // These three are made once and serve all the tests, so whatever a test leaves followed or
  // switched off would reach the next one. The hooks below take care of that.
  const socket = new FakeOfferSocket();
  const isActive$ = new BehaviorSubject(true);
  const refresh$ = new Subject<void>();
  let answer: Observable<FullPackageApi2>;
  let matchesRepository: Record<string, ReturnType<typeof vi.fn>>;
  let marketsRepository: Record<string, ReturnType<typeof vi.fn>>;
  let storage: DataStorage;
  let matches: readonly MatchApi2[];
  let markets: readonly MarketApi2[];

  beforeEach(() => {
    // The clock has to be replaced before the updaters are created and start their timers;
    // otherwise advancing it would not move them.
    vi.useFakeTimers();
    // The test of the background switches this off, and a BehaviorSubject hands its last value to
    // new subscribers.
    isActive$.next(true);
    // The answers come synchronously and fit whatever ids are asked for: "bc:3" gets a match
    // "bc:3" and a market "bc:3/1". Tests that need a late or failing answer replace the mock's
    // return value.
    matchesRepository = {
      getMatchesByIds: vi.fn((ids: string[]) => of(ids.map((id) => match(id)))),
      getMatchesStatisticsByMatchesIds: vi.fn((ids: string[]) => of(ids.map((id) => statistics(id)))),
      getMatchStatistics: vi.fn((id: string) => of(statistics(id))),
      getPrimaryMarketsForMatchesIds: vi.fn((ids: string[]) => of(ids.map((id) => market(`${id}/1`, id)))),
    };
    // Used in place of the primary markets when the market filter is not primaryColumnMandatory.
    marketsRepository = {
      getMarketsForMatchesIds: vi.fn((ids: string[]) => of(ids.map((id) => market(`${id}/1`, id)))),
    };
    TestBed.configureTestingModule({
      providers: [
        CommonUpdater,
        MatchesUpdater,
        MarketsUpdater,
        MatchStatsUpdater,
        PrimaryColumnConfigsUpdater,
        DataStorage,
        Loader,
        { provide: WebsocketRepository, useValue: socket },
        { provide: VisibilityService, useValue: { isAppActive: () => isActive$ } },
        { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } },
        { provide: MatchesRepository, useValue: matchesRepository },
        { provide: MarketsRepository, useValue: marketsRepository },
        {
          provide: SportsGroupsRepository,
          useValue: { primaryColumnConfigsForAllDisciplines$: of([column(21, 1), column(22, 1), column(31, 3)]) },
        },
      ],
    });
    // Getting the storage creates the updaters behind it. The two subscriptions last for the whole
    // test, and the variables hold the newest list, so a test can compare them without subscribing
    // itself.
    storage = TestBed.inject(DataStorage);
    matches = [];
    markets = [];
    storage.matchesVisible$.subscribe((list) => (matches = list));
    storage.marketsVisible$.subscribe((list) => (markets = list));
  });
  // Destroying the module ends the updaters' subscriptions and so empties the shared socket. It
  // comes before the real clock returns, while the timers still belong to the fake one.
  afterEach(() => {
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  /** Each match has one market, "bc:1/1". */
  function packageOf(...list: readonly MatchApi2[]): Observable<FullPackageApi2> {
    // Emits at once and completes. Piped into a Subject by subscribe(later$), it therefore
    // delivers the package and completes that Subject too.
    return of({
      matches: list,
      markets: list.map(({ id }) => market(`${id}/1`, id)),
      marketsDesc: list.map(({ id }) => marketNames(`${id}/1`, id)),
    });
  }

  // Settings and sources come before init, as init reads the start sources at that moment. The
  // loader gets a function and not the stream itself, so a later request picks up whatever answer
  // holds by then.
  function start(first = packageOf(match('bc:1'), match('bc:2')), matchFilter = AddMatchFilter.addMatchLive): void {
    answer = first;
    storage.subscribeMatchesBy(SubscriptionBy.discipline);
    storage.setAddMarketFilter(AddMarketFilterType.primaryColumnMandatory);
    storage.setAddMatchFilter(matchFilter);
    storage.setupFromPackages(TestBed.inject(Loader).follow(() => answer));
    storage.init();
  }

  // The new answer has to be in place before the signal, because the signal makes the loader ask.
  // The five seconds beforehand also set earlier socket messages clearly apart from the new
  // request.
  function refresh(next: Observable<FullPackageApi2>): void {
    vi.advanceTimersByTime(5000);
    answer = next;
    refresh$.next();
  }

  const ids = (list: readonly { readonly id: string }[]) => list.map(({ id }) => id);
  const oddsOf = ({ selections }: MarketApi2) => selections.map(({ rate }) => rate.decimal);

  // Both matches belong to discipline 1, so they share the channel "matches 1", while markets and
  // statistics have a channel for each match. The setup flag gives false on subscription and true
  // with the first answer.
  it('come from one package, and follow one channel for each match and group', () => {
    const setUp: boolean[] = [];
    storage.matchesSetuped$.subscribe((value) => setUp.push(value));
    start();
    expect(ids(matches)).toEqual(['bc:1', 'bc:2']);
    expect(ids(markets)).toEqual(['bc:1/1', 'bc:2/1']);
    expect(setUp).toEqual([false, true]);
    expect(socket.followed).toEqual([
      'markets bc:1',
      'markets bc:2',
      'matches 1',
      'statistics bc:1',
      'statistics bc:2',
    ]);

    // Leaving the screen must give back all the channels, not just stop the lists.
    TestBed.resetTestingModule();
    expect(socket.followed).toEqual([]);
  });

  // Closing and forgetting are two steps: the match first drops out of the visible list but keeps
  // its record and channels, and is removed with its markets after five minutes.
  it('leave a closed match out, and forget it after five minutes unless it opens again', () => {
    start();
    const first: MatchApi2[] = [];
    storage.getMatchUpdate('bc:1').subscribe((record) => first.push(record));

    socket.send('matches 1', changesOf('bc:1', { state: { status: 'closed' } }));
    // The list emits at most once in 250 ms, whereas the stream of the single match has the closed
    // state without that wait.
    vi.advanceTimersByTime(250);
    expect(ids(matches)).toEqual(['bc:2']);
    expect(first.at(-1)!.state.isClosed).toBe(true);

    // The first match closes at 0 and opens again at minute 3; the second closes at minute 3. At
    // minute 8 the second has been closed for five minutes and is gone, while the first is still
    // there although its own five minutes would have ended at minute 5.
    vi.advanceTimersByTime(3 * MINUTE);
    socket.send('matches 1', changesOf('bc:1'));
    socket.send('matches 1', changesOf('bc:2', { state: { status: 'closed' } }));
    vi.advanceTimersByTime(5 * MINUTE);
    expect(ids(matches)).toEqual(['bc:1']);
    expect(ids(markets)).toEqual(['bc:1/1']);
    expect(socket.followed).toEqual(['markets bc:1', 'matches 1', 'statistics bc:1']);

    // The only match is what the screen is about.
    socket.send('matches 1', changesOf('bc:1', { state: { status: 'closed' } }));
    // Twice the usual time passes, yet the channel of the last match stays, so the match could
    // still open again on the screen.
    vi.advanceTimersByTime(10 * MINUTE);
    expect(socket.followed).toContain('markets bc:1');
  });

  it.each([
    ['its state', { state: { markets_count: 9 } }, true],
    ['its information alone', { info: 'Adiado', rank: 3 }, false],
  ])('take up a change of a match in %s', (_name, changes, isTaken) => {
    // The stream gives the held record on subscription, so one record means that the change was
    // passed over and two that it was taken up.
    start();
    const received: MatchApi2[] = [];
    storage.getMatchUpdate('bc:1').subscribe((record) => received.push(record));
    socket.send('matches 1', changesOf('bc:1', changes));
    expect(received).toHaveLength(isTaken ? 2 : 1);
  });

  // Matches that begin within a short time share one request. The third and fourth arrive 500 ms
  // apart and are asked for together, the repeated message for the third adds no second id, and
  // the fifth (not live) and the sixth (closed) are not asked for.
  it('are joined by matches that begin, with their markets and statistics', () => {
    start();
    const statisticsOfNew: MatchStatsApi2[] = [];
    // Subscribing before the match is known has to work: the stream stays silent until there is a
    // record, then gives it.
    storage.getMatchStatsUpdate('bc:3').subscribe((record) => statisticsOfNew.push(record));
    socket.send('matches 1', changesOf('bc:3'));
    vi.advanceTimersByTime(500);
    socket.send('matches 1', changesOf('bc:4'));
    socket.send('matches 1', changesOf('bc:3'));
    socket.send('matches 1', changesOf('bc:5', { state: { is_live: false, is_pre: true } }));
    socket.send('matches 1', changesOf('bc:6', { state: { status: 'closed' } }));
    vi.advanceTimersByTime(1000);

    expect(matchesRepository['getMatchesByIds']!.mock.calls).toEqual([[['bc:3', 'bc:4']]]);
    // The primary markets are requested because start sets primaryColumnMandatory; another filter
    // would call the other repository.
    expect(matchesRepository['getPrimaryMarketsForMatchesIds']!.mock.calls).toEqual([[['bc:3', 'bc:4'], true]]);
    expect(ids(matches)).toEqual(['bc:1', 'bc:2', 'bc:3', 'bc:4']);
    expect(ids(markets)).toEqual(['bc:1/1', 'bc:2/1', 'bc:3/1', 'bc:4/1']);
    expect(statisticsOfNew).toHaveLength(1);
    expect(socket.followed).toContain('markets bc:3');
  });

  // With addMatchByFilterFn the screen's own function decides, here for "bc:3" and against "bc:4".
  it('admit only the matches that the screen wants', () => {
    start(packageOf(match('bc:1')), AddMatchFilter.addMatchByFilterFn);
    storage.setAddMatchFilterFn(({ id }) => id === 'bc:3');
    socket.send('matches 1', changesOf('bc:3'));
    socket.send('matches 1', changesOf('bc:4'));
    vi.advanceTimersByTime(2000);
    expect(ids(matches)).toEqual(['bc:1', 'bc:3']);

    // The filter can change while the list runs. The one call counted below is the earlier one for
    // "bc:3"; the message for "bc:5" adds none.
    storage.setAddMatchFilter(AddMatchFilter.dontAddNewMatch);
    socket.send('matches 1', changesOf('bc:5'));
    vi.advanceTimersByTime(2000);
    expect(matchesRepository['getMatchesByIds']).toHaveBeenCalledTimes(1);
  });

  describe('with a market from the socket', () => {
    // The helper's market has two selections, at 1.5 and 2.5. The cast gives them as a pair, so
    // that neither is possibly undefined.
    const [first, second] = marketJson('bc:1/1', 'bc:1').selections as [SelectionJson, SelectionJson];
    const withOdds = (selection: SelectionJson, decimal: number, fractional = '') => ({
      ...selection,
      rate: { decimal, fractional, american: '' },
    });

    // An equal market must not replace the held one, so that nothing downstream is redrawn for it.
    // Fractional odds do not count as a difference: 1.5 with "1/2" is the same as 1.5 without, but
    // 2.5 becoming 2.6 is a change.
    it.each<[string, Partial<MarketJson>, boolean]>([
      ['nothing', {}, false],
      ['the fractional odds alone', { selections: [withOdds(first, 1.5, '1/2'), second] }, false],
      ['the line', { line: 2.5 }, true],
      ['the odds', { selections: [first, withOdds(second, 2.6)] }, true],
      ['a suspended selection', { selections: [first, { ...second, status: 'suspended' }] }, true],
      ['a hidden selection', { selections: [first, { ...second, status: 'closed' }] }, true],
      ['a selection that is gone', { selections: [second] }, true],
      [
        'a selection that is new',
        { selections: [first, second, { ...second, selection_id: 'third', order: 3 }] },
        true,
      ],
      ['its state', { state: { status: 'suspended' } }, true],
    ])('replace the held one when it changes %s', (_name, changes, isTaken) => {
      start();
      const received: MarketApi2[] = [];
      storage.getMarketUpdate('bc:1/1').subscribe((record) => received.push(record));
      const change = market('bc:1/1', 'bc:1', undefined, changes);
      socket.send('markets bc:1', change);
      // Compared by identity, not by content: if the change was taken, the last record received is
      // the very object that was sent; if not, it is still the one from the package.
      expect(received.at(-1) === change).toBe(isTaken);
    });

    // The filter decides on visible markets of matches in the list. A closed market, or one whose
    // match is elsewhere, is refused even by primaryColumnOptional, which asks nothing else.
    it.each<[string, Partial<MarketJson>, AddMarketFilterType, boolean]>([
      ['in a column', {}, AddMarketFilterType.primaryColumnMandatory, true],
      ['without a column', { primary_column: null }, AddMarketFilterType.primaryColumnMandatory, false],
      ['without a column', { primary_column: null }, AddMarketFilterType.primaryColumnOptional, true],
      ['that is not primary', { is_primary: false }, AddMarketFilterType.isPrimaryOnly, false],
      ['that is closed', { state: { status: 'closed' } }, AddMarketFilterType.primaryColumnOptional, false],
      ['of a match elsewhere', { match_id: 'bc:9' }, AddMarketFilterType.primaryColumnOptional, false],
    ])('take up a new one %s, by filter', (_name, changes, filter, isTaken) => {
      start();
      const missingNames: string[] = [];
      // The names are reported missing for exactly the markets that join, so a refused market
      // causes no request for its names.
      TestBed.inject(MarketsUpdater).missingMarketDesc$.subscribe((id) => missingNames.push(id));
      storage.setAddMarketFilter(filter);
      socket.send('markets bc:1', market('bc:1/2', 'bc:1', undefined, changes));
      vi.advanceTimersByTime(250);
      expect(ids(markets).includes('bc:1/2')).toBe(isTaken);
      expect(missingNames).toEqual(isTaken ? ['bc:1/2'] : []);
    });
  });

  it('rest in the background, and are loaded anew when the app returns', () => {
    start();
    // The channels are dropped at once, but the records stay, so the screen is not empty when the
    // user comes back.
    isActive$.next(false);
    expect(socket.followed).toEqual([]);
    expect(ids(matches)).toEqual(['bc:1', 'bc:2']);

    // The phone app reports it twice.
    isActive$.next(true);
    isActive$.next(true);
    // The first match is no longer in the answer and takes its channels with it. The new one has
    // the groups 3, 30 and 310; as the list subscribes by discipline, it adds the channel "matches
    // 3".
    refresh(packageOf(match('bc:2'), match('bc:3', { sports_groups_ids: [3, 30, 310] })));
    const named: string[][] = [];
    TestBed.inject(MarketsGlobalRequester)
      .getMarkets()
      .subscribe((list) => named.push(ids(list)));
    // Other lists may still show the first match.
    expect(named).toEqual([['bc:1/1', 'bc:2/1', 'bc:3/1']]);
    expect(ids(matches)).toEqual(['bc:2', 'bc:3']);
    expect(ids(markets)).toEqual(['bc:2/1', 'bc:3/1']);
    expect(socket.followed).toEqual([
      'markets bc:2',
      'markets bc:3',
      'matches 1',
      'matches 3',
      'statistics bc:2',
      'statistics bc:3',
    ]);
  });

  // Two changes on either side of the request show where the line is drawn. The odds 7 and 8 came
  // before it, so the answer's 1.5 and 2.5 hold; the odds 3 and 4 came after it and hold over the
  // answer.
  it('keep what the socket told after the package had been asked for', () => {
    start();
    const later$ = new Subject<FullPackageApi2>();
    socket.send('markets bc:2', market('bc:2/1', 'bc:2', [7, 8]));
    refresh(later$);
    vi.advanceTimersByTime(100);
    socket.send('markets bc:1', market('bc:1/1', 'bc:1', [3, 4]));
    socket.send('matches 1', changesOf('bc:1', { state: { status: 'suspended' } }));
    packageOf(match('bc:1', { info: 'Final' }), match('bc:2')).subscribe(later$);
    vi.advanceTimersByTime(250);

    expect(markets.map(oddsOf)).toEqual([
      [3, 4],
      [1.5, 2.5],
    ]);
    // A match change is partial and is merged: the information comes from the answer, the
    // suspended state from the socket. A market change is a whole record and replaces the
    // answer's.
    expect(matches[0]).toMatchObject({ info: 'Final', state: { isSuspended: true } });
  });

  // The same rule for the requests that load new matches and their markets, each measured from its
  // own moment of asking.
  it('are not taken back by answers that are older than the socket', () => {
    start();
    const matches$ = new Subject<readonly MatchApi2[]>();
    const markets$ = new Subject<readonly MarketApi2[]>();
    matchesRepository['getMatchesByIds']!.mockReturnValue(matches$);
    matchesRepository['getPrimaryMarketsForMatchesIds']!.mockReturnValue(markets$);
    ['bc:3', 'bc:4'].forEach((id) => socket.send('matches 1', changesOf(id)));
    // Long enough for both new matches to be collected and asked for; the Subjects keep the
    // answers back until the messages below have arrived.
    vi.advanceTimersByTime(1100);
    socket.send('matches 1', changesOf('bc:3', { state: { status: 'closed' } }));
    socket.send('matches 1', changesOf('bc:4', { state: { status: 'suspended' } }));
    // A change to a match already in the list comes right before the answer, so the new matches
    // join while the list may be waiting out its pace.
    socket.send('matches 1', changesOf('bc:1', { state: { markets_count: 9 } }));
    matches$.next([match('bc:3'), match('bc:4')]);
    // Also while the lists keep their pace.
    expect(socket.followed).toContain('markets bc:4');
    vi.advanceTimersByTime(300);
    expect(matches.map(({ id, state }) => [id, state.status])).toEqual([
      ['bc:1', 'open'],
      ['bc:2', 'open'],
      ['bc:4', 'suspended'],
    ]);

    // This market is not held yet and, being closed, cannot join, but it is remembered as a
    // change. When the answer brings "bc:4/1" as open, the closed one replaces it and stays
    // hidden, so that only "bc:4/2" is added to the visible list.
    socket.send('markets bc:4', market('bc:4/1', 'bc:4', undefined, { state: { status: 'closed' } }));
    markets$.next([market('bc:4/1', 'bc:4'), market('bc:4/2', 'bc:4')]);
    vi.advanceTimersByTime(250);
    expect(ids(markets)).toEqual(['bc:1/1', 'bc:2/1', 'bc:4/2']);
  });

  // A market closes, another opens and a match begins, all unknown to the package. Replacing the
  // lists by the answer alone would show "bc:1/1" again and lose "bc:1/2" and "bc:3".
  it('keep what began while a package was on its way', () => {
    start();
    const later$ = new Subject<FullPackageApi2>();
    refresh(later$);
    vi.advanceTimersByTime(100);
    socket.send('markets bc:1', market('bc:1/1', 'bc:1', undefined, { state: { status: 'closed' } }));
    socket.send('markets bc:1', market('bc:1/2', 'bc:1'));
    socket.send('matches 1', changesOf('bc:3'));
    // Time enough for the new match to be collected and loaded before the package arrives, so it
    // is already in the list that the package replaces.
    vi.advanceTimersByTime(1500);
    packageOf(match('bc:1'), match('bc:2')).subscribe(later$);
    vi.advanceTimersByTime(1500);
    expect(ids(matches)).toEqual(['bc:1', 'bc:2', 'bc:3']);
    expect(ids(markets)).toEqual(['bc:2/1', 'bc:1/2', 'bc:3/1']);
  });

  // The answer has no markets at all, so both can only come from the socket's messages. They are
  // tried again once the new matches are known, which lets in the market of the first match and
  // refuses that of the second.
  it('keep the first market of a match that opened while the package was on its way', () => {
    const withoutMarkets = (...list: MatchApi2[]) => of({ matches: list, markets: [], marketsDesc: [] });
    start(withoutMarkets(match('bc:1'), match('bc:2')));
    const later$ = new Subject<FullPackageApi2>();
    refresh(later$);
    vi.advanceTimersByTime(100);
    socket.send('markets bc:1', market('bc:1/1', 'bc:1'));
    socket.send('markets bc:2', market('bc:2/1', 'bc:2'));
    withoutMarkets(match('bc:1')).subscribe(later$);
    vi.advanceTimersByTime(250);
    expect(ids(markets), 'none of a match that has left').toEqual(['bc:1/1']);
  });

  // Unlike a refresh, a second init stands for another list. One match is waiting to be collected
  // when it is called, another begins before the new answer; neither belongs to the new list,
  // though the time at the end would be enough to load them.
  it('take in no matches of the list before', () => {
    start();
    socket.send('matches 1', changesOf('bc:3'));
    const next$ = new Subject<FullPackageApi2>();
    start(next$);
    socket.send('matches 1', changesOf('bc:4'));
    vi.advanceTimersByTime(300);
    packageOf(match('bc:5')).subscribe(next$);
    vi.advanceTimersByTime(1500);
    expect(ids(matches)).toEqual(['bc:5']);
  });

  it('ask for the odds of a new match until they come', () => {
    const awaited: string[][] = [];
    storage.awaitedMatches$.subscribe((list) => awaited.push([...list]));
    start();
    // Trying again subscribes anew, and defer then takes the next answer from the array: first the
    // failure, then the market. A plain throwError would fail each time.
    const answers = [throwError(() => new HttpErrorResponse({ status: 503 })), of([market('bc:3/1', 'bc:3')])];
    matchesRepository['getPrimaryMarketsForMatchesIds']!.mockReturnValue(defer(() => answers.shift()!));
    socket.send('matches 1', changesOf('bc:3'));
    vi.advanceTimersByTime(1500);
    expect(ids(markets)).not.toContain('bc:3/1');
    // A failed attempt does not end the waiting; the id goes once the markets are there. The empty
    // set at the front is the value on subscription.
    expect(awaited).toEqual([[], ['bc:3']]);
    vi.advanceTimersByTime(2000);
    expect(ids(markets)).toContain('bc:3/1');
    expect(awaited.at(-1)).toEqual([]);
  });

  // The package's statistics cover live matches alone, so this match has none at first. When the
  // socket tells that it is live, it gets a score of 0 to 0 and its channel.
  it('have the statistics of a match from its beginning', () => {
    start(packageOf(match('bc:1', { state: { is_live: false, is_pre: true } })));
    const scores: unknown[] = [];
    storage.getMatchStatsUpdate('bc:1').subscribe(({ score }) => scores.push(score));
    socket.send('matches 1', changesOf('bc:1'));
    expect(scores).toEqual([{ home: 0, away: 0 }]);
    expect(socket.followed).toContain('statistics bc:1');
  });

  it('have the current statistics after a loss of their socket', () => {
    start();
    const scores: unknown[] = [];
    storage.getMatchStatsUpdate('bc:1').subscribe(({ score }) => scores.push(score));
    matchesRepository['getMatchesStatisticsByMatchesIds']!.mockReturnValue(
      of([statistics('bc:1', { total_score: { home: 2, away: 0 } })]),
    );
    // No statistics are sent over the socket here, so the score of 2 to 0 can only come from the
    // request that the reopening sets off.
    socket.statisticsReopened$.next();
    expect(scores.at(-1)).toEqual({ home: 2, away: 0 });
  });

  // Whoever still watches the single market, outside the list, would otherwise go on showing it as
  // open. The last record on its stream is therefore a closed copy.
  it('tell of a market that the offer no longer has', () => {
    start();
    const states: string[] = [];
    storage.getMarketUpdate('bc:1/1').subscribe(({ state }) => states.push(state.status));
    refresh(of({ matches: [match('bc:1')], markets: [], marketsDesc: [] }));
    expect(states).toEqual(['open', 'closed']);
  });

  // The start source has to outlive the failure: init is not called again, and still the next
  // refresh brings "bc:7".
  it('stay as they are when a request fails, and go on with the next', () => {
    start();
    refresh(throwError(() => new Error('offline')));
    expect(ids(matches)).toEqual(['bc:1', 'bc:2']);
    expect(socket.followed).toContain('markets bc:1');
    refresh(packageOf(match('bc:7')));
    expect(ids(matches)).toEqual(['bc:7']);
  });

  // Columns 21 and 22 belong to discipline 1 and column 31 to discipline 3. The columns follow the
  // matches in the list, and nothing is emitted before the first answer.
  it('have the columns of the disciplines that they show', () => {
    const configs: number[][] = [];
    storage.primaryColumnConfigs$.subscribe((list) => configs.push(list.map(({ id }) => id)));
    start(packageOf(match('bc:1')));
    refresh(packageOf(match('bc:2', { sports_groups_ids: [3, 30, 310] })));
    expect(configs).toEqual([[21, 22], [31]]);
  });
});
