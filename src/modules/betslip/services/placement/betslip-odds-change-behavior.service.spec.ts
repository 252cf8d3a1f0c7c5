/*
 * Checks when users are asked what should happen to their bets on changed odds, and when placing
 * is blocked meanwhile. Each test signs a user in, adds picks, changes odds and compares a pair:
 * how often the question was opened, and whether placing is disabled. The helpers share the
 * variables of the describe block, so start must have run before any of them is used. Local
 * storage outlives a restart within a test, which is how a second visit on the same device is
 * played through.
 */
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppKind } from '@environments/config.model';
import { RateService } from '@modules/core/api/rate/rate.service';
import { TERMINAL_MONEY } from '@modules/core/api/terminal/terminal-money';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { of } from 'rxjs';
import { BetsReason } from '../../enums/bets-reason.enum';
import { OddsChangeState } from '../../enums/odds-change-state.enum';
import { BetsService } from '../picks/bets.service';
import { BetslipOddsChangeBehaviorService } from './betslip-odds-change-behavior.service';
import { BetslipService } from '../betslip.service';
import { UserService } from '../user.service';

describe('the question about changed odds', () => {
  let user: TestUser;
  let behavior: BetslipOddsChangeBehaviorService;
  let questions: number;

  function start(app: AppKind = 'mobile-web', ...providers: Provider[]): void {
    user = new TestUser();
    questions = 0;
    // Resetting first allows a test to call start again, for another kind of app or a new visit
    // with fresh services.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [provideUser(user), provideSettings({}), provideEdition({ config: { app } }), ...providers],
    });
    behavior = TestBed.inject(BetslipOddsChangeBehaviorService);
    // Number(true) is 1 and Number(false) is 0, so openings are counted and closings are not.
    TestBed.inject(BetslipService).toggleMobileOptionsSubject.subscribe((isOpen) => (questions += Number(isOpen)));
  }

  // Changes the first bet in place and then announces it, since the mutation alone emits nothing.
  // Needs at least one bet in the betslip.
  function changeOdds(decimal: number): void {
    const bets = TestBed.inject(BetsService);
    bets.getAllBets()[0]!.selection.rate.decimal = decimal;
    bets.announce(BetsReason.Update);
  }

  const state = () => [questions, behavior.isPlaceBetDisabledByOddsChangeBehavior];

  beforeEach(() => {
    // Answers are remembered in local storage; one left by an earlier test would suppress the
    // question.
    localStorage.clear();
    start();
  });

  it('comes at the first change, not with other picks, and holds placing up until it is answered', () => {
    addBets(bet('a', 2));
    // Nobody is signed in yet, so this change is not followed.
    changeOdds(3);
    user.become({ login: 'marina' });
    addBets(bet('b', 2));
    // Adding and removing b changes the list of ids, and a comparison across different ids asks
    // nothing. The next change, from 3 to 4, leaves the ids alone and does ask.
    TestBed.inject(BetsService).deleteBetId('b');
    expect(state()).toEqual([0, false]);
    changeOdds(4);
    expect(state()).toEqual([1, true]);
    behavior.addUserWithSelectedOddsChangeBehavior();
    changeOdds(5);
    expect(state()).toEqual([1, false]);

    // Same device, new services: marina's stored answer still counts, while rafael has given none
    // and is asked.
    start();
    user.become({ login: 'marina' });
    addBets(bet('a', 2));
    changeOdds(3);
    expect(state()).toEqual([0, false]);
    user.become({ login: 'rafael' });
    changeOdds(4);
    expect(state()).toEqual([1, true]);
  });

  it('does not come for a pick that is on its way or was placed, but as soon as it can be placed again', () => {
    user.become({ login: 'marina' });
    const bets = TestBed.inject(BetsService);
    addBets(bet('a', 2));
    bets.setSent(['a'], 'marina');
    changeOdds(3);
    bets.setSent(['a']);
    // A placed bet is left out of the comparison, so the list of ids is empty for a while. When a
    // returns with odds of 4, it has no earlier odds to be compared with.
    bets.setPlacedBets(['a']);
    changeOdds(4);
    bets.setPlacedBets([]);
    bets.announce(BetsReason.Update);
    expect(state()).toEqual([0, false]);
    bets.setSent(['a'], 'marina');
    changeOdds(5);
    expect(state()).toEqual([0, false]);
    // Refused.
    bets.setSent(['a']);
    // While a was on its way, the change to 5 was skipped and 4 stayed the last known value. Now 4
    // is compared with 5, and the question comes.
    bets.announce(BetsReason.Update);
    expect(state()).toEqual([1, true]);
  });

  it('does not take a pick for another one that was placed and has gone meanwhile', () => {
    user.become({ login: 'marina' });
    const bets = TestBed.inject(BetsService);
    addBets(bet('a', 2));
    bets.setSent(['a'], 'marina');
    addBets(bet('b', 3));
    bets.setSent(['a']);
    bets.setPlacedBets(['a']);
    bets.clearPlacedBets();
    // From a to b the odds went from 2 to 3, but the ids differ, so this is no change of odds.
    expect(state()).toEqual([0, false]);
    // The first bet is b by now: 3 becomes 4 under the same id.
    changeOdds(4);
    expect(state()).toEqual([1, true]);
  });

  // Both ways lift the block without an answer. The count stays at 1, as nothing is asked again.
  it.each([
    ['an empty betslip', () => TestBed.inject(BetsService).clearBets()],
    ['a sign-out', () => user.leave()],
  ])('is forgotten with %s', (_, end) => {
    user.become({ login: 'marina' });
    addBets(bet('a', 2));
    changeOdds(3);
    expect(state()).toEqual([1, true]);
    end();
    expect(state()).toEqual([1, false]);
  });

  it('is a dialog where the betslip has no options of its own', () => {
    // The name has no "mobile" in it, unlike the default 'mobile-web', so the question goes to the
    // modal outlet.
    start('web');
    const open = vi.spyOn(TestBed.inject(ModalOutletService), 'open').mockResolvedValue(true);
    user.become({ login: 'marina' });
    addBets(bet('a', 2));
    changeOdds(3);
    // The mobile options stay untouched, hence 0, and placing is not blocked in this case.
    expect([open.mock.calls[0]?.[0], ...state()]).toEqual(['betslip-settings', 0, false]);
  });

  it('is asked of each customer of a machine, for whom the choices of the one before count no more', async () => {
    start('terminal', { provide: TERMINAL_MONEY, useValue: { terminalHasDeposit$: of(true) } });
    user.become({ user_type: UserType.terminal, country_ip: 'BR' });
    const settings = TestBed.inject(UserService);
    settings.saveOddsBetslipBehavior(OddsChangeState.AcceptAny);
    // No answer was stored for this customer, so the setting counts as the operator's and stays.
    behavior.forgetCustomer();
    expect(settings.oddsChange.value).toBe(OddsChangeState.AcceptAny);
    // From here an answer is on record, and the next forgetCustomer resets the setting to None and
    // clears the record.
    behavior.addUserWithSelectedOddsChangeBehavior();
    const odds = TestBed.inject(RateService);
    odds.saveRateFormat('american');
    behavior.forgetCustomer();
    expect([behavior.isOddsChangeBehaviorInitialized, settings.oddsChange.value]).toEqual([
      false,
      OddsChangeState.None,
    ]);
    // The odds format may return to decimal after a delay, so the check is repeated until it
    // holds.
    await vi.waitFor(() => expect(odds.type.value).toBe('decimal'));
  });
});
