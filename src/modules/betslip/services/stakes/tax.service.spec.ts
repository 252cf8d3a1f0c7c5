/*
 * Checks the cent rounding that stakes and wins rely on, then the arithmetic of TaxService over
 * stubbed settings. Each service test builds its own service from plain rates, takes an amount
 * through a tax and, where it matters, back again. A rate or threshold of null counts as 0.
 */
import { TestBed } from '@angular/core/testing';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { decorateCurrency, floorStake, toAmount } from '../../base/betslip-amounts';
import { TaxAdjustMode, TaxService } from './tax.service';

/**
 * Call it once per test, since TestBed refuses new configuration after its first inject.
 */
function taxes(stake: number | null, threshold: number | null = null, win: number | null = null): TaxService {
  const settings = { getTax: () => stake, getTaxFromWinThreshold: () => threshold, getTaxFromWin: () => win };
  TestBed.configureTestingModule({ providers: [{ provide: BetslipSettingsService, useValue: settings }] });
  return TestBed.inject(TaxService);
}

it('amounts are rounded to the nearest cent or to the one below', () => {
  expect([0.125, 1.005, 2.675, 0.285].map(roundStake)).toEqual([0.13, 1.01, 2.68, 0.29]);
  // A plain Math.floor(4.35 * 100) gives 434, so each cent amount up to 999.99 has to survive
  // flooring unchanged.
  const cents = Array.from({ length: 100_000 }, (_, index) => index / 100);
  expect(cents.filter((amount) => floorStake(amount) !== amount)).toEqual([]);
  expect([4.359, 4.3549, 0.3 / 3, 10 / 3].map(floorStake)).toEqual([4.35, 4.35, 0.1, 3.33]);
  expect(['7', 12, '1e3', '12abc', '', null, undefined, NaN, Infinity].map(toAmount)).toEqual([
    ...[7, 12, 1000],
    ...Array<number>(6).fill(0),
  ]);
  expect([12.3, 0.285].map(decorateCurrency)).toEqual(['12.30', '0.29']);
});

describe('TaxService', () => {
  it.each([
    [0.12, 7, 6.16, 7],
    [0.15, 2.5, 2.13, 2.5],
    [null, 10.005, 10.01, 10.01],
  ])('with %d of the stake: of %d there stay %d, and that leads back to %d', (tax, stake, net, gross) => {
    const service = taxes(tax);
    expect(service.adjustTax(stake)).toBe(net);
    expect(service.subtractTax(net)).toBe(gross);
  });

  it('leaves the cents to who asks for it', () => {
    const service = taxes(0.15);
    expect(service.adjustTax(2.5, TaxAdjustMode.floor)).toBe(2.12);
    expect(service.adjustTax(2.5, TaxAdjustMode.none)).toBe(2.125);
  });

  it('takes the tax on winnings above the threshold alone, both ways by the amount at hand', () => {
    const service = taxes(null, 500, 0.3);
    expect([600, 500, 500.123].map((win) => service.adjustExtraTax(win))).toEqual([420, 500, 350.09]);
    // The net amount itself is held against the threshold: 700 is above 500 and becomes 700 / 0.7
    // = 1000, while 420 stays as it is.
    expect([700, 420].map((win) => service.subtractExtraTax(win))).toEqual([1000, 420]);
  });

  it('only rounds winnings where they are not taxed', () => {
    const service = taxes(0.12);
    // Without a threshold it is 0, so 100.126 is above it and gets rounded, while 0 and -1.234
    // come back untouched.
    expect([100.126, 0, -1.234].map((win) => service.adjustExtraTax(win))).toEqual([100.13, 0, -1.234]);
  });
});
