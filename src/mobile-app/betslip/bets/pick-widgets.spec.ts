/*
 * Tests the countdown and the odds of a pick as rendered, with real services around a test user.
 * The clock is faked, so waiting means advancing it, and a view is checked again before its text
 * is read. The odds tests share one fixture and one selection, which change() moves on step by
 * step.
 */
import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipRateComponent } from '@modules/betslip/bets/betslip-rate.component';
import { changedRate } from '@modules/betslip/classes/changed-rate';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideUser, TestUser } from '@testing/test-user';
import { CountdownTimerComponent } from './countdown-timer.component';

describe('widgets of a pick', () => {
  let user: TestUser;

  beforeEach(() => {
    // Fakes Date as well as setTimeout, so the countdown's durations and its timers run on the
    // same clock, from noon UTC.
    vi.useFakeTimers({ now: new Date('2026-05-01T12:00:00Z') });
    localStorage.clear();
    user = new TestUser().become({});
    TestBed.configureTestingModule({ providers: [provideUser(user), provideSettings({})] });
  });
  afterEach(() => vi.useRealTimers());

  // Inputs are set before the first check, since a required input read without a value throws.
  function create<T>(component: Type<T>, inputs: object): ComponentFixture<T> {
    const fixture = TestBed.createComponent(component);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    return fixture;
  }

  const text = ({ nativeElement }: ComponentFixture<unknown>) => (nativeElement as HTMLElement).textContent?.trim();

  // In the first case 119.5 minutes are left, rounded up to 120, so 02:00; the odd 30 seconds are
  // the wait until 01:59. With 40 seconds left it shows 00:01, and at zero the date takes over.
  // The last start is 24 hours away, beyond the 12 hour limit, so the date stays. The patterns
  // leave the clock time open and fix the day.
  it.each([
    ['2026-05-01T13:59:30Z', 'Início em: 02:00', 30_000, 'Início em: 01:59'],
    ['2026-05-01T12:45:00Z', 'Início em: 00:45', 60_000, 'Início em: 00:44'],
    ['2026-05-01T12:00:40Z', 'Início em: 00:01', 40_000, /^\d\d:\d\d 01\.05$/],
    ['2026-05-02T12:00:00Z', /^\d\d:\d\d 02\.05$/, 60_000, /^\d\d:\d\d 02\.05$/],
  ])('the time to %s is "%s", and %i ms later "%s"', (startDate, now, wait, later) => {
    const fixture = create(CountdownTimerComponent, { startDate });
    expect(text(fixture)).toMatch(now);
    // One millisecond before the change the old text must still stand; the two milliseconds after
    // that carry the clock just past it.
    vi.advanceTimersByTime(wait - 1);
    fixture.detectChanges();
    expect(text(fixture)).toMatch(now);
    vi.advanceTimersByTime(1 + 1);
    fixture.detectChanges();
    expect(text(fixture)).toMatch(later);
  });

  describe('odds', () => {
    let fixture: ComponentFixture<BetslipRateComponent>;
    let selection = bet('a', 2).selection;

    // Gives "in" for risen odds, "de" for fallen ones, and undefined when the host's class has
    // neither.
    const mark = () => /in|de/.exec((fixture.nativeElement as HTMLElement).className)?.[0];
    const endAnimation = () => (fixture.nativeElement as HTMLElement).dispatchEvent(new Event('animationend'));

    function change(decimal: number): void {
      // Builds a new selection from the last one, so each change is measured against the odds
      // before it. Just the decimal is replaced.
      selection = { ...selection, rate: changedRate(selection.rate, { ...selection.rate, decimal }) };
      fixture.componentRef.setInput('selection', selection);
      fixture.detectChanges();
    }

    beforeEach(() => {
      TestBed.inject(BetsService);
      selection = bet('a', 2).selection;
      fixture = create(BetslipRateComponent, { selection });
    });

    it('have a mark until it was seen, or for as long as the betslip tells of changed odds', () => {
      expect(mark()).toBeUndefined();
      change(2.5);
      expect([text(fixture), mark()]).toEqual(['2.50', 'in']);
      // The same odds again must not take away a mark that is still unseen.
      change(2.5);
      expect(mark()).toBe('in');
      endAnimation();
      fixture.detectChanges();
      expect(mark()).toBeUndefined();

      // The odds fall from 2.5 to 2.2, but the component is replaced. The new one shows no mark by
      // itself, and shows "de" while the error for changed odds is up.
      change(2.2);
      fixture.destroy();
      fixture = create(BetslipRateComponent, { selection });
      expect(mark()).toBeUndefined();
      const errors = TestBed.inject(ErrorsService);
      errors.showError(EError.RatesChanged);
      fixture.detectChanges();
      expect(mark()).toBe('de');
      errors.hideError(EError.RatesChanged);
      fixture.detectChanges();
      expect(mark()).toBeUndefined();
    });

    it('are those of a free bet while there is one pick, and follow the chosen format', () => {
      addBets(bet('a', 1.8));
      change(1.8);
      user.become(
        {},
        { balance: 10, bonus_code: 'freebet-5', bonus_multiplier: 2, bonus_balance: 10, bonus_expire: '2026-06-01' },
      );
      // With the bonus on and one pick, the multiplier of 2 turns 1.80 into 3.60. The second pick
      // added below brings back the plain 1.80.
      TestBed.inject(BonusService).toggle(true);
      fixture.detectChanges();
      expect(text(fixture)).toBe('3.60');
      addBets(bet('b', 2));
      fixture.detectChanges();
      expect(text(fixture)).toBe('1.80');
      TestBed.inject(RateService).type.next('fractional');
      fixture.detectChanges();
      // change() left the fractional odds alone, so they are still those of the initial 2.00,
      // which is 100/100.
      expect(text(fixture)).toBe('100/100');
    });
  });
});
