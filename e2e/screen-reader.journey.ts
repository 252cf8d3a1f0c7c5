/*
 * Places and cashes out a bet with bare click events, which come without the pointer events of a
 * finger or mouse.
 */
import type { Locator } from 'playwright-core';
import { paidStakes, player, QUICK_BET, quickBet } from './betslip';
import { odds } from './match-list';
import { ENTRY, openBets, payouts } from './placed-bets';

/** Firefox counts such a click like that of a mouse, and tells of no pointer. */
const press = (control: Locator) => control.dispatchEvent('click', { detail: 1 });

it('bets and cashes out, also after a finger has scrolled from some odds on', async () => {
  const { page, sandbox, matches } = await player();
  const [first, second] = matches;
  // A browser cancels the pointer when a touch turns into scrolling. These odds must not be
  // picked, nor may the unfinished touch swallow the click that follows on others.
  await odds(page, first!).first().dispatchEvent('pointerdown');
  await odds(page, first!).first().dispatchEvent('pointercancel');
  await press(odds(page, second!).first());
  await quickBet(page).getByText(second!.home[0]!).first().waitFor();
  await press(QUICK_BET.button(page));
  await QUICK_BET.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([10]);

  const [bet] = await openBets(page);
  await ENTRY.open(page, bet!);
  await press(ENTRY.button(page, bet!));
  await ENTRY.succeed(page, bet!);
  expect(await payouts(sandbox)).toHaveLength(1);
});
