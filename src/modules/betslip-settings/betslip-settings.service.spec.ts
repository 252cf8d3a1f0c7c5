/*
 * Checks the betslip settings against a fake operator and a fake user. Each test gets a new
 * service whose settings are unknown until `load` supplies them; after that, changes of user, tax
 * and address are pushed through subjects and the getters are read straight away. Nothing is
 * awaited, because the service reacts to these streams synchronously.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RateService } from '@modules/core/api/rate/rate.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { SystemSettings } from '@modules/core/api/settings/system-settings';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { provideUser, TestUser } from '@testing/test-user';
import { BehaviorSubject, Subject } from 'rxjs';
import { BetslipSettingsService } from './betslip-settings.service';

/**
 * The order of the bonus keys matters: "(broken" is no valid expression and stands before "^free",
 * so finding the latter proves that a bad pattern is passed over. BRL has no winnings limit and
 * EUR no suggested stake.
 */
const SETTINGS: SystemSettings = {
  tax: { stake: 0.07, payout: { threshold: 500, value: 0.3 } },
  betslip: { defaultCurrency: 'BRL', minimumStakes: { BRL: 1, EUR: 0.5 } },
  suggestedBetAmount: { BRL: '10' },
  winnigsLimitPerCurrency: { EUR: 4000 },
  bonus: {
    classic: { minimumBetsItems: 1, thresholdSingleRate: 1.1, thresholdTotalRate: 2 },
    multiplier: { minimumBetsItems: 3, thresholdSingleRate: 1.5, thresholdTotalRate: 4 },
    '(broken': { minimumBetsItems: 9, thresholdSingleRate: 9, thresholdTotalRate: 9 },
    '^free': { minimumBetsItems: 2, thresholdSingleRate: 1.2, thresholdTotalRate: 0 },
  },
};

describe('BetslipSettingsService', () => {
  let settings: BetslipSettingsService;
  let loaded$: Subject<true>;
  // The promise never settles, so only `loaded$` can announce the settings.
  const source: { settings?: SystemSettings; getSettings: () => Promise<SystemSettings> } = {
    getSettings: () => new Promise(() => undefined),
  };
  let user: TestUser;
  const queryParams = new BehaviorSubject<Record<string, string>>({});
  // The settings must be in place before the signal, since the service reads them while `loaded$`
  // emits.
  const load = () => {
    source.settings = SETTINGS;
    loaded$.next(true);
  };

  beforeEach(() => {
    loaded$ = new Subject();
    source.settings = undefined;
    // This subject outlives a single test and replays its last value, so a stake left in it would
    // reach the next service.
    queryParams.next({});
    user = new TestUser().become({ status: GetInfoStatus.notLogged });
    TestBed.configureTestingModule({
      providers: [
        provideUser(user),
        { provide: SettingsService, useValue: { ...source, getSettingsLoaded: () => loaded$ } },
        { provide: Router, useValue: { routerState: { root: { queryParams } } } },
      ],
    });
    // The spread above copied `settings` as it was then, undefined. The getter makes the service
    // see what `load` assigns later.
    Object.defineProperty(TestBed.inject(SettingsService), 'settings', { get: () => source.settings });
    settings = TestBed.inject(BetslipSettingsService);
  });

  // The suggested amount is a number in any case, so it is 0 where the others are null.
  it('knows nothing before the operator has answered', () => {
    expect([
      settings.getCurrency(),
      settings.getMinimumStake(),
      settings.getTaxPercentage(),
      settings.getWinningsLimit(),
      settings.getStringRateFormat(),
      settings.getSuggestedBetAmount(),
      settings.settingsChanged.value,
    ]).toEqual([null, null, null, null, null, 0, null]);
  });

  it("follows the user's currency, and has the operator's own for visitors", () => {
    const changes = vi.fn();
    settings.settingsChanged.subscribe(changes);
    load();
    expect([settings.getCurrency(), settings.getMinimumStake(), settings.getSuggestedBetAmount()]).toEqual([
      ...['BRL', 1, 10],
    ]);
    // The lower-case code must be raised to "EUR" to find the amounts, which are keyed in upper
    // case.
    user.become({ status: GetInfoStatus.logged }, { balance: 10, currency: 'eur' });
    expect([settings.getCurrency(), settings.getMinimumStake(), settings.getWinningsLimit()]).toEqual([
      ...['EUR', 0.5, 4000],
    ]);
    // Switched on first, so that the false below can only come from the user leaving.
    settings.setShowLimit(true);
    user.leave();
    expect([settings.getCurrency(), settings.showLimit()]).toEqual(['BRL', false]);
    // Each update emits a fresh copy, so subscribers that compare by reference notice it even when
    // the settings are the same.
    const records = changes.mock.calls.map(([record]) => record);
    expect(new Set(records).size).toBe(records.length);
  });

  // 0.07 * 100 gives 7.000000000000001 in binary numbers, so the 7 also proves the rounding to two
  // decimals.
  it('has one tax for the screen and the placement: that of the last validation while it may be used', () => {
    load();
    const tax = () => [settings.getTax(), settings.getPlaceBetTax(), settings.getTaxPercentage()];
    expect(tax()).toEqual([0.07, 0.07, 7]);
    settings.setCustomTax(0.0875);
    expect(tax()).toEqual([0.0875, 0.0875, 8.75]);
    // The custom tax is only set aside, not forgotten, while this is true.
    settings.lowerTaxDisabled$.next(true);
    expect(tax()).toEqual([0.07, 0.07, 7]);
    settings.lowerTaxDisabled$.next(false);
    // Zero is a real tax and doesn't fall back to 0.07, yet its percentage is null, as there is
    // nothing to show.
    settings.setCustomTax(0);
    expect(tax()).toEqual([0, 0, null]);
    settings.setCustomTax();
    expect(tax()).toEqual([0.07, 0.07, 7]);
  });

  // Row by row: the classic limits are inclusive; 1.9 is below the total of 2; a multiplier of 2
  // picks the multiplier rules, where 1.4 is below 1.5 whatever the total; a matching code goes
  // before the multiplier, and a total of 0 isn't tested; one bet is fewer than the two required.
  it.each([
    ['', 1, 1, 1.1, 2, true],
    ['', 1, 1, 1.1, 1.9, false],
    ['', 2, 3, 1.4, 9, false],
    ['freebet-7', 2, 2, 1.2, 0, true],
    ['freebet-7', 2, 1, 1.2, 0, false],
  ])(
    'applies the rules of the bonus "%s" x %d to %d bets from %d, %d in all',
    (code, multiplier, bets, lowest, total, isMet) => {
      load();
      user.become(
        { status: GetInfoStatus.logged },
        { balance: 10, currency: 'BRL', bonus_code: code, bonus_multiplier: multiplier },
      );
      expect(settings.meetsBonusSettingsRestrictions(bets, lowest, total)).toBe(isMet);
    },
  );

  it('takes the stake of the address when it can be one', () => {
    load();
    // The key "25" comes first, as integer keys do. Each later stake is unusable and must replace
    // the 25 with NaN, which falls through to the suggested 10.
    for (const [stake, amount] of Object.entries({ '25': 25, muito: 10, '-5': 10, Infinity: 10 })) {
      queryParams.next({ stake });
      expect(settings.getSuggestedBetAmount()).toBe(amount);
    }
  });

  // Without `load` the format would be null, whatever the rate service holds.
  it("names the user's odds format", () => {
    load();
    const { type } = TestBed.inject(RateService);
    type.next('fractional');
    expect([settings.getStringRateFormat(), settings.getRateFormat()]).toEqual(['fractional', 'fractional']);
  });
});
