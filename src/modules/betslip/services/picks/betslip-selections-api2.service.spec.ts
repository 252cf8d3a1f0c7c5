/*
 * Drives the service with a fake socket and with market names that a test can hold back, then
 * looks at the bets in BetsService. Many cases turn on the time between a press and the arrival of
 * its names: what the offer sends in between, a second press, or a betslip that is replaced. The
 * others check that bets already taken in follow the channels of their match, and that these are
 * released in the end.
 */
import { TestBed } from '@angular/core/testing';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { SelectionStateApi2 } from '@modules/shared/models/selection-state-api2';
import { FakeOfferSocket } from '@testing/fake-offer-socket';
import { market, marketNames, match, statistics } from '@testing/offer-records';
import { NEVER, of, Subject } from 'rxjs';
import { BetsReason } from '../../enums/bets-reason.enum';
import { BetsService } from './bets.service';
import { BetslipSelectionsApi2Service } from './betslip-selections-api2.service';

describe('BetslipSelectionsApi2Service', () => {
  const play = match('bc:7', { info: 'Neutro' });
  // The ids of the selections count from 1, while toggle counts from 0: toggle(1) presses
  // 'bc:70-2', here with odds of 3.
  const result = market('bc:70', 'bc:7', [1.5, 3]);
  const names = marketNames('bc:70', 'bc:7', [1.5, 3]);
  const selections = () => TestBed.inject(BetsService).getAllBets();
  const refresh$ = new Subject<void>();
  let socket: FakeOfferSocket;
  // The provider below calls this variable anew each time, so a test can swap the answer after the
  // service exists.
  let getMarket: MarketsGlobalRequester['getMarket'];
  let service: BetslipSelectionsApi2Service;

  // The rate of 1.6 is neither of the market's own odds, 1.5 and 3, which shows whether the odds
  // seen by the user are the ones taken.
  const toggle = (index: number, marketSocket = result) =>
    service.toggleSelectionFromApi2({
      selection: result.selections[index]!,
      rate: { decimal: 1.6, fractional: '3/5', american: '-167' },
      market: result,
      match: play,
      matchSocket: play,
      marketSocket,
      matchStats: statistics('bc:7', { info: '2º tempo', total_score: { home: 2, away: 1 } }),
    });

  beforeEach(() => {
    getMarket = () => of(names);
    socket = new FakeOfferSocket();
    TestBed.configureTestingModule({
      providers: [
        {
          provide: MarketsGlobalRequester,
          useValue: { getMarket: (id: string, line?: number) => getMarket(id, line) },
        },
        { provide: OfferRefreshService, useValue: { refresh$: NEVER, offerRefresh$: refresh$ } },
        { provide: WebsocketRepository, useValue: socket },
      ],
    });
    service = TestBed.inject(BetslipSelectionsApi2Service);
  });

  // The odds are 1.6 although the record of the selection says 3. The info joins the '2º tempo' of
  // the statistics with the 'Neutro' of the match.
  it('puts a selection into the betslip with its names and the odds that the user has seen', async () => {
    await toggle(1);
    expect(TestBed.inject(BetsService).getAllBets()).toMatchObject([
      {
        isApi2: true,
        selection: { id: 'bc:70-2', name: 'Escolha bc:70-2', rate: { decimal: 1.6, fractional: '3/5' } },
        market: { id: 'bc:70', name: 'Mercado bc:70', isSuspended: false, isVisible: true },
        match: { id: 'bc:7', isLive: true, stats: { info: '2º tempo Neutro', score: { home: 2, away: 1 } } },
      },
    ]);
  });

  // At the press the line comes from marketSocket, 3.5, and not from the market itself.
  it('has the names that belong to the line of now, also when it moves later', async () => {
    getMarket = (id, line) => of(marketNames(id, 'bc:7', [1.5, 3], { name: `Total de ${line}` }));
    await toggle(0, market('bc:70', 'bc:7', [1.5, 3], { line: 3.5 }));
    expect(selections()).toMatchObject([{ market: { name: 'Total de 3.5' } }]);

    const newNames$ = new Subject<MarketWithNamesApi2>();
    getMarket = () => newNames$;
    // The move from 3.5 to 4.5 makes the service ask for names again and subscribe to newNames$.
    // The names must be sent after this, as a Subject would drop them without a subscriber.
    socket.send('markets bc:7', market('bc:70', 'bc:7', [1.7, 3], { line: 4.5 }));
    newNames$.next(marketNames('bc:70', 'bc:7', [1.7, 3], { name: 'Total de 4.5' }));
    expect(selections()).toMatchObject([{ market: { name: 'Total de 4.5', line: 4.5 } }]);
  });

  // The second press takes the place of the first in the waiting map, so the first finds another
  // toggle there and gives up. Were both carried out, the second would take the selection out
  // again.
  it('takes a selection once that was pressed again while its names were on their way', async () => {
    const names$ = new Subject<MarketWithNamesApi2>();
    getMarket = () => names$;
    const presses = [toggle(1), toggle(1)];
    names$.next(names);
    await Promise.all(presses);
    expect(TestBed.inject(BetsService).getAllBets()).toHaveLength(1);
  });

  // The later record of the market replaces the earlier one among the news, so 1.4 and 1.2 are
  // never applied. The second selection joins with 1.6 and falls to 1.05, hence isDecreased; the
  // first ends up closed.
  it('has the odds and states of the moment in which a selection joins the others, however late its names are', async () => {
    const names$ = new Subject<MarketWithNamesApi2>();
    getMarket = () => names$;
    const presses = [toggle(0), toggle(1)];
    const [first, second] = market('bc:70', 'bc:7', [1.5, 1.05]).selections;
    const closed = { ...first!, state: SelectionStateApi2.fromJson('closed') };
    socket.send('markets bc:7', market('bc:70', 'bc:7', [1.4, 1.2]));
    socket.send('markets bc:7', { ...result, selections: [closed, second!] });
    // Another market of the same match shares the channel, and its odds of 9 must not reach these
    // bets.
    socket.send('markets bc:7', market('bc:71', 'bc:7', [9, 9]));
    names$.next(names);
    await Promise.all(presses);
    expect(selections()).toMatchObject([
      { isClosed: true, isSuspendedOrNotVisible: true },
      { isClosed: false, isSuspendedOrNotVisible: false, selection: { rate: { decimal: 1.05, isDecreased: true } } },
    ]);
    // Both bets are in by now, so this record reaches them directly. The second was open until
    // here and is blocked by its match alone.
    socket.send('matches 300', match('bc:7', { state: { status: 'suspended' } }));
    expect(selections()).toMatchObject([{ match: { isSuspended: true } }, { isSuspendedOrNotVisible: true }]);
  });

  // The refresh is noted while the names are awaited and carried out after the selection has
  // joined, so that the request for current data covers it too.
  it('asks for the odds of now when the connection was away while the names were on their way', async () => {
    const names$ = new Subject<MarketWithNamesApi2>();
    getMarket = () => names$;
    const refreshBets = vi.spyOn(TestBed.inject(BetsService), 'refreshBets');
    const press = toggle(0);
    refresh$.next();
    names$.next(names);
    await press;
    expect(selections()).toHaveLength(1);
    expect(refreshBets).toHaveBeenCalledOnce();
  });

  it('leaves out what was pressed for a betslip that another has replaced since', async () => {
    const names$ = new Subject<MarketWithNamesApi2>();
    getMarket = () => names$;
    const presses = [toggle(0)];
    // Falls between the two presses: the first loses its entry in the waiting map, the second
    // enters its own afterwards and stays.
    TestBed.inject(BetsService).makeRoom();
    presses.push(toggle(1));
    names$.next(names);
    await Promise.all(presses);
    expect(TestBed.inject(BetsService).getSelectionsIds()).toEqual(['bc:70-2']);
  });

  // The first, empty set is what a new subscriber gets at once. The last press adds no fifth set,
  // as a selection whose latest market record is suspended isn't taken in.
  it('tells which selections the betslip holds, when the set changes', async () => {
    const sets: (readonly string[])[] = [];
    service.getActiveSelections().subscribe((ids) => sets.push(ids));
    await toggle(0);
    await toggle(1);
    await toggle(0);
    await toggle(0, market('bc:70', 'bc:7', [], { state: { status: 'suspended' } }));
    expect(sets).toEqual([[], ['bc:70-1'], ['bc:70-1', 'bc:70-2'], ['bc:70-2']]);
  });

  // From 1.6 the odds rise to 2.1, stay there, then fall to 1.9. The repeated 2.1 clears the mark
  // without an announcement, which leaves two updates for three records.
  it('follows the odds, marks each rise and fall until the next word, and announces only those', async () => {
    await toggle(0);
    const updates = vi.fn();
    TestBed.inject(BetsService).betsChanged.subscribe(({ reason }) => reason === BetsReason.Update && updates());
    const rates = [2.1, 2.1, 1.9].map((odds) => {
      socket.send('markets bc:7', market('bc:70', 'bc:7', [odds, 3]));
      const { decimal, isIncreased, isDecreased } = selections()[0]!.selection.rate;
      return [decimal, isIncreased, isDecreased];
    });
    expect(rates).toEqual([
      [2.1, true, false],
      [2.1, false, false],
      [1.9, false, true],
    ]);
    expect(updates).toHaveBeenCalledTimes(2);
  });

  it('knows at once what takes no bets, and until when', async () => {
    await toggle(0);
    // The service changes bets in place, so this one reference shows the state after each record.
    const [bet] = selections();
    const signal = vi.fn();
    service.getSelectionsUpdateSignal().subscribe(signal);
    const closed = { ...result.selections[0]!, state: SelectionStateApi2.fromJson('closed') };
    // In turn: market suspended, selection closed, both open, match suspended, a record of another
    // match, and the own match open again. The one of 'bc:8' changes nothing, so six records give
    // five signals.
    const states = [
      ['markets bc:7', market('bc:70', 'bc:7', [1.5, 3], { state: { status: 'suspended' } })],
      ['markets bc:7', { ...result, selections: [closed] }],
      ['markets bc:7', result],
      ['matches 300', match('bc:7', { state: { status: 'suspended' } })],
      ['matches 300', match('bc:8')],
      ['matches 300', play],
    ] as const;
    const marks = states.map(([channel, record]) => {
      socket.send(channel, record);
      // An announcement must neither alter the mark nor count as a signal.
      TestBed.inject(BetsService).announce(BetsReason.Update);
      return bet!.isSuspendedOrNotVisible;
    });
    expect(marks).toEqual([true, true, false, true, true, false]);
    expect(signal).toHaveBeenCalledTimes(5);
  });

  it('shows the score of now', async () => {
    await toggle(0);
    socket.send('statistics bc:7', statistics('bc:7', { total_score: { home: 3, away: 1 } }));
    expect(selections()[0]!.match.stats).toMatchObject({ info: '2º tempo Neutro', score: { home: 3, away: 1 } });
  });

  // Two selections of one match share three channels. Taking out the first leaves them as they
  // are; only with the second do they end.
  it('keeps the channels of a match for as long as one of its selections is in the betslip', async () => {
    await toggle(0);
    await toggle(1);
    await toggle(0);
    expect(socket.followed).toEqual(['markets bc:7', 'matches 300', 'statistics bc:7']);
    await toggle(1);
    expect(socket.followed).toEqual([]);
  });
});
