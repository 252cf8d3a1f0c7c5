/*
 * Drives the placement of bets with a test user, a mocked HTTP backend and a fake clock, and
 * checks what is sent and what the user is told. A typical test puts picks in, presses, takes the
 * open requests out of the mock and answers them by hand. Until that answer the placement counts
 * as under way, so many tests depend on whether they have flushed one. Time stands still unless a
 * test advances it, which decides whether a fall in odds counts as just seen.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { EarlyCashoutInfoUpdaterService } from '@modules/core/api/early-cashout/early-cashout-info-updater.service';
import { Rate } from '@modules/shared/models/rate';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { of } from 'rxjs';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetType } from '../../enums/bet-type.enum';
import { PlaceBetQueueStatus } from '../../enums/place-bet-queue-status.enum';
import { PlaceBetRequest } from '../../models/place-bet';
import { BetsService } from '../picks/bets.service';
import { PlaceBetQueueService } from './place-bet-queue.service';
import { PlaceBetService } from './place-bet.service';
import { TypeCombiService } from '../stakes/type-combi.service';
import { TypeService } from '../stakes/type.service';
import { UserService } from '../user.service';

const ADDRESS = 'http://localhost/op/betslips/';
const BALANCE = { balance: 100, currency: 'BRL' };
/**
 * The least that passes for a ticket in PlaceBetClient: an object with an object as `totalStake`
 * and an array as `bets`. Without either, a success would count as an unknown outcome.
 */
const ticket = { uuid: 'a', type: 'single', totalStake: { gross: 10 }, bets: [] };

