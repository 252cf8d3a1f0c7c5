/*
 * Runs `TypeService` together with the bets, stakes and validation, and plays the operator by
 * answering the HTTP questions by hand. Changed picks send a question, and part of what the
 * service does waits for the reply, so tests often go change, `answer()`, expectation. `start()`
 * builds all services anew but leaves `localStorage` alone, which stands for a page reload. Fake
 * timers hold back delayed work until a test moves them on.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetType } from '../../enums/bet-type.enum';
import { BetsReason } from '../../enums/bets-reason.enum';
import { NewBetSource } from '../../enums/new-bet-source.enum';
import { BetslipStorageData } from '../../models/betslip-storage-data';
import { BetsService } from '../picks/bets.service';
import { ToggleService } from '../toggle.service';
import { TypeCombiService } from './type-combi.service';
import { TypeService } from './type.service';
import { UserService } from '../user.service';

describe('TypeService', () => {
  let type: TypeService;
  let bets: BetsService;

  const isShown = (id: EError) => TestBed.inject(ErrorsService).getError(id).visible;
  const stored = () => JSON.parse(localStorage.getItem('betslip') ?? '{}') as BetslipStorageData;
  const open = () => type.typeStates.filter(({ disabled }) => !disabled).map(({ id }) => id);
  // Ids run p0, p1 and so on, with odds from 2 upwards; another source gives picks whose ids
  // differ from the first ones.
  const picks = (count: number, source = 'p') =>
    Array.from({ length: count }, (_, index) => bet(`${source}${index}`, 2 + index));

  /** Lets the operator answer all questions that are still of interest. */
  function answer(body: object = {}): number {
    // `match` also takes the requests off the controller's list, so a second call finds only newer
    // ones.
    const questions = TestBed.inject(HttpTestingController).match(({ url }) => url.includes('validate/'));
    let answered = 0;
    for (const question of questions) {
      // Flushing a cancelled request throws, so those are passed over and not counted.
      if (!question.cancelled) {
        question.flush(body);
        answered++;
      }
    }
    return answered;
  }

  function start(): void {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideUser(),
        provideSettings({ suggestedBetAmount: { BRL: 10 } }),
      ],
    });
    type = TestBed.inject(TypeService);
    bets = TestBed.inject(BetsService);
    TestBed.inject(ToggleService).toggle(true);
  }

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    start();
  });
  afterEach(() => vi.useRealTimers());

  it('makes a combination of the second pick once the operator has answered, unless the two conflict', () => {
    addBets(...picks(2));
    expect(type.activeType).toBe(BetType.Single);
    answer();
    expect(type.activeType).toBe(BetType.Combi);
    // Down to one pick, the type falls back at once, without a reply.
    bets.deleteBetId('p1');
    expect([type.activeType, open()]).toEqual([BetType.Single, [BetType.Single]]);

    addBets(...picks(1, 'q'));
    answer({ conflicts: [{ conflictedSelection: 'q0' }] });
    expect([type.activeType, open()]).toEqual([BetType.Single, [BetType.Single]]);
  });

  it('leaves the type that the user has chosen before the answer about the second pick', () => {
    addBets(...picks(2));
    type.onChangeActiveType(BetType.System);
    answer();
    expect(type.activeType).toBe(BetType.System);
    // A new second pick counts afresh and clears the earlier choice.
    bets.deleteBetId('p1');
    addBets(...picks(1, 'q'));
    answer();
    expect(type.activeType).toBe(BetType.Combi);
  });

  // Of the added picks, only those from `NewBetSource.User` can count as the second that makes a
  // combination.
  it.each([NewBetSource.Shared, NewBetSource.LocalStorage])('makes none of copied or stored bets (%i)', (source) => {
    bets.addNewBets(picks(2), source);
    answer();
    expect(type.activeType).toBe(BetType.Single);
  });

  // The counts sit at the edges: 1 is below the two that a combination needs, 9 above the eight of
  // a system, 21 above the general 20. With 0 picks nothing is said, and single is allowed at any
  // count.
  it.each([
    [0, BetType.Combi, false, []],
    [1, BetType.Combi, false, [EError.MinimumSelectionsNumber]],
    [2, BetType.System, true, []],
    [9, BetType.System, false, [EError.MaximumSelectionsNumber]],
    [21, BetType.Combi, false, [EError.MaximumSelectionsNumber]],
    [21, BetType.Single, true, []],
  ])('with %d picks, a switch to %d is allowed: %s', (count, wanted, isAllowed, notices) => {
    bets.addNewBets(picks(count), NewBetSource.LocalStorage);
    // Adding 21 picks shows this notice by itself; hidden here, it can only come from the refused
    // switch.
    TestBed.inject(ErrorsService).hideErrorImmediately(EError.MaximumSelectionsNumber);
    expect(type.setActiveType(wanted)).toBe(isAllowed);
    expect([EError.MinimumSelectionsNumber, EError.MaximumSelectionsNumber].filter(isShown)).toEqual(notices);
  });

  it('says why conflicting picks make no combination, and takes the marks back after a while', () => {
    bets.addNewBets(picks(2), NewBetSource.LocalStorage);
    type.validateSelections();
    answer({ conflicts: [{ conflictedSelection: 'p0' }] });
    // Asks again without an answer: the conflict already known has to stand meanwhile.
    type.validateSelections();
    type.refresh();
    expect(type.setActiveType(BetType.Combi)).toBe(false);
    const [marked] = bets.getAllBets() as [BetslipBet];
    expect([isShown(EError.Conflict), marked.errors]).toEqual([true, [EError.Conflict]]);
    vi.advanceTimersByTime(10_000);
    expect([isShown(EError.Conflict), marked.errors]).toEqual([false, []]);
  });

  it('takes the stake that was typed last along to the other types', () => {
    const stakes = () => bets.getAllBets().map(({ stake }) => stake);
    const user = TestBed.inject(UserService);
    addBets(...picks(3));
    type.onChangeActiveType(BetType.Combi);
    // Tells the user service what was typed last, which decides whether the stake is carried at
    // all.
    user.registerUserInputInLocalStorage('type-combi', 'totalStake', '20.00');
    TestBed.inject(TypeCombiService).onTotalStakeCombiChanged(20);

    type.onChangeActiveType(BetType.Single);
    expect(stakes()).toEqual([6.66, 6.66, 6.66]);
    bets.setStakeToBet(5, 'p0');
    user.registerUserInputInLocalStorage('type-single', 'stake', '5.00');
    // A switch to the type that is already active carries nothing, so the 5 isn't overwritten by a
    // shared total.
    type.onChangeActiveType(BetType.Single);
    expect(stakes()).toEqual([5, 6.66, 6.66]);
  });

  it('keeps the stored type until the stored picks are back, and then takes it', () => {
    addBets(...picks(3));
    type.setActiveType(BetType.System);
    expect(stored().activeType).toBe(BetType.System);

    // New services over the same storage: the picks are gone from memory, so only single can be
    // active, while the stored type waits.
    start();
    expect([type.activeType, stored().activeType]).toEqual([BetType.Single, BetType.System]);
    bets.addNewBets(picks(3), NewBetSource.LocalStorage);
    // This event, not the adding of picks, ends the wait and brings the system type back.
    bets.announce(BetsReason.LocalStorage);
    expect([type.activeType, answer()]).toEqual([BetType.System, 1]);
    bets.clearBets();
    expect([type.activeType, stored().activeType]).toEqual([BetType.Single, BetType.Single]);
  });

  it('makes a combination of a lone stored pick and one that was made before it was back', () => {
    addBets(...picks(1));
    answer();
    // One restored pick and two active ones: the service treats this as a second pick.
    bets.addNewBet(bet('stored', 3), NewBetSource.LocalStorage);
    bets.announce(BetsReason.LocalStorage);
    answer();
    expect(type.activeType).toBe(BetType.Combi);
  });

  it('comes to rest after each change, with one question to the operator', () => {
    let events = 0;
    bets.betsChanged.subscribe(() => events++);
    const settle = (change: () => void): readonly [events: number, questions: number] => {
      events = 0;
      change();
      // Runs the timers that are pending now, not those they start, so a loop would show up as a
      // further question below rather than hang the test.
      vi.runOnlyPendingTimers();
      const questions = answer();
      vi.runOnlyPendingTimers();
      expect(answer()).toBe(0);
      return [events, questions];
    };
    addBets(...picks(8));
    answer();
    answer();
    type.setActiveType(BetType.System);
    answer([]);
    for (const change of [
      () => bets.toggleBanker('p0'),
      () => bets.toggleActive('p1'),
      () => bets.setStakeToBet(5, 'p2'),
      () => type.onChangeActiveType(BetType.Single),
      () => type.onChangeActiveType(BetType.Combi),
      () => bets.clearBets(),
    ]) {
      const [changes, questions] = settle(change);
      // An upper bound, not an exact count: it catches changes that keep setting each other off.
      expect(changes).toBeLessThan(12);
      expect(questions).toBeLessThan(2);
    }
  });
});
