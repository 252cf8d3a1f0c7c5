/*
 * Checks where the quick-bet stakes come from: the suggestion, then what the user saved, also
 * after a restart.
 */
import { TestBed } from '@angular/core/testing';
import { provideSettings } from '@testing/betslip';
import { FastBetMode } from './fast-bet-mode.enum';
import { FastBetSettings, FastBetSettingsService } from './fast-bet-settings.service';

describe('FastBetSettingsService', () => {
  // Can be called twice in a test: resetting the module gives a new service, while local storage
  // stays, as when the app is reopened. `stakes` reads the latest record at each call.
  const start = () => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [provideSettings({ betslip: { defaultCurrency: 'BRL' }, suggestedBetAmount: { BRL: '10' } })],
    });
    const service = TestBed.inject(FastBetSettingsService);
    let record: FastBetSettings | null = null;
    service.getSettings().subscribe((settings) => (record = settings));
    return { service, stakes: () => [record?.instantStake, record?.fastStake] };
  };

  afterEach(() => localStorage.clear());

  it('begins with the suggested stake, until the user has one of their own', () => {
    const { service, stakes } = start();
    expect(stakes()).toEqual([10, 10]);
    service.saveFastBetInputStake(7);
    expect(service.getSavedFastBetInputStake()).toBe(7);
    // Saving the settings also drops the typed 7, hence the undefined below.
    service.saveFastBetSettings(FastBetMode.standard, 25, 30);
    expect([...stakes(), service.getSavedFastBetInputStake()]).toEqual([25, 30, undefined]);
    expect(start().stakes()).toEqual([25, 30]);
  });
});
