/*
 * Drives the small bet panel that appears once odds are pressed: its keypad, its button, its
 * messages, and where it leads somebody who cannot bet yet. The journeys press in the page, change
 * selections in the sandbox behind it, and compare the panel with the stakes that the sandbox has
 * recorded. Fixed pauses stand where the passing of time itself matters, so they cannot be
 * replaced by waiting for an element.
 */
import type { Page } from 'playwright-core';
import { setTimeout as pause } from 'node:timers/promises';
import { keypad, paidStakes, pick, placements, player, pressKeys, QUICK_BET, quickBet, quickStake } from './betslip';
import { type Match, odds } from './match-list';
import { visitor } from './visitor';

const { button, placed } = QUICK_BET;
/**
 * The number of odds shown as picked tells whether a press added a pick, replaced one or did
 * nothing.
 */
const chosen = (page: Page) => page.locator('.odds.is-active');

it('leaves its keypad open while the pick is suspended, and is placed with the whole number', async () => {
  const { page, sandbox, matches } = await player();
  const [selection] = await pick(page, matches[0]!);
  const setStatus = (status: string) => sandbox.patch(`selections/${selection!.selection_id}`, { status });
  const place = keypad(page).getByRole('button', { name: 'fazer aposta' });
  await pressKeys(page, quickStake(page), '2');
  await setStatus('suspended');
  await keypad(page).getByText('A seleção está suspensa no momento.').waitFor();
  await expect.poll(() => place.isDisabled()).toBe(true);
  // This key is pressed while the bet cannot be placed. The 2 from before and this 5 must make 25;
  // a keypad that had started anew would give 5, one that ignored the key 2.
  await keypad(page).getByRole('button', { name: '5', exact: true }).click();
  await setStatus('open');
  await place.click();
  await placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([25]);
});

it('has the keys of a phone on its side stand still when the pick is suspended', async () => {
  const { page, sandbox, matches } = await player({ user: 'marina', size: '640x360' });
  const [selection] = await pick(page, matches[0]!);
  await pressKeys(page, quickStake(page), '2');
  // The place of the key is measured before the notice appears, and tapped by coordinates after
  // it. A click by name would follow a key that had moved; this tap turns 2 into 21 only if the
  // key stood still.
  const { x, y } = (await keypad(page).getByRole('button', { name: '1', exact: true }).boundingBox())!;
  await sandbox.patch(`selections/${selection!.selection_id}`, { status: 'suspended' });
  await keypad(page).getByText('A seleção está suspensa no momento.').waitFor();
  await page.touchscreen.tap(x + 30, y + 20);
  await keypad(page).getByText('21 BRL').waitFor();
});

it('ends its message with the next odds that are pressed, which can be placed at once', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  // The bets go to match 0 and then twice to match 1, while the pick on match 2 stays unplaced.
  // The repeated entry covers pressing the very odds that were just bet on.
  for (const [index, next] of [matches[1]!, matches[1]!, matches[2]!].entries()) {
    await button(page).click();
    await placed(page).waitFor();
    // People see that it was placed before they go on.
    await pause(500);
    await pick(page, next);
    await quickBet(page).getByText(`Resultado final: ${next.home[0]}`).waitFor();
    // One pick means that the former one is gone, and the number of placements shows that pressing
    // the next odds placed nothing by itself.
    expect([await chosen(page).count(), await placements(sandbox)]).toMatchObject([1, { length: index + 1 }]);
  }
  // No stake was typed, so each bet carries the 10 that the panel begins with.
  expect(await paidStakes(sandbox)).toEqual([10, 10, 10]);
  // A notice about the former bet, which would seem to speak of this one, would be there by now.
  await pause(800);
  expect(await page.getByText('aposta foi feita').filter({ visible: true }).count()).toBe(0);
});

it('has its refusal ended by a press beside it, which does nothing else', async () => {
  const { page, sandbox, matches } = await player();
  const [selection] = await pick(page, matches[0]!);
  // The refusal arises only if the bet still goes out with the old odds after they have become 7
  // in the sandbox.
  await sandbox.patch(`selections/${selection!.selection_id}`, { decimal: 7, silent: true });
  await button(page).click();
  const refusal = quickBet(page).getByText('Cotações foram alteradas');
  await refusal.waitFor();
  const next = odds(page, matches[1]!).first();
  const { x, y } = (await next.boundingBox())!;
  await pause(1000);
  // A tap by coordinates lands on whatever lies on top there. It must end the refusal and leave
  // one pick, though odds lie at that point; the same tap later makes it two.
  await page.touchscreen.tap(x + 9, y + 9);
  await button(page).waitFor();
  expect([await refusal.count(), await chosen(page).count()]).toEqual([0, 1]);
  // A second press at one place counts only after a moment.
  await pause(800);
  await page.touchscreen.tap(x + 9, y + 9);
  await expect.poll(() => chosen(page).count()).toBe(2);
});

// Each row ends with the element that the button must lead to: the sign-in form for a guest, the
// deposit for a user whose money does not cover 251.
it.each([
  ['a guest', {}, '5', (page: Page) => page.getByLabel('email or username')],
  [
    'a user with less money',
    { user: 'marina' },
    '251',
    (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'depósito' }),
  ],
])('has %s set the stake first, and its button leads on', async (_, options, stake, next) => {
  const { page, matches } = await player(options);
  await pick(page, matches[0]!);
  await pressKeys(page, quickStake(page), stake);
  await keypad(page).getByRole('button', { name: 'definir aposta' }).click();
  await quickStake(page)
    .filter({ hasText: `${stake}.00 BRL` })
    .waitFor();
  await button(page).click();
  await next(page).waitFor();
});

it('names the line of a handicap, however long the name before it is', async () => {
  const { page, sandbox } = await visitor(undefined, { size: '360x640' });
  await sandbox.post('world', { live: 1, markets: 30 });
  const [match] = await sandbox.get<Match[]>('matches');
  await page.goto(`/br/match-quick/${match!.match_id}`);
  await page.locator('.markets-bar').getByRole('button', { name: 'Handicap' }).click();
  await page
    .getByRole('button', { name: /\(-1\)/ })
    .first()
    .click();
  const line = quickBet(page).getByText('(-1)');
  // Text that is cut off is wider than its box, so any difference above 0 would mean that part of
  // the line is hidden.
  expect(await line.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});
