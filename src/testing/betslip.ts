/*
 * Supplies betslip tests with settings, ready-made bets and a way to put them into the real
 * BetsService. Register provideSettings before calling addBets, because the first inject builds
 * the test module and closes it to further providers.
 */
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { SystemSettings } from '@modules/core/api/settings/system-settings';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { of } from 'rxjs';

/** The operator's settings, without a request. */
export function provideSettings(settings: Partial<SystemSettings>): Provider {
  // The field, the promise and the observable are all ready at once; other members of the service
  // are absent.
  return {
    provide: SettingsService,
    useValue: { settings, getSettings: () => Promise.resolve(settings), getSettingsLoaded: () => of(true) },
  };
}

/** A bet in the sports group 1, of which only the odds matter unless the test says more. */
export function bet(id: string, decimal: number, changes: Partial<BetslipBet> = {}): BetslipBet {
  // Rounding removes floating-point remainders: 1.1 * 100 is slightly above 110, and the result is
  // 10/100. Odds of 2.5 give 150/100.
  const fractional = `${Math.round(decimal * 100) - 100}/100`;
  // The changes come last and replace whole fields, so a changed match must be complete.
  return {
    selection: new Selection({ id, isSuspended: false, name: id, order: 0, rate: new Rate({ decimal, fractional }) }),
    market: new Market({ id: `market-${id}`, isVisible: true, isSuspended: false }),
    match: new Match({
      id: `match-${id}`,
      isVisible: true,
      isSuspended: false,
      sportsGroups: [new SportsGroup({ id: 1, name: 'Futebol' })],
      participants: { home: 'Avaí', away: 'Vitória' },
    }),
    stake: 0,
    isBanker: false,
    isActive: true,
    isSuspendedOrNotVisible: false,
    errors: [],
    isApi2: true,
    fromVo4: false,
    ...changes,
  };
}

/** Makes a bet one that takes no stake now. */
export function suspend(suspended: BetslipBet): BetslipBet {
  // Copies both levels, leaving the given bet untouched; isSuspendedOrNotVisible keeps its value.
  return { ...suspended, selection: { ...suspended.selection, isSuspended: true } };
}

export function addBets(...bets: readonly BetslipBet[]): readonly BetslipBet[] {
  // Both calls get the same instance from the test's injector.
  TestBed.inject(BetsService).addNewBets(bets);
  return TestBed.inject(BetsService).getAllBets();
}
