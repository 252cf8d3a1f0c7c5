/*
 * Runs `BetsService` on the browser's `localStorage` and a simulated offer, to pin down what the
 * betslip keeps, drops and brings back. `start` builds a new app around whatever the storage
 * holds, so calling it again within a test acts as a restart. The tests steer the offer through
 * the shared variables `offer`, `isOfferDown` and `failure`, which the stubs read at the time of
 * each request. The clock is simulated, so a test has to move it forward before a failed request
 * is tried again. Results are compared both in the service's list and in the stored data, since
 * the two can differ while stored bets are awaited.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { market, match } from '@testing/offer-records';
import { provideUser, TestUser } from '@testing/test-user';
import { defer, Observable, of, Subject, throwError } from 'rxjs';
import { BetslipApi2Helpers } from '../../classes/betslip-api2-helpers';
import { BetslipBet } from '../../classes/betslip-bet';
import { storeBet } from '../../classes/stored-bets';
import { BetType } from '../../enums/bet-type.enum';
import { BetsReason } from '../../enums/bets-reason.enum';
import { NewBetSource } from '../../enums/new-bet-source.enum';
import { BetslipStorageData, StoredBetslipBet } from '../../models/betslip-storage-data';
import { BetsService } from './bets.service';
import { WithdrawnPicks } from './withdrawn-picks';

const { BETSLIP } = LocalStorageNamespace;

const play = match('bc:7');
/**
 * Selection ids count from 1, while `bet` takes an index from 0: `bet(winner, 0)` is 'bc:70-1' at
 * 1.5, and `bet(goals, 1)` is 'bc:71-2' at 2.
 */
const winner = market('bc:70', 'bc:7', [1.5, 3]);
const goals = market('bc:71', 'bc:7', [1.8, 2]);

/**
 * Builds a complete, active bet without a stake. `changes` is spread last and replaces whole
 * fields, so a nested record such as `match` has to be given in full. The index must exist in the
 * market, as the selection is not checked.
 */
function bet(from: MarketApi2, index: number, changes: Partial<BetslipBet> = {}): BetslipBet {
  const selection = from.selections[index]!;
  return {
    selection: BetslipApi2Helpers.getNewSelection(selection, { id: selection.id, name: 'Casa' }, selection.rate),
    market: BetslipApi2Helpers.getPartialRequiredMarket(from, { name: 'Resultado' }),
    match: BetslipApi2Helpers.getPartialRequiredMatch(play),
    stake: 0,
    isBanker: false,
    isActive: true,
    isSuspendedOrNotVisible: false,
    errors: [],
    isApi2: true,
    fromVo4: false,
    ...changes,
  };
}

