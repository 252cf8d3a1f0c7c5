/*
 * Checks the stake against a limit of 1000 with a tax of 0.1 on wins. Settings and user are test
 * providers.
 */
import { TestBed } from '@angular/core/testing';
import { SystemSettings } from '@modules/core/api/settings/system-settings';
import { provideSettings } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { SystemMaxWinService } from './system-max-win.service';

describe('SystemMaxWinService', () => {
  const taxed = (stake: number, threshold?: number) => ({ tax: { stake, payout: { threshold, value: 0.1 } } });

  // With odds 4.8 and 5.2 the threshold is first half of 10, so just 5.2 is taxed. The sum falls
  // to 9.48 and the threshold to 4.74, which 4.8 now reaches. That leaves 9, and 1000 / 9 gives
  // 111.11.
  it.each([
    ['one win above the threshold', [2, 3, 5], taxed(0, 500), 105.26],
    ['the same with a tax on stakes', [2, 3, 5], taxed(0.12, 500), 119.61],
    ['no threshold, so each win is taxed', [2, 3, 5], taxed(0), 111.11],
    ['a win that reaches the threshold exactly', [5, 5], taxed(0, 500), 111.11],
    ['a win that reaches it because others are taxed', [4.8, 5.2], taxed(0, 500), 111.11],
    ['no combinations', [], taxed(0, 500), NaN],
  ])('finds the stake with which a system wins 1000: %s', (_name, odds, settings, expected) => {
    TestBed.configureTestingModule({
      providers: [SystemMaxWinService, provideUser(), provideSettings(settings as Partial<SystemSettings>)],
    });
    expect(TestBed.inject(SystemMaxWinService).calculateStake(odds, 1000)).toBe(expected);
  });
});
