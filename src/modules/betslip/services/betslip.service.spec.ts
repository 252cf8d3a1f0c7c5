/*
 * Runs the betslip service with its real collaborators and replaces or watches only calls at the
 * edges. Picks go in through the `addSelection` stream or straight through `addNewSelection`, and
 * the results are read from the bet list, the emitted events and the spied stake services. The
 * streams deliver synchronously, so each expectation can follow its pick without waiting. Each
 * test gets a newly injected service, while the fixtures and the test user are shared.
 */
import { TestBed } from '@angular/core/testing';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { provideUser, TestUser } from '@testing/test-user';
import { BetslipSelection } from '../classes/betslip-selection';
import { BetsService } from './picks/bets.service';
import { BetslipService } from './betslip.service';
import { TypeCombiService } from './stakes/type-combi.service';
import { TypeSingleService } from './stakes/type-single.service';
import { UserService } from './user.service';

/**
 * A suspended or invisible record makes `addNewSelection` pass over the pick, so the shared
 * fixtures start open.
 */
const OPEN = { isVisible: true, isSuspended: false };
const match = new Match({ ...OPEN, id: 7, sportsGroups: [], participants: { home: 'Avaí', away: 'Vitória' } });
const market = new Market({ ...OPEN, id: 70 });

/**
 * Each call builds new objects, so a repeated pick can only be recognised by its id.
 */
function pick(id: number, { isSuspended = false, of = match } = {}): BetslipSelection {
  return new BetslipSelection(
    new Selection({ id, isSuspended, name: 'Casa', order: 0, rate: new Rate({ decimal: 2 }) }),
    of,
    market,
  );
}

describe('BetslipService', () => {
  let betslip: BetslipService;
  const user = new TestUser();
  const ids = () => betslip.getBets().map(({ selection }) => selection.id);

  beforeEach(() => {
    // Storage has to be empty before the injection, because the service reads a stored setting
    // while it is constructed.
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [provideUser(user)] });
    betslip = TestBed.inject(BetslipService);
  });

  it('takes a selection in, out when it comes again, and leaves one alone that takes no bets', () => {
    const removed: unknown[] = [];
    TestBed.inject(BetsService).removeBetMiniInfo$.subscribe((info) => removed.push(info));
    const sets: unknown[] = [];
    // The subject holds null at first, which becomes the leading empty list.
    betslip.changeSelection.subscribe((set) => sets.push(Object.keys(set ?? {})));

    [pick(1), pick(2), pick(3, { isSuspended: true }), pick(1)].forEach((one) => betslip.addSelection.next(one));
    // Selection 2 is in already, yet it stays: the visibility check comes before the removal.
    betslip.addSelection.next(pick(2, { of: new Match({ ...match, isVisible: false }) }));
    betslip.allowNewSelection = false;
    betslip.addSelection.next(pick(4));
    expect(ids()).toEqual([2]);
    expect(removed).toEqual([{ matchId: 7, marketId: 70, selectionId: 1 }]);
    expect(sets).toEqual([[], ['1'], ['1', '2'], ['2']]);
  });

  it('is full with twenty active bets, and says so', () => {
    Array.from({ length: 20 }, (_, id) => betslip.addSelection.next(pick(id)));
    expect(betslip.addNewSelection(pick(21))).toBe(false);
    expect(TestBed.inject(ErrorsService).getError(EError.MaximumSelectionsNumber).visible).toBe(true);
    // Only active bets count towards the limit: 20 drop to 19, so pick 21 fits although the list
    // then holds 21.
    TestBed.inject(BetsService).toggleActive(5);
    expect(betslip.addNewSelection(pick(21))).toBe(true);
    // Twenty are active again, but removal is tried before the limit is checked, so pick 0 goes
    // out and 20 remain.
    expect(betslip.addNewSelection(pick(0))).toBeUndefined();
    expect(ids()).toHaveLength(20);
  });

  it("puts the suggested stake, or the link's, where the user has typed none", () => {
    vi.spyOn(TestBed.inject(BetslipSettingsService), 'getSuggestedBetAmount').mockReturnValue(5);
    const single = vi.spyOn(TestBed.inject(TypeSingleService), 'copyTotalStake');
    const combi = vi.spyOn(TestBed.inject(TypeCombiService), 'copyTotalStake');
    betslip.addSelection.next(pick(1));
    expect([single.mock.lastCall, combi.mock.lastCall]).toEqual([[5], undefined]);

    betslip.registerUserInputInLocalStorage('type-single', 'totalStake', '12.5');
    betslip.addSelection.next(pick(2));
    // The one call is still that of the first pick; typed input keeps the suggestion away.
    expect(single).toHaveBeenCalledOnce();
    expect(TestBed.inject(UserService).getLocalChange().lastValue?.totalStake).toBe('12.50');

    // `queryParamStake` is looked at first, so 30 reaches both services despite the typed 12.5.
    betslip.queryParamStake = 30;
    betslip.addSelection.next(pick(3));
    expect([single.mock.lastCall, combi.mock.lastCall]).toEqual([[30], [30]]);
  });

  it('has visitors sign in before it takes the highest stake', () => {
    const signIn = vi.spyOn(TestBed.inject(NavigationService), 'navigateToLogin').mockResolvedValue(true);
    const betMax = vi.spyOn(TestBed.inject(TypeSingleService), 'onBetMax');
    betslip.onBetMax();
    expect([signIn.mock.calls.length, betMax.mock.calls.length]).toEqual([1, 0]);
    user.become();
    betslip.onBetMax();
    // The counts are cumulative: the second press adds no sign-in and reaches the single bets'
    // service.
    expect([signIn.mock.calls.length, betMax.mock.calls.length]).toEqual([1, 1]);
  });
});
