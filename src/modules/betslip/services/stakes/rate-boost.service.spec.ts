/*
 * Checks when a boost is in force and what the next threshold would bring. Bets go in through the
 * betslip helpers and the boost through `rateBoostUpdate$`, and the results are read from the
 * service's streams. Adding bets recalculates nothing by itself, so each step ends with a push
 * into one of those streams.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { RateBoostService } from './rate-boost.service';

describe('RateBoostService', () => {
  let rateBoost: RateBoostService;
  let value: number | undefined;

  beforeEach(() => {
    localStorage.clear();
    const classic = { minimumBetsItems: 2, thresholdSingleRate: 1.5, thresholdTotalRate: 0 };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideUser(),
        provideSettings({ bonus: { classic } }),
      ],
    });
    rateBoost = TestBed.inject(RateBoostService);
    rateBoost.rateBoostValue$.subscribe((now) => (value = now));
  });

  it('has no boost beside a bonus or a lower tax, unless the user wants the boost', () => {
    const bonus = TestBed.inject(BonusService);
    const { lowerTaxDisabled$ } = TestBed.inject(BetslipSettingsService);
    addBets(bet('a', 2), bet('b', 2));
    rateBoost.rateBoostUpdate$.next({ value: 1.1 });
    expect([value, lowerTaxDisabled$.value]).toEqual([expect.closeTo(0.1), false]);

    // A plain field that announces nothing: the same boost is sent again to have the value worked
    // out anew.
    rateBoost.isRateBoostAndLowerTaxAvailable = true;
    rateBoost.rateBoostUpdate$.next({ value: 1.1 });
    expect([value, lowerTaxDisabled$.value]).toEqual([undefined, false]);
    bonus.togglePromotion();
    expect([value, lowerTaxDisabled$.value]).toEqual([expect.closeTo(0.1), true]);

    // Both odds of 2 reach the 1.5 that the bonus asks of each bet, so it displaces even the
    // forced boost.
    bonus.toggle(true);
    expect(value).toBeUndefined();
    // Odds of 1.2 are below 1.5: the bonus no longer applies and the boost returns.
    addBets(bet('c', 1.2));
    rateBoost.totalStakeUpdate$.next(5);
    expect(value).toBeCloseTo(0.1);
  });

  it('tells what the next selections would bring, and asks for the settings only then', () => {
    const next: number[][] = [];
    const server = TestBed.inject(HttpTestingController);
    server.expectNone(() => true);
    let percent = 0;
    // Subscribed before the difference, so that `percent` is already new when a pair is recorded.
    rateBoost.nextRateBoostValuePercent$.subscribe((now) => (percent = now));
    rateBoost.nextBoostTresholdDifference$.subscribe((missing) => next.push([percent, missing]));
    // Thresholds must be sorted as numbers, since as text 10 would precede 3. 100 * 0.29 falls
    // just short of 29, hence the rounding.
    const boost = { '10': { boostValue: 0.29 }, '3': { boostValue: 0.05 }, '4': { boostValue: 0.1 } };
    server
      .expectOne((request) => request.url.endsWith('/op/betslips/rate_boost_settings'))
      .flush({ boost, sportsGroups: [1], minSelectionRate: 1.3 });
    // Odds of exactly 1.3 count and 1.2 don't: two selections, one short of 3.
    addBets(bet('a', 2), bet('b', 1.3), bet('c', 1.2));
    rateBoost.rateBoostUpdate$.next(undefined);
    // Four now count. A threshold already reached is passed over, so the next is 10, six away.
    addBets(...['d', 'e'].map((id) => bet(id, 2)));
    rateBoost.rateBoostUpdate$.next(undefined);
    addBets(...['f', 'g', 'h', 'i', 'j', 'k'].map((id) => bet(id, 2)));
    rateBoost.rateBoostUpdate$.next(undefined);
    expect(next).toEqual([
      [5, 3],
      [5, 1],
      [29, 6],
      [NaN, NaN],
    ]);
  });
});