describe('PlaceBetService', () => {
  let user: TestUser;
  let http: HttpTestingController;
  let service: PlaceBetService;
  let bets: BetsService;

  beforeEach(() => {
    // Comes before the services are created, so that the timers they start are on the fake clock
    // from the beginning.
    vi.useFakeTimers();
    localStorage.clear();
    user = Object.assign(new TestUser().become({}, BALANCE), {
      intervalBalanceRequest: vi.fn(),
    });
    const settings = { betslip: { minimumStakes: { BRL: 1 }, defaultCurrency: 'BRL', ebetslip: false } };
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        provideUser(user),
        provideSettings(settings),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(PlaceBetService);
    bets = TestBed.inject(BetsService);
    // A refresh ends at once and changes no odds, so a refusal leaves the picks as the test has
    // set them. The test of the marks puts its own odds in here.
    vi.spyOn(bets, 'refreshBets').mockReturnValue(of(null));
  });
  afterEach(() => vi.useRealTimers());

  // `match` also takes the requests out of the mock: a second call gives just those sent since the
  // first. The caller must keep a request that it wants to answer.
  const placements = (): TestRequest[] => http.match({ method: 'POST', url: ADDRESS });
  // Goes through BetsService instead of setting the selection alone, as PicksAtPress learns of
  // fallen odds from the news of that service.
  const changeOdds = (pick: BetslipBet, decimal: number) =>
    bets.takeNews(
      (other) => other === pick,
      () => (pick.selection = { ...pick.selection, rate: new Rate({ decimal }) }),
    );
  // The list fills as refusals come, so this has to be called before the press. A notice without a
  // code adds undefined: `[undefined]` means one notice, and `[]` means none.
  const rejections = (): unknown[] => {
    const codes: unknown[] = [];
    service.betRejectedSubject.subscribe((refusal) => codes.push(refusal?.code));
    return codes;
  };

  it('sends one request for any number of presses, with what stood in the betslip at the first', () => {
    // The second pick takes no part, and must be missing from the request.
    const [first] = addBets(bet('a', 2, { stake: 10 }), bet('b', 3, { stake: 0, isActive: false }));
    service.placeBet();
    // These changes come after the first press. The body below must still have odds of 2 and a
    // stake of 10, not 1.5 and 99.
    first!.selection = { ...first!.selection, rate: new Rate({ decimal: 1.5 }) };
    first!.stake = 99;
    service.placeBet();

    const [request, ...others] = placements();
    expect(others).toEqual([]);
    // Compares the whole body, so a further pick or an unexpected key with a value fails here,
    // too.
    expect(request!.request.body).toEqual({
      bet_mode: 'real',
      rate_type: 'decimal',
      type: 'single',
      tax: null,
      bets: [
        {
          bet_items: [{ is_banker: false, hash: 'a', rate: { decimal: 2, fractional: '100/100' }, stake: 10 }],
          total_stake: 10,
          type: 'single',
        },
      ],
    });
    // The refusal ends the placement, so the next press may send again. Before it, the second
    // press sent nothing.
    request!.flush({ code: 5013 }, { status: 400, statusText: '' });
    service.placeBet();
    expect(placements()).toHaveLength(1);
  });

  it.each<[string, () => void]>([
    ['the betslip', () => service.placeBet()],
    ['a fast bet', () => service.placeFastBet(bets.getAllBets()[0]!)],
  ])('sends %s with the odds that stood there when the finger came down, and no pick that came since', (_, place) => {
    // Changes the betslip between the finger coming down and the bet being placed, then gives the
    // odds of each request that went out.
    const press = (change: () => void) => {
      document.dispatchEvent(new Event('pointerdown'));
      change();
      place();
      return placements().map(({ request }) => (request.body as PlaceBetRequest).bets[0]!.bet_items[0]!.rate.decimal);
    };
    const [first] = addBets(bet('a', 5.1, { stake: 10 }));
    // One pick took part at the press and two do now, so the picks are no longer the same and
    // nothing is sent.
    expect(press(() => addBets(bet('b', 2, { stake: 10 })))).toEqual([]);
    bets.deleteBetId('b');
    // The pick is still the same, so it goes with 5.1, its odds at the press, though it stands at
    // 1.2 by now.
    expect(press(() => (first!.selection = { ...first!.selection, rate: new Rate({ decimal: 1.2 }) }))).toEqual([5.1]);
  });

  // Each case has the odds in their order, the milliseconds from the last change to the press, and
  // the odds to be sent. Fallen odds are kept for one frame and 300 ms. With 4.05, 3, 3.5, 1.2 the
  // falls leave 4.05 and 3.5 behind, and the best of these and the present 1.2 is 4.05. After 400
  // ms they are forgotten, so 1.2 is sent. A rise leaves nothing behind: 5 is sent.
  it.each([
    ['the former odds when they fell under the finger', [4.05, 1.2], 100, 4.05],
    ['the best of several that stood there', [4.05, 3, 3.5, 1.2], 100, 4.05],
    ['lower odds that the user could see', [4.05, 1.2], 400, 1.2],
    ['odds that rose under the finger', [4.05, 5], 100, 5],
  ])('sends %s', (_, odds, timeToSee, sent) => {
    const [pick] = addBets(bet('a', odds[0]!, { stake: 10 }));
    odds.slice(1).forEach((decimal) => changeOdds(pick!, decimal));
    vi.advanceTimersByTime(timeToSee);
    document.dispatchEvent(new Event('pointerdown'));
    service.placeBet();
    expect(placements()[0]!.request.body).toMatchObject({ bets: [{ bet_items: [{ rate: { decimal: sent } }] }] });
  });

  it('never costs more than while the finger came down, when lower odds want a higher stake for the same win', () => {
    addBets(bet('a', 2), bet('b', 2));
    TestBed.inject(TypeService).setActiveType(BetType.Combi);
    const combi = TestBed.inject(TypeCombiService);
    // Takes the stake at the press, the one at the release and the one before the odds changed.
    // The refusal at its end lets the next call send again.
    const press = (stake: number, stakeAtRelease: number, stakeBefore = stake) => {
      combi.setNewTotalStake(stakeBefore);
      // A stake that rises before the press goes with odds falling from 2 to 1.5, so the former
      // stake is remembered with them. In the other calls the odds are set to 2, which is no fall.
      changeOdds(bets.getAllBets()[0]!, stake > stakeBefore ? 1.5 : 2);
      combi.setNewTotalStake(stake);
      document.dispatchEvent(new Event('pointerdown'));
      combi.setNewTotalStake(stakeAtRelease);
      service.placeBet();
      const [placement] = placements();
      placement!.flush({ code: 5013 }, { status: 400, statusText: '' });
      return (placement!.request.body as PlaceBetRequest).bets[0]!.total_stake;
    };
    // The typed win is what lets a dearer bet go out at the stake of the press; without it, a
    // higher stake would send nothing.
    TestBed.inject(UserService).registerUserInputInLocalStorage('type-combi', 'possWinning', 100);
    // First, 40 at the release is brought back to the 25 of the press. Second, 40 stands there at
    // the press, but 25 stood there when the odds fell, and the lower one counts. Third, 25 at the
    // release costs no more than at the press, and goes as it is.
    expect([press(25, 40), press(40, 40, 25), press(40, 25)]).toEqual([25, 25, 25]);
  });

  // The last column has the modes of the bets sent by a press 100 ms after the bonus went. Where
  // the bonus ends by itself, that is none, as the user may not have seen it yet. Switching it off
  // is their own choice, so that bet goes at once with real money.
  it.each<[string, (bonus: BonusService) => void, readonly string[]]>([
    ['when its time is over', () => vi.advanceTimersByTime(20_000), []],
    ['when a balance comes without it', () => user.become({}, BALANCE), []],
    ['when its countdown ends', (bonus) => bonus.bonusExpired(), []],
    ['unless they have switched it off', (bonus) => bonus.toggle(), ['real']],
  ])("leaves no bet of a bonus that goes under the finger to the user's own money %s", (_, end, placed) => {
    const bonus = TestBed.inject(BonusService);
    const expiry = new Date(Date.now() + 20_000).toISOString();
    const freeBet = { bonus_balance: '20.00', bonus_multiplier: 2, bonus_code: 'freebet20' };
    user.become({}, { ...BALANCE, ...freeBet, bonus_expire: expiry });
    bonus.toggle(true);
    addBets(bet('a', 2, { stake: 10 }));
    const told = rejections();
    const press = () => {
      document.dispatchEvent(new Event('pointerdown'));
      service.placeBet();
      return placements().map(({ request }) => (request.body as PlaceBetRequest).bet_mode);
    };
    end(bonus);
    vi.advanceTimersByTime(100);
    expect(press()).toEqual(placed);
    // Either the bet goes out or the user is told, never both: one notice for no bet, none for one
    // bet.
    expect(told).toHaveLength(1 - placed.length);
    // Now 400 ms have passed and the loss of the bonus counts as seen. Where nothing was sent
    // before, this press sends a real bet. Where one was, its request is still unanswered and this
    // press adds none, so the list has one entry in each case.
    vi.advanceTimersByTime(300);
    expect([...placed, ...press()]).toEqual(['real']);
  });

  // After the first input the stake is 1 and the typed value 4. The fall to 1.9 remembers that
  // stake with a win of 4, or with no win when a total stake was typed. The second input makes it
  // 15 and 60. The remembered win doesn't match 60, and a typed stake follows no odds, so the old
  // stake of 1 must not hold the bet down.
  it.each(['totalStake', 'possWinning'] as const)('takes the stake by a "%s" typed since odds fell', (field) => {
    const [pick] = addBets(bet('a', 2), bet('b', 2));
    TestBed.inject(TypeService).setActiveType(BetType.Combi);
    const type = (stake: number) => {
      TestBed.inject(UserService).registerUserInputInLocalStorage('type-combi', field, 4 * stake);
      TestBed.inject(TypeCombiService).setNewTotalStake(stake);
    };
    type(1);
    changeOdds(pick!, 1.9);
    type(15);
    document.dispatchEvent(new Event('pointerdown'));
    service.placeBet();
    expect(placements()[0]!.request.body).toMatchObject({ bets: [{ total_stake: 15 }] });
  });

  it.each<[string, () => void]>([
    ['has to accept new terms first', () => user.become({ accept_new_terms: true })],
    ['has a pick that was suspended since the press', () => (bets.getAllBets()[0]!.isSuspendedOrNotVisible = true)],
  ])('can be pressed again by a user who %s', (_, prevent) => {
    vi.spyOn(service['navigation'], 'navigateToAcceptNewTerms').mockResolvedValue(true);
    addBets(bet('a', 2, { stake: 10 }));
    let isReady = true;
    service.getplaceBetButtonReady().subscribe((is) => (isReady = is));
    prevent();
    // Stands for a button that was locked by the press. As no request goes out and no answer will
    // free it, `placeBet` itself has to make it ready again.
    service.setPlaceBetButtonReady(false);
    service.placeBet();
    expect([placements().length, isReady]).toEqual([0, true]);
  });

  // Each case has the code of the server, the notice that it must show, and whether the user is
  // asked to confirm or cancel. Changed odds alone ask, as they can be accepted.
  it.each<[unknown, EError, boolean]>([
    [5001, EError.RatesChanged, true],
    [5006, EError.Suspended, false],
    [5013, EError.StakeLimit, false],
    ['LossLimitReached', EError.LossLimitReached, false],
  ])('keeps the picks after a refusal %s, and tells of it until they change', (code, notice, isAsked) => {
    const codes = rejections();
    addBets(bet('a', 2, { stake: 10 }));
    service.placeBet();
    placements()[0]!.flush({ code, selections: [] }, { status: 400, statusText: '' });

    const isShown = () => TestBed.inject(ErrorsService).getError(notice).visible;
    expect([codes, isShown(), service.showConfirmOrCancelButtons, service.showProcessingModal]).toEqual([
      [code],
      true,
      isAsked,
      false,
    ]);
    // Another pick is the change that takes away the notice and the question; the refused pick
    // stays, which makes two.
    addBets(bet('b', 2));
    expect([isShown(), service.showConfirmOrCancelButtons, bets.getNumberOfBets()]).toEqual([false, false, 2]);
  });

  // In none of these cases does anybody know whether the bet was taken. So the picks must stay,
  // and neither a refusal code nor an error in the queue may claim that it failed. The first case
  // waits for the time limit of PlaceBetClient, and `{}` in the last one fails its test for a
  // ticket.
  it.each<[string, (request: TestRequest) => void]>([
    ['nothing for half a minute', () => vi.advanceTimersByTime(30_000)],
    ['a broken connection', (request) => request.error(new ProgressEvent('error'))],
    ['a fault of the server', (request) => request.flush({ detail: 'x' }, { status: 502, statusText: '' })],
    ['something else than a ticket', (request) => request.flush({})],
  ])('keeps the picks and claims nothing after %s', (_, answer) => {
    const codes = rejections();
    // Collects every status that the newest entry goes through, so a passing `error` is found as
    // well. The empty queue at the start adds undefined.
    const statuses = new Set<PlaceBetQueueStatus | undefined>();
    TestBed.inject(PlaceBetQueueService).betsQueue$.subscribe(([entry]) => statuses.add(entry?.status));
    addBets(bet('a', 2, { stake: 10 }));
    service.placeBet();
    answer(placements()[0]!);
    expect([codes, statuses.has(PlaceBetQueueStatus.error)]).toEqual([[undefined], false]);
    expect([bets.getNumberOfBets(), service.showProcessingModal, service.blockedPlaceBet$.value]).toEqual([
      1,
      false,
      false,
    ]);
    // An unanswered bet may have been taken, so sending it again by itself could place it twice.
    vi.advanceTimersByTime(60_000);
    expect(placements()).toEqual([]);
  });

  // The same user comes back while the outcome of their bet is unknown. The first press then gives
  // a notice instead of a bet, and the second one sends.
  it.each<[string, () => void]>([
    ['the betslip', () => service.placeBet()],
    ['a fast bet', () => service.placeFastBet(bets.getAllBets()[0]!)],
  ])('says first that %s may have been taken when its user went before the answer', async (_, place) => {
    const codes = rejections();
    addBets(bet('a', 2, { stake: 10 }));
    place();
    expect(placements()).toHaveLength(1);
    user.leave();
    user.become({}, BALANCE);

    place();
    // Lets promises that are already settled run on without moving the clock.
    await vi.advanceTimersByTimeAsync(0);
    expect([placements().length, codes, service.blockedPlaceBet$.value]).toEqual([0, [undefined], false]);
    place();
    const [request] = placements();
    // This answer settles the outcome, so the following press sends at once, with no notice in
    // between.
    request!.flush({ code: 5013 }, { status: 400, statusText: '' });
    place();
    expect(placements()).toHaveLength(1);
  });

  it('places the picks of a user who went before the answer for somebody else without a word', () => {
    const codes = rejections();
    user.become({ login: 'marina' });
    addBets(bet('a', 2, { stake: 10 }));
    service.placeBet();
    // Just takes the request of the first user out of the mock; otherwise the count below would be
    // two.
    placements();
    user.leave();
    user.become({ login: 'rafael' }, { balance: 100, currency: 'BRL' });
    service.placeBet();
    expect([placements().length, codes]).toEqual([1, []]);
  });

  // Without a lock another page was first, and the bet stays. An error counts as leave to send,
  // and so does silence, after a second. The silent case has to be the last: its request never
  // ends, so the picks stay in `ownLocks`, which outlives a test, and a later case with the same
  // pick would send without asking for a lock.
  it.each<[string, (hold: (lock: Lock | null) => unknown) => unknown, number]>([
    ['sends nothing when another page sends the same picks at this moment', async (hold) => hold(null), 0],
    ['sends the bet when no other page does', async (hold) => hold({} as Lock), 1],
    ["sends the bet when the browser can't tell", () => Promise.reject(new Error()), 1],
    ['sends the bet when the browser says nothing', () => new Promise(() => undefined), 1],
  ])('%s', async (_, request, expected) => {
    const locks = { request: (_name: string, _options: object, hold: () => unknown) => request(hold) };
    Object.defineProperty(navigator, 'locks', { configurable: true, value: locks });
    // Has to delete the property, as `isFirstSender` tests with `in`: one set to undefined would
    // still count as present in later tests.
    onTestFinished(() => void Reflect.deleteProperty(navigator, 'locks'));
    const codes = rejections();
    addBets(bet('a', 2, { stake: 10 }));
    service.placeBet();
    // Longer than the second after which a silent browser no longer holds the bet up.
    await vi.advanceTimersByTimeAsync(2000);
    expect([placements().length, codes.length]).toEqual([expected, 1 - expected]);
  });

  it('sends the next bet, too, before the browser has said that no other page sends the first', async () => {
    const holds: ((lock: Lock | null) => unknown)[] = [];
    // Keeps each callback and never settles, so the name of the first bet stays in `ownLocks` for
    // the whole test.
    const request = (_name: string, _options: object, hold: (lock: Lock | null) => unknown) =>
      new Promise(() => holds.push(hold));
    Object.defineProperty(navigator, 'locks', { configurable: true, value: { request } });
    onTestFinished(() => void Reflect.deleteProperty(navigator, 'locks'));
    // A pick of its own: the silent case above has left the one with the id `a` in `ownLocks`, and
    // no lock would be asked for.
    addBets(bet('late', 2, { stake: 10 }));
    service.placeBet();
    await vi.advanceTimersByTimeAsync(1000);
    placements()[0]!.error(new ProgressEvent('error'));
    // The page still has its own request for these picks open, so this bet goes without a second
    // one. If it did ask, the refused lock that follows would stop it, and the count would be
    // zero.
    service.placeBet();
    // The first one has it, and will hear so.
    holds[1]?.(null);
    await vi.advanceTimersByTimeAsync(0);
    expect(placements()).toHaveLength(1);
  });

  it('marks the odds that changed since the press, and no others', () => {
    const marks = () => bets.getAllBets().map(({ selection: { rate } }) => [rate.isIncreased, rate.isDecreased]);
    addBets(bet('a', 2, { stake: 10 }), bet('b', 2, { stake: 10 }), bet('c', 2, { stake: 10 }));
    service.placeBet();
    // The refresh after code 5001 brings odds of 1.5, 2 and 2.5, each marked as increased. The
    // marks must come from comparing them with the 2 of the press instead: down, unchanged, up.
    vi.mocked(bets.refreshBets).mockImplementation(() => {
      bets.getAllBets().forEach((changed, index) => {
        changed.selection = {
          ...changed.selection,
          rate: new Rate({ decimal: [1.5, 2, 2.5][index], isIncreased: true }),
        };
      });
      return of(null);
    });
    placements()[0]!.flush({ code: 5001, selections: [{}] }, { status: 400, statusText: '' });
    expect(marks()).toEqual([
      [false, true],
      [false, false],
      [true, false],
    ]);
  });

  it('leaves what was placed to the dialog, and clears it away itself when there is none', () => {
    const [placed] = addBets(bet('a', 2, { stake: 10 }));
    // A subscriber counts as an open dialog. While there is one, the placed pick and the
    // processing state stay until `clearBetslipData`, which spares the pick added since.
    const dialog = service.getBetPlaced().subscribe();
    service.placeBet();
    placements()[0]!.flush(ticket);
    expect([bets.getAllBets(), service.showProcessingModal]).toEqual([[placed], true]);
    addBets(bet('c', 3));
    service.clearBetslipData();
    expect(bets.getSelectionsIds()).toEqual(['c']);
    bets.clearBets();
    dialog.unsubscribe();

    // With no subscriber the ticket itself clears the placed pick and ends the processing state.
    // The pick added before the answer wasn't part of the bet, and stays.
    addBets(bet('a', 2, { stake: 10 }));
    service.placeBet();
    addBets(bet('b', 3));
    placements()[0]!.flush(ticket);
    expect([bets.getSelectionsIds(), service.showProcessingModal]).toEqual([['b'], false]);
  });

  it('has the bets that can be cashed out counted anew as soon as there is another one', () => {
    TestBed.inject(EarlyCashoutInfoUpdaterService).isLoggedIn.next(true);
    addBets(bet('a', 2, { stake: 10 }));
    service.placeBet();
    placements()[0]!.flush(ticket);
    vi.advanceTimersByTime(5000);
    // Fails unless exactly one such request is open five seconds after the ticket.
    http.expectOne(({ url }) => url.endsWith('cashout/early/info'));
  });

  describe('after a sign-in', () => {
    // The balance comes after the sign to place the bet, so the placement has to cope with a
    // currency that is known last.
    const signIn = (currency = 'BRL', info = {}) => {
      user.become({ status: GetInfoStatus.logged, ...info });
      user.checkPlaceBetAfterLogin$.next();
      user.holdBalance({ balance: 100, currency });
    };

    beforeEach(() => {
      // The outer setup has signed the user in, so they have to leave before each of these tests.
      user.leave();
      vi.spyOn(TestBed.inject(PlaceBetService)['navigation'], 'navigateToLogin').mockResolvedValue(true);
    });

    // The press before the sign-in fixes the odds at 2. The bet goes out with the first sign-in,
    // and neither another press nor a second sign-in may add a request.
    it('places once what stood there at the press', () => {
      const [first] = addBets(bet('a', 2, { stake: 10 }));
      service.placeBetAfterLogin();
      first!.selection = { ...first!.selection, rate: new Rate({ decimal: 1.5 }) };
      signIn();
      service.placeBet();
      signIn();
      expect(placements().map(({ request }) => (request.body as { bets: unknown[] }).bets)).toMatchObject([
        [{ total_stake: 10, bet_items: [{ rate: { decimal: 2 } }] }],
      ]);
    });

    // Matches by the title alone, which is the text of `REFUSED`; the details are left open.
    const notSent = [{ title: 'aposta cancelada' }];
    // The last column has the expected notices: `[{}]` is one with any content, and `[]` none.
    // Picks that have gone may have been placed elsewhere, so that notice isn't held to the title
    // of a refusal.
    it.each<[string, () => void, readonly object[]]>([
      ['and says so when the stake was in another currency', () => signIn('EUR'), notSent],
      ['and says so when the user may not bet', () => signIn('BRL', { ukgc_restricted_player: true }), notSent],
      ['and says that the picks may have been placed when they have gone', () => (bets.clearBets(), signIn()), [{}]],
      ['when the user has to accept new terms', () => signIn('BRL', { accept_new_terms: true }), []],
      ['when the user has given it up before', () => ((user.isLoggingFromPlaceBetButton = false), signIn()), []],
    ])('places nothing %s', (_, signInLater, words) => {
      const told: unknown[] = [];
      service.betRejectedSubject.subscribe((refusal) => told.push(refusal));
      addBets(bet('a', 2, { stake: 10 }));
      service.placeBetAfterLogin();
      signInLater();
      expect([placements(), told]).toMatchObject([[], words]);
      // Whatever kept the bet back, the betslip must not stay blocked, or the user couldn't press
      // again.
      expect([service.showProcessingModal, service.blockedPlaceBet$.value]).toEqual([false, false]);
    });
  });
});
