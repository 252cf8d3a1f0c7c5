/*
 * Drives BonusService through a test user: become brings a balance, leave signs the user out. The
 * service is created before the first balance, so its subscriptions see each change in order. The
 * switch, the bonus in use and the choice kept in sessionStorage are then compared. Since the
 * choice is restored only once per service, the tests depend on a new service each time.
 */
import { TestBed } from '@angular/core/testing';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { UserBalance } from '@modules/shared/models/user-balance';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { BonusService } from './bonus.service';

const TOGGLE_KEY = 'isBonusToggleActive';
/**
 * No multiplier is given, so the bonus has to cover the whole stake. Its end is more than a day
 * off, so the service sets no timer for it.
 */
const BONUS: UserBalance = { balance: 50, bonus_balance: '20.00', bonus_expire: '2999-01-01T00:00:00Z' };

describe('BonusService', () => {
  let user: TestUser;
  let bonus: BonusService;

  beforeEach(() => {
    sessionStorage.clear();
    start('tessaro');
  });

  // Rebuilds the whole module, because a service that has already restored its toggle won't do so
  // again. A choice that is to be restored must be in the storage before the first usable balance.
  function start(brand: string): void {
    user = new TestUser();
    TestBed.resetTestingModule().configureTestingModule({
      providers: [provideUser(user), provideEdition({ config: { brand } })],
    });
    bonus = TestBed.inject(BonusService);
  }

  it.each([
    ['korvanocom', null, true],
    ['korvanocom', 'false', false],
    ['tessaro', null, false],
    ['tessaro', 'TRUE', true],
  ])('begins for %s with the choice %s: %s, but only once', (brand, choice, isActive) => {
    if (choice) {
      sessionStorage.setItem(TOGGLE_KEY, choice);
    }
    start(brand);
    // A bonus without money mustn't use up the single restoring; the next balance still has to
    // trigger it.
    user.become({}, { ...BONUS, bonus_balance: '0' });
    expect(bonus.isActive).toBe(false);
    user.become({}, BONUS);
    // The stored text stays as it was, even 'TRUE': restoring passes a value to toggle, and only a
    // call without one writes to the session.
    expect([bonus.isActive, !!bonus.activeBonus, sessionStorage.getItem(TOGGLE_KEY)]).toEqual([
      ...[isActive, isActive, choice],
    ]);
    user.leave();
    user.become({}, BONUS);
    expect(bonus.isActive).toBe(false);
  });

  // A missing end makes an invalid date, whose time left falls back to 0 and so counts as over.
  it.each<[Partial<UserBalance>, boolean]>([
    [{}, true],
    [{ bonus_balance: '0' }, false],
    [{ bonus_expire: '2020-01-01T00:00:00Z' }, false],
    [{ bonus_expire: undefined }, false],
  ])('takes a bonus for one only with money and time left (%o)', (changes, isExisting) => {
    user.become({}, BONUS);
    bonus.toggle();
    user.become({}, { ...BONUS, ...changes });
    expect([bonus.isExists, bonus.isActive, !!bonus.activeBonus]).toEqual(Array(3).fill(isExisting));
    // The bonus is published even when it can't be used, so its money is still readable: 0 in the
    // second case, 20 in the others.
    expect(bonus.availableBonus$.value?.bonusMoney).toBe(Number(changes.bonus_balance ?? 20));
  });

  it('has to cover the whole stake unless it multiplies winnings', () => {
    // Each call also checks that the error shown agrees with the flag.
    const isTooLow = (totalStake: number) => {
      bonus.totalStake = totalStake;
      bonus.checkNonMultiplierBonusStake();
      expect(TestBed.inject(ErrorsService).getError(EError.BonusFundsTooLow).visible).toBe(bonus.isBonusFundsTooLow);
      return bonus.isBonusFundsTooLow;
    };
    user.become({}, BONUS);
    expect(isTooLow(100)).toBe(false);
    bonus.toggle();
    // A stake of 20 equals the bonus money and is covered; 20.01 isn't. The 15 afterwards shows
    // that the error is withdrawn again.
    expect([20, 20.01, 15].map(isTooLow)).toEqual([false, true, false]);
    user.become({}, { ...BONUS, bonus_multiplier: 1.5 });
    expect(isTooLow(100)).toBe(false);
  });

  it("keeps the user's own choice for the session, and nobody else's", () => {
    user.become({}, BONUS);
    const kept = () => sessionStorage.getItem(TOGGLE_KEY);
    bonus.toggle(true);
    expect(kept()).toBeNull();
    bonus.toggle();
    expect(kept()).toBe('false');
    bonus.toggle();
    expect(kept()).toBe('true');
    user.leave();
    expect([kept(), bonus.isActive, bonus.availableBonus]).toEqual([null, false, null]);
  });

  it('pays for no bet after its end, also before the next balance', () => {
    // Has to precede the balance, since its arrival starts the timer for the end 20 seconds later.
    vi.useFakeTimers();
    user.become({}, { ...BONUS, bonus_expire: new Date(Date.now() + 20_000).toISOString() });
    bonus.toggle();
    vi.advanceTimersByTime(19_000);
    expect([bonus.isActive, bonus.activeBonusChanged$.value?.bonusMoney]).toEqual([true, 20]);
    vi.advanceTimersByTime(1000);
    expect([bonus.isActive, bonus.activeBonusChanged$.value]).toEqual([false, null]);
    vi.useRealTimers();
  });

  it('ends when its time is over, until the next balance brings it again', () => {
    user.become({}, BONUS);
    bonus.toggle(true);
    const active: unknown[] = [];
    bonus.activeBonusChanged$.subscribe((changed) => active.push(changed?.bonusMoney));
    bonus.togglePromotion();
    bonus.bonusExpired();
    // The first 20 is the current value on subscribing, the second comes from togglePromotion,
    // which emits the same bonus again, and undefined from the end.
    expect([active, bonus.isRateBoostForced, bonus.availableBonus]).toEqual([[20, 20, undefined], true, null]);
    user.become({}, BONUS);
    expect([bonus.isExists, bonus.isActive]).toEqual([true, false]);
  });
});
