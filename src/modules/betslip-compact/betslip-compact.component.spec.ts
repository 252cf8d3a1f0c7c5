/*
 * Checks that the odds follow a boost that arrives, or goes, while the bets stay as they are. The
 * template is emptied, so only the component's own calculation is tested.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { RateBoostService } from '@modules/betslip/services/stakes/rate-boost.service';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideUser, TestUser } from '@testing/test-user';
import { ClosedBetslip } from './betslip-bar.component';
import { BetslipCompactComponent } from './betslip-compact.component';

it('the closed betslip shows the odds with the boost that the operator grants after the last pick', async () => {
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), provideUser(new TestUser()), provideSettings({})],
  });
  await TestBed.overrideComponent(BetslipCompactComponent, { set: { template: '', imports: [] } }).compileComponents();
  const { componentInstance: bar } = TestBed.createComponent(BetslipCompactComponent);
  // Called without a value, it takes the boost away.
  const boost = (value?: string) =>
    TestBed.inject(RateBoostService).rateBoostUpdate$.next(value ? { value } : undefined);
  addBets(bet('a', 2), bet('b', 3));
  const odds = ['1.1', undefined].map((value) => {
    boost(value);
    // Read after each boost without change detection, as the signal follows its streams at once.
    const { rate }: ClosedBetslip = bar['picks']();
    return rate?.decimal?.toFixed(2);
  });
  // 2 × 3 = 6, times 1.1 gives 6.60; without the boost it is 6.00 again.
  expect(odds).toEqual(['6.60', '6.00']);
});
