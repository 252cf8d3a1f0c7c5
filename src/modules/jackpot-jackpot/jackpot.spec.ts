/*
 * Checks the jackpot rules on plain values, then plays a whole bet through the real routes. The
 * last test depends on its order: it opens the list, enters the first pool, picks outcomes until
 * the stake can be pressed, and places the bet. What was placed is read from the service's
 * subject.
 */
import { provideLocationMocks } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { provideUser, TestUser } from '@testing/test-user';
import { jackpotHomeRoutes } from '../jackpot-home/jackpot-home.routes';
import { JackpotMarket } from './jackpot';
import { countLines, getRemainingTime, sortIntoColumns } from './jackpot-rules';
import { JackpotService } from './jackpot.service';

/**
 * The order falls as the index rises, so sorting by order turns the given names round.
 */
const selections = (...names: string[]) => names.map((name, index) => ({ id: name, name, order: -index }));
/**
 * The cast allows a market without its match, which the column rules don't read.
 */
const market = (...names: string[]) => ({ selections: selections(...names) }) as unknown as JackpotMarket;

// The 0 in the second row wipes out the 2 before it, which leaves 3.
it.each([
  [[2, 1, 3], 6],
  [[2, 0, 3], 3],
  [[], 1],
])('%j picks make %i lines', (counts, lines) => {
  expect(countLines(counts.map((length) => Array.from({ length })))).toBe(lines);
});

// Scores keep their given order within a column, while the "winner" row comes out reversed because
// its orders are 0, -1 and -2.
it.each([
  ['correct_score', ['2-1', '1 - 1', '0 - 3', '10 - 9'], [['2-1', '10 - 9'], ['1 - 1'], ['0 - 3']]],
  ['winner', ['2', 'X', '1'], [['1'], ['X'], ['2']]],
])('of the kind "%s" the outcomes %j stand in columns', (kind, names, expected) => {
  const { home, draw, away } = sortIntoColumns(market(...names), kind);
  expect([home, draw, away].map((column) => column.map(({ name }) => name))).toEqual(expected);
});

// The second case ends exactly now: zero milliseconds left already counts as closed.
it('has no time left once a pool is closed', () => {
  const now = Date.parse('2036-10-24T20:00:00Z');
  expect(getRemainingTime('2036-10-26T23:05:59Z', now)).toEqual({ days: 2, hours: 3, minutes: 5 });
  expect(getRemainingTime('2036-10-24T20:00:00Z', now)).toBeUndefined();
});

it('takes a bet on a pool when each of its events has a pick, and then begins anew', async () => {
  // The settings can be an empty object because the user has a currency, so `getCurrency` doesn't
  // fall back to them.
  TestBed.configureTestingModule({
    providers: [
      provideLocationMocks(),
      provideRouter(jackpotHomeRoutes),
      provideUser(new TestUser().become({}, { balance: 250, currency: 'BRL' })),
      { provide: SettingsService, useValue: {} },
    ],
  });
  const page = await RouterTestingHarness.create('/jackpots');
  // Asks for the route's element anew each time, because navigation replaces it and an old
  // reference would point at the previous page.
  const settle = async () => {
    await page.fixture.whenStable();
    page.detectChanges();
    return page.routeNativeElement!;
  };
  const days = [...(await settle()).querySelectorAll('h2')].map(({ textContent }) => textContent.trim());
  expect(days).toEqual([expect.stringContaining('24.10.2036'), expect.stringContaining('25.10.2036')]);

  (await settle()).querySelector('a')?.click();
  await settle();
  const stake = async () => (await settle()).querySelector<HTMLButtonElement>('.stakes button')!;
  const pick = async (name: string, event: number) => {
    const outcomes = (await settle()).querySelectorAll('jackpot-bets-market')[event]!.querySelectorAll('button');
    [...outcomes].find(({ textContent }) => textContent.trim() === name)!.click();
  };
  // The second click on "2 - 0" takes that pick back, so the first event keeps "1 - 0" and "0 -
  // 0".
  await pick('1 - 0', 0);
  await pick('2 - 0', 0);
  await pick('0 - 0', 0);
  await pick('2 - 0', 0);
  // The second event has no pick yet, so no stake can be chosen.
  expect((await stake()).disabled).toBe(true);
  await pick('1 - 1', 1);
  // Two picks times one pick are 2 lines, at 5.00 each 10.00.
  expect((await stake()).textContent).toContain('total da aposta 10.00 BRL');
  expect((await settle()).querySelector('.line-2')?.textContent.trim()).toBe('0 - 0');

  const placed = vi.fn();
  // A Subject doesn't repeat past values, so the subscription has to come before the click.
  TestBed.inject(JackpotService).betPlacedSubject.subscribe(placed);
  (await stake()).click();
  expect(placed).toHaveBeenCalledExactlyOnceWith({ value: 5, winnings: 20_000 });
  // Placing the bet has cleared the picks, which locks the stake again.
  expect((await stake()).disabled).toBe(true);
});