describe('BetsService', () => {
  let offer: readonly MarketApi2[];
  let isOfferDown: boolean;
  let failure: unknown;
  let refresh$: Subject<void>;
  let user: TestUser;

  // `defer` looks at `isOfferDown` and `offer` on each subscription rather than when the request
  // is made. A retry of the same request therefore succeeds once a test has switched the offer on
  // again.
  const answer = <T>(get: () => T): Observable<T> => defer(() => (isOfferDown ? throwError(() => failure) : of(get())));

  /** The app as it stands when its first page is open; the user may have been faster. */
  function start(beforeFirstPage = (): unknown => undefined): BetsService {
    // New for each start, so a test must call `refresh$.next()` after `start` to reach the service
    // it is testing. `localStorage` is left alone here, which is what makes a second start a
    // restart.
    refresh$ = new Subject();
    user = new TestUser();
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideUser(user),
        { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } },
        {
          provide: MatchesRepository,
          useValue: { getMatchesByIds: () => answer(() => [play]), getMatchesStatisticsByMatchesIds: () => of([]) },
        },
        { provide: MarketsRepository, useValue: { getMarketsByIds: () => answer(() => offer) } },
      ],
    });
    // The service has to exist before the navigation event is sent: a plain subject doesn't repeat
    // it, and without it `routerNavigationEnded` stays false and nothing is stored.
    const bets = TestBed.inject(BetsService);
    (TestBed.inject(Router).events as Subject<unknown>).next(new NavigationEnd(1, '/', '/'));
    // At this point changes are already stored, but the stored bets have not been asked for yet.
    // The next line sets that off.
    beforeFirstPage();
    TestBed.inject(FirstPageService).isShown$.next(true);
    return bets;
  }

  const ids = (bets: BetsService) => bets.getSelectionsIds();
  // Reads through a storage service of its own rather than the injected one that the tested code
  // writes with.
  const stored = () => new LocalStorageService().getLocalStorage(BETSLIP) as BetslipStorageData;
  const storedIds = () => stored().bets?.map(({ selection }) => selection!.id);

  beforeEach(() => {
    // Time stands still unless a test advances it, so moments taken from `Date.now()` in a row are
    // equal. Tests that need a later pick add to the time themselves.
    vi.useFakeTimers();
    localStorage.clear();
    offer = [winner, goals];
    isOfferDown = false;
    failure = new Error('down');
  });
  afterEach(() => vi.useRealTimers());

  it('announces each change, takes ids as texts and numbers, and refuses a bet that lacks a record', () => {
    const bets = start();
    const reasons: BetsReason[] = [];
    bets.betsChanged.subscribe(({ reason }) => reasons.push(reason));
    const removed: unknown[] = [];
    bets.removeBetSubject.subscribe((gone) => removed.push(gone?.selection.id));
    // Forgets what was noted up to here, so that the expected list begins with the first action
    // below.
    reasons.length = 0;

    // The refused bet also leaves no trace in the reasons: the three `AddBet` entries expected
    // below belong to the three bets of `addNewBets`.
    expect(bets.addNewBet({ ...bet(winner, 0), match: {} as BetslipBet['match'] })).toBe(false);
    const numbered = bet(winner, 0);
    numbered.selection.id = '123';
    bets.addNewBets([numbered, bet(goals, 0), bet(goals, 1)]);
    // Ids are compared as texts, so the number 123 finds the selection '123'. An unknown id gives
    // -1.
    expect([bets.findBetIndex(123), bets.findBetIndex('124')]).toEqual([0, -1]);
    bets.setStakeToBet(5, 123);
    bets.toggleActive(123);
    bets.deleteBetId(123);
    bets.clearBets();
    // A new stake and a toggle each announce `Update` before their own reason. `clearBets`
    // announces one `RemoveBet` for each of the two bets left, then `ClearBets`.
    expect(reasons).toEqual([
      ...[BetsReason.AddBet, BetsReason.AddBet, BetsReason.AddBet],
      ...[BetsReason.Update, BetsReason.Stake, BetsReason.Update, BetsReason.Toggle, BetsReason.RemoveBet],
      ...[BetsReason.RemoveBet, BetsReason.RemoveBet, BetsReason.ClearBets],
    ]);
    expect(removed).toEqual(['123', undefined, undefined]);
  });

  it('keeps bets, order, stakes and marks over a restart, with the odds of then, and drops what the offer has lost', () => {
    let bets = start();
    bets.addNewBets([bet(goals, 1), bet(winner, 0, { isBanker: true }), bet(winner, 1)]);
    bets.setStakeToBet(12.5, 'bc:70-1');
    bets.toggleActive('bc:71-2');

    // The second selection of the first market is gone and the first now stands at 1.7, while the
    // other market is merely suspended. A lost selection costs the bet its place; a suspended
    // market just marks it.
    offer = [market('bc:70', 'bc:7', [1.7]), market('bc:71', 'bc:7', [1.8, 2], { state: { status: 'suspended' } })];
    bets = start();
    expect(ids(bets)).toEqual(['bc:71-2', 'bc:70-1']);
    expect(bets.getAllBets()).toMatchObject([
      { isActive: false, isSuspendedOrNotVisible: true, selection: { name: 'Casa' } },
      { stake: 12.5, isBanker: true, isSuspendedOrNotVisible: false, selection: { rate: { decimal: 1.7 } } },
    ]);
    // The lost bet has left the storage too: `takeBack` stops awaiting before it announces the
    // change, and that announcement saves the list.
    expect(storedIds()).toEqual(['bc:71-2', 'bc:70-1']);
  });

  it('brings back nothing that was placed, nor its stakes, unless the user keeps it', () => {
    let bets = start();
    bets.addNewBets([bet(winner, 0), bet(winner, 1)]);
    bets.setPlacedBets(['bc:70-1']);
    // Taking the mark away counts as choosing the bet anew: `setPlacedBets` renews its `pickedAt`,
    // so it survives the restart along with the other one.
    bets.setPlacedBets([]);
    bets = start();
    expect(ids(bets)).toEqual(['bc:70-1', 'bc:70-2']);

    TestBed.inject(LocalStorageService).setValue(BETSLIP, 'type-combi', { totalStake: 10 });
    bets.setPlacedBets(ids(bets));
    // Placed bets stay in the open list until `clearPlacedBets`, even though this change saves the
    // list. What is stored no longer brings them back.
    bets.announce(BetsReason.Update);
    expect(ids(bets)).toHaveLength(2);
    bets = start();
    expect([ids(bets), stored()]).toEqual([[], { bets: [], activeType: 0 }]);
  });

  it.each([
    ['is down', new Error('down')],
    ['refuses all questions', new HttpErrorResponse({ status: 400 })],
  ])('loses nothing while the offer %s: stored bets stay before new ones, and come back before them', (_, error) => {
    failure = error;
    start().addNewBets([bet(winner, 0), bet(winner, 1)]);
    isOfferDown = true;
    // From here both stored bets are awaited and the list itself is empty, yet each save must
    // write them along with the new bets.
    let bets = start();
    bets.addNewBet(bet(goals, 0));
    bets.addNewBet(bet(goals, 1));
    bets.deleteBetId('bc:71-1');
    expect(storedIds()).toEqual(['bc:70-1', 'bc:70-2', 'bc:71-2']);
    // `clearBets` empties the list but doesn't end the waiting, unlike `makeRoom` and
    // `clearActiveBets`. The two awaited bets therefore stay stored.
    bets.clearBets();
    expect(storedIds()).toEqual(['bc:70-1', 'bc:70-2']);

    bets = start();
    bets.addNewBet(bet(goals, 0));
    isOfferDown = false;
    vi.advanceTimersByTime(60_000);
    // `takeBack` puts a bet before the first one that was there already and was picked no earlier.
    // 'bc:70-1' goes to index 0; for 'bc:70-2' the bet just restored is passed over, so it goes to
    // index 1, still before 'bc:71-1'.
    expect(ids(bets)).toEqual(['bc:70-1', 'bc:70-2', 'bc:71-1']);

    // The user picks before the first page is shown, thus before the stored bets are asked for.
    // The service is injected inside the callback because `start` hasn't returned it yet.
    bets = start(() => TestBed.inject(BetsService).addNewBet(bet(goals, 1)));
    expect(ids(bets)).toEqual(['bc:70-1', 'bc:70-2', 'bc:71-1', 'bc:71-2']);
  });

  it('does not bring back a stored bet that the user has made anew and taken out while the offer was down', () => {
    start().addNewBets([bet(winner, 0), bet(winner, 1)]);
    isOfferDown = true;
    const bets = start();
    bets.addNewBet(bet(winner, 0));
    bets.deleteBetId('bc:70-1');
    // Making the bet anew ended the wait for its stored counterpart, so one of two is still
    // awaited. Otherwise the deleted bet would return with the next answer.
    expect([bets.numberOfAwaitedBets, storedIds()]).toEqual([1, ['bc:70-2']]);
    isOfferDown = false;
    vi.advanceTimersByTime(60_000);
    expect(ids(bets)).toEqual(['bc:70-2']);
  });

  it('empties itself of stored bets that are not back yet, too, but keeps what the user has switched off', () => {
    start().addNewBets([bet(winner, 0), bet(winner, 1, { isActive: false })]);
    isOfferDown = true;
    const bets = start();
    // The list is empty here, so this acts on the awaited bets alone: the active one is given up,
    // and the inactive 'bc:70-2' is still brought back.
    bets.clearActiveBets();
    bets.addNewBet(bet(goals, 0));
    isOfferDown = false;
    vi.advanceTimersByTime(60_000);
    expect(ids(bets)).toEqual(['bc:70-2', 'bc:71-1']);
  });

  describe('beside another page of the same browser', () => {
    /** What the other page makes of the list that the device holds; the browser tells of it at once, or not yet. */
    const change = (edit: (bets: readonly StoredBetslipBet[]) => readonly StoredBetslipBet[], isTold = true) => {
      // A second storage service plays the other page. Browsers send `storage` events to other
      // windows and not to the one that wrote, so the event has to be dispatched by hand.
      const other = new LocalStorageService();
      other.setValue(BETSLIP, 'bets', edit(other.getValue(BETSLIP, 'bets') ?? []));
      if (isTold) {
        window.dispatchEvent(new StorageEvent('storage', { key: BETSLIP }));
      }
    };
    const without = (id: string) => (list: readonly StoredBetslipBet[]) =>
      list.filter(({ selection }) => selection!.id !== id);
    // Picked later than anything chosen here, as the clock stands still: index 0 gives one
    // millisecond from now, index 1 gives two, which also keeps the two in order.
    const chosenThere = (index: number) => storeBet(bet(goals, index, { stake: 7, pickedAt: Date.now() + 1 + index }));

    it('has what that adds, and loses what that takes out or places, also when the browser tells of it late', () => {
      const bets = start();
      bets.addNewBets([bet(winner, 0), bet(winner, 1)]);
      change((list) => [...list, chosenThere(0)]);
      expect([ids(bets), bets.findBet('bc:71-1')?.stake]).toEqual([['bc:70-1', 'bc:70-2', 'bc:71-1'], 7]);
      change(without('bc:70-1'));
      expect(ids(bets)).toEqual(['bc:70-2', 'bc:71-1']);

      // No event is sent, so the page learns of the loss while it handles its own next change.
      // Saving without looking first would write 'bc:70-2' back.
      change(without('bc:70-2'), false);
      bets.addNewBet(bet(winner, 0));
      expect([ids(bets), storedIds()]).toEqual([
        ['bc:71-1', 'bc:70-1'],
        ['bc:71-1', 'bc:70-1'],
      ]);
      change((list) => [...list, chosenThere(1)], false);
      // Writing an unrelated key must not put an older list over the one that the other page has
      // just extended.
      TestBed.inject(LocalStorageService).setValue(BETSLIP, 'localChange', {});
      expect(storedIds()).toEqual(['bc:71-1', 'bc:70-1', 'bc:71-2']);
      bets.clearBets();
      change(() => [chosenThere(0)], false);
      // The list here is empty while the other page has stored a pick. `keepUp` takes that over
      // before it decides whether to save or reset; the other order would wipe it.
      bets.announce(BetsReason.Update);
      expect([ids(bets), storedIds()]).toEqual([['bc:71-1'], ['bc:71-1']]);
      change(() => []);
      expect([ids(bets), storedIds()]).toEqual([[], []]);
    });

    it('knows which picks that has sent, and keeps the marks of its own', () => {
      const bets = start();
      bets.addNewBets([bet(winner, 0), bet(winner, 1)]);
      const marks = () => bets.getAllBets().map(({ sentBy }) => sentBy);
      // Gives all stored bets the same mark, or takes it from all of them when called without a
      // user.
      const mark = (sentBy?: string) => change((list) => list.map((stored) => ({ ...stored, sentBy })));
      mark('marina');
      expect(marks()).toEqual(['marina', 'marina']);
      mark();
      // 'bc:70-1' now waits for its answer on this page, so the other page can neither clear its
      // mark nor remove it. 'bc:70-2' has no such protection and follows the other page in both.
      bets.setSent(['bc:70-1'], 'marina');
      mark();
      expect([marks(), stored().bets?.map(({ sentBy }) => sentBy)]).toEqual([
        ['marina', undefined],
        ['marina', undefined],
      ]);
      change(() => []);
      expect(ids(bets)).toEqual(['bc:70-1']);
      bets.setSent(['bc:70-1']);
      bets.clearPlacedBets();
      expect([ids(bets), storedIds()]).toEqual([[], []]);
    });

    it('keeps a pick that was placed here and is chosen there anew, but none that is only written there late', () => {
      const bets = start();
      bets.addNewBets([bet(winner, 0), bet(winner, 1)]);
      // A copy from before the bets are placed. Its `pickedAt` is older than the placing, which
      // tells it apart from `news`, a real new choice of the other selection.
      const [late] = stored().bets!;
      const news = storeBet(bet(winner, 1, { pickedAt: Date.now() + 1 }));
      bets.setPlacedBets(ids(bets));
      change(() => [late!, news]);
      expect(storedIds()).toEqual(['bc:70-2']);
      bets.clearPlacedBets();
      expect([ids(bets), storedIds()]).toEqual([['bc:70-2'], ['bc:70-2']]);
      // The same old copy turns up again after the placed bets are cleared, and is still
      // recognised as placed.
      change((list) => [...list, late!]);
      expect([ids(bets), storedIds()]).toEqual([['bc:70-2'], ['bc:70-2']]);
    });
  });

  describe('tells what the operator has taken out', () => {
    // Injected on each call, so that it belongs to the app of the latest `start`.
    const untold = () => TestBed.inject(WithdrawnPicks).untold;
    const startWithThree = (): BetsService => {
      const bets = start();
      bets.addNewBets([bet(winner, 0), bet(winner, 1), bet(goals, 0)]);
      TestBed.inject(LocalStorageService).setValue(BETSLIP, 'activeType', BetType.Combi);
      return bets;
    };

    it('until the user has heard of it, also after a restart without a pick, but of no other betslip', () => {
      // The unknown id is passed over, since `withdraw` acts on bets it can find.
      startWithThree().withdraw(['bc:70-1', 'bc:unknown']);
      TestBed.inject(LocalStorageService).setValue(BETSLIP, 'activeType', BetType.Single);
      offer = [goals];
      const bets = start();
      // 'bc:70-2' joined on the restart, when the offer no longer had it. The type is still the
      // one from the first withdrawal, although the active type was changed afterwards.
      expect(untold()).toMatchObject({ selections: ['bc:70-1', 'bc:70-2'], type: BetType.Combi });
      offer = [];
      start();
      expect([untold()?.selections, storedIds()]).toEqual([['bc:70-1', 'bc:70-2', 'bc:71-1'], []]);
      TestBed.inject(BetsService).makeRoom();
      // `bets` is the service from before the last start, so its list still has 'bc:71-1'. What
      // was withdrawn is gone from the current app and from the storage.
      expect([untold(), stored().withdrawn, ids(bets)]).toEqual([undefined, undefined, ['bc:71-1']]);
    });

    it('and in every page, but nothing that was placed, chosen anew, or taken out by the user', () => {
      const bets = startWithThree();
      const other = new LocalStorageService();
      other.initialize(BETSLIP);
      bets.withdraw(['bc:70-1', 'bc:70-2']);
      expect(other.takeOver(BETSLIP, 'bets', 'withdrawn')).toBeDefined();
      expect(other.getValue(BETSLIP, 'withdrawn')).toMatchObject({ selections: ['bc:70-1', 'bc:70-2'] });

      // Choosing 'bc:70-2' again strikes it from what is to be told, and the user's own removal
      // doesn't put it back.
      bets.addNewBet(bet(winner, 1));
      bets.deleteBetId('bc:70-2');
      expect(untold()?.selections).toEqual(['bc:70-1']);
      bets.setPlacedBets(['bc:70-1', 'bc:71-1']);
      // The bet is taken out, but as it is marked as placed there is nothing to tell.
      bets.withdraw(['bc:71-1']);
      expect([untold(), ids(bets)]).toEqual([undefined, []]);
    });
  });

  it('reads what the device holds with care', () => {
    start().addNewBet(bet(winner, 0));
    const [sound] = stored().bets!;
    // Entries that are no bets or lack a record are skipped one by one, without spoiling the rest.
    // The sound entry survives even with `null` as its stake, which is read as 0.
    const broken = [null, 7, {}, { ...sound, match: null }, { ...sound, selection: { id: 'bc:70-2' } }];
    localStorage.setItem(BETSLIP, JSON.stringify({ bets: [...broken, { ...sound, stake: null }] }));
    expect(start().getAllBets()).toMatchObject([{ stake: 0, selection: { id: 'bc:70-1' } }]);
  });

  it('forgets the stakes with the last bet, but not which betslip it is', () => {
    const bets = start();
    bets.addNewBet(bet(winner, 0));
    const storage = TestBed.inject(LocalStorageService);
    storage.setValue(BETSLIP, 'created', 17);
    storage.setValue(BETSLIP, 'localChange', { lastChanged: 'stake' });
    bets.deleteBetId('bc:70-1');
    // With no bet left and none awaited, `keepUp` resets the stored data: `localChange` goes,
    // `created` stays.
    expect(stored()).toEqual({ bets: [], activeType: 0, created: 17 });
  });

  it('has the odds and states of now after the app was away, unless the offer has told of newer ones meanwhile', () => {
    const bets = start();
    bets.addNewBets([bet(winner, 0), bet(winner, 1), bet(goals, 0)]);
    const refreshed = vi.fn();
    bets.refreshed$.subscribe(refreshed);
    isOfferDown = true;
    // This refresh fails and must not count as one: `refreshed$` is expected to emit once, after
    // the second refresh.
    refresh$.next();
    isOfferDown = false;
    offer = [market('bc:70', 'bc:7', [1.4, 3.5])];
    const [home] = bets.getAllBets();
    refresh$.next();
    // The odds went from 1.5 to 1.4 and from 3 to 3.5, hence the two directions. The market that
    // is missing from the answer marks its bet as not available instead of removing it.
    expect(bets.getAllBets()).toMatchObject([
      { selection: { rate: { decimal: 1.4, isDecreased: true } }, isSuspendedOrNotVisible: false },
      { selection: { rate: { decimal: 3.5, isIncreased: true } } },
      { isSuspendedOrNotVisible: true },
    ]);
    // Bets are updated in place, so whoever holds one sees the new odds.
    expect(bets.getAllBets()[0]).toBe(home);
    expect(refreshed).toHaveBeenCalledOnce();
  });

  // With a minimum of 2, both bounds are inclusive: 2 and 10 are fine. A limit of 0 or none at all
  // means no limit. The verdict 'nothing' matches none of the three words, so a stake of 0 is
  // neither too little nor too much, but can't be placed either.
  it.each([
    [1.99, 10, 'too little'],
    [2, 10, 'fine'],
    [10, 10, 'fine'],
    [10.01, 10, 'too much'],
    [10.01, 0, 'fine'],
    [10.01, undefined, 'fine'],
    [0, 10, 'nothing'],
  ])('finds a stake of %d with the limit %s %s, and places only a fine one', (stake, limit, verdict) => {
    const bets = start();
    vi.spyOn(TestBed.inject(BetslipSettingsService), 'getMinimumStake').mockReturnValue(2);
    const staked = bet(winner, 0, { stake, limit });
    // The limit is the user's own.
    expect(bets.isBetLimitExceed(staked)).toBe(false);
    user.become();
    expect([bets.isBetUnderMinimumStake(staked), bets.isBetLimitExceed(staked), bets.isBetPlaceable(staked)]).toEqual(
      ['too little', 'too much', 'fine'].map((word) => word === verdict),
    );
  });

  it('leaves the picks but no limit to whoever comes after the user', () => {
    const bets = start();
    user.become();
    bets.addNewBet(bet(winner, 0, { stake: 20, limit: 10 }));
    expect(bets.isBetLimitExceed(bets.getAllBets()[0]!)).toBe(true);
    user.leave();
    // Somebody is logged in again, so the `false` below comes from the deleted limit and not from
    // the absence of a user.
    user.become({ status: GetInfoStatus.logged, login: 'rafael' });
    expect(bets.isBetLimitExceed(bets.getAllBets()[0]!)).toBe(false);
    expect(ids(bets)).toEqual(['bc:70-1']);
  });

  it('tells of the active selections only when their number changes', () => {
    const bets = start();
    const sets: unknown[] = [];
    bets.getActiveSelections().subscribe((active) => sets.push(active));
    bets.addNewBets([bet(winner, 0), bet(winner, 1)], NewBetSource.User);
    bets.setStakeToBet(3, 'bc:70-1');
    bets.toggleActive('bc:70-1');
    // The two bets are added one after the other, which gives a set for each. The new stake leaves
    // the number at two and gives none.
    expect(sets).toEqual([[], ['bc:70-1'], ['bc:70-1', 'bc:70-2'], ['bc:70-2']]);
  });
});
