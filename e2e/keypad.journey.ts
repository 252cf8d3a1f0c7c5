/*
 * Checks the keypad for stakes, opened from the betslip by player and pick, and as it stands on
 * the screen of a kiosk. The journeys type amounts, compare the display with the odds they have
 * set, and read from the sandbox what was paid. They tell apart two buttons: one places the bet,
 * the other just sets the stake, and which of them shows depends on the amount and on how it came
 * about. The rest covers focus, accidental taps, and pages without a betslip.
 */
import { keypad, openBetslip, PANEL, paidStakes, pick, placements, player, pressKeys, stakeField } from './betslip';
import { kiosk } from './kiosk';

const place = { name: 'fazer aposta' };

it('takes a stake as an amount can be typed, shows its win, and places the bet where the money is enough', async () => {
  const { page, sandbox, matches } = await player();
  // Even odds of 2 make the win easy to check: 12.34 gives 24.68.
  await sandbox.patch(`selections/${matches[0]!.markets[0]!.selections[0]!.selection_id}`, { decimal: 2 });
  await pick(page, matches[0]!);
  await openBetslip(page);
  const display = keypad(page).locator('.keypad__display');
  const shown = async () => [await display.innerText(), await keypad(page).locator('.keypad__win').innerText()];

  await pressKeys(page, stakeField(page), '8');
  // The event of a device's back button closes the keypad. The 8 typed before must not lead the
  // next amount.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await keypad(page).waitFor({ state: 'detached' });
  // The second point and the third decimal are dropped, which leaves 12.34.
  await pressKeys(page, stakeField(page), '12..345');
  await expect.poll(shown).toEqual(['12.34 BRL', '24.68 BRL']);
  // The button replaces the amount: 50, not 62.34.
  await keypad(page).getByRole('button', { name: '50.00 BRL', exact: true }).click();
  await expect.poll(shown).toEqual(['50 BRL', '100.00 BRL']);
  // A tap on the display clears it, and a stake of zero cannot be placed.
  await display.click();
  await expect.poll(shown).toEqual(['0.00', '0.00 BRL']);
  expect(await keypad(page).getByRole('button', place).count()).toBe(0);

  // A comma counts as the decimal point, so this is half of the minimum of 1.00. It takes three
  // Backspaces to remove, one for each character.
  await page.keyboard.type('0,5');
  await keypad(page).getByText('O valor mínimo de aposta permitido é de 1.00 BRL').waitFor();
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');
  // For 251 the money is not enough, so the keypad offers to set the stake but not to place it.
  // One Backspace makes it 25, which can be placed.
  await page.keyboard.type('251');
  await keypad(page).getByRole('button', { name: 'definir aposta' }).waitFor();
  await page.keyboard.press('Backspace');
  await keypad(page).getByRole('button', place).click();
  await page.getByRole('dialog', { name: 'Sua aposta foi realizada.' }).getByText('25.00 BRL').waitFor();
  expect(await paidStakes(sandbox)).toEqual([25]);
});

it.each(['simples', 'sistema'])('shows what a total costs that the bets of "%s" cannot share evenly', async (type) => {
  const { page, sandbox, matches } = await player();
  await pick(page, ...matches);
  await openBetslip(page);
  await page.getByRole('button', { name: type }).click();
  if (type === 'sistema') {
    await page.getByRole('checkbox', { name: '2/3' }).click();
  }
  // Both types make three bets here, three singles or the three pairs of 2/3. A share of 20 / 3 is
  // cut to 6.66, and three times 6.66 is 19.98.
  await pressKeys(page, stakeField(page), '20');
  await keypad(page).getByText('aposta: 19.98 BRL').waitFor();
  await keypad(page).getByRole('button', place).click();
  await PANEL.placed(page).waitFor();
  // Sums of such decimals may be off by a tiny fraction, so they are not compared exactly.
  expect((await paidStakes(sandbox)).reduce((sum, stake) => sum + stake)).toBeCloseTo(19.98);
});

it('has the stake of a wanted win seen before it is paid', async () => {
  const { page, sandbox, matches } = await player();
  const selections = matches.slice(0, 2).map(({ markets }) => `selections/${markets[0]!.selections[0]!.selection_id}`);
  await Promise.all(selections.map((selection) => sandbox.patch(selection, { decimal: 2 })));
  await pick(page, ...matches.slice(0, 2));
  await openBetslip(page);
  // Two picks at odds of 2 combine to 4, so a win of 400 needs a stake of 100. The user has typed
  // the win and not that stake, which is why the keypad does not offer to place it yet.
  await pressKeys(page, page.getByRole('button', { name: 'pagamento possível' }), '400');
  expect(await keypad(page).getByRole('button', place).count()).toBe(0);
  await keypad(page).getByRole('button', { name: 'definir aposta' }).click();
  await stakeField(page).filter({ hasText: '100.00' }).waitFor();
  await PANEL.button(page).click();
  await page.getByRole('dialog', { name: 'Sua aposta foi realizada.' }).getByText('100.00 BRL').waitFor();
  expect(await paidStakes(sandbox)).toEqual([100]);
});

it('is opened, filled and left without a touch, and a stake without a key stays as it was', async () => {
  const { page, matches } = await player({ user: 'marina', size: '1280x800' });
  await pick(page, matches[0]!);
  const field = stakeField(page);
  // Each row starts from the stake the one before has left: no key keeps 10.00, 7.5 becomes 7.50,
  // and a 0 left by Escape keeps the 7.50.
  for (const [keys, end, stake] of [
    ['', 'Escape', '10.00'],
    ['7.5', 'Enter', '7.50'],
    ['0', 'Escape', '7.50'],
  ] as const) {
    await field.press('Space');
    // Typing begins when the keypad itself has the focus; keys sent sooner could go to the field.
    await expect.poll(() => keypad(page).evaluate((box) => box === document.activeElement)).toBe(true);
    await page.keyboard.type(keys);
    await page.keyboard.press(end);
    await keypad(page).waitFor({ state: 'detached' });
    await field.filter({ hasText: stake }).waitFor();
    expect(await field.evaluate((button) => button === document.activeElement)).toBe(true);
  }
});

it('places nothing on a kiosk by a second tap on the button that sets the stake of one pick', async () => {
  const { page, sandbox, money, insert } = await kiosk();
  await insert(200);
  // The money has to have arrived, or the button that places the bet could be missing for want of
  // it.
  await money.filter({ hasText: '200.00' }).waitFor();
  const open = page.locator('.odds:enabled');
  for (const row of [0, 1]) {
    await page.locator('match-row').filter({ has: open }).nth(row).locator(open).first().click();
  }
  await page.getByRole('button', { name: 'simples' }).click();
  await page.locator('betslip-panel virtual-keyboard-input').first().getByRole('button').click();
  const keys = page.getByRole('region', { name: 'valor da aposta' });
  await keys.getByRole('button', { name: '50.00 BRL', exact: true }).click();
  // After the first tap, the button that places the bet can take the place of this one, right
  // under the second tap.
  await keys.getByRole('button', { name: 'definir aposta' }).dblclick({ delay: 50 });
  // Once this button is enabled, a second tap that counted would have had its effect, so the empty
  // placements mean something.
  await keys.getByRole('button', place).and(page.locator(':enabled')).waitFor();
  expect(await placements(sandbox)).toEqual([]);
  await keys.getByRole('button', place).click();
  await PANEL.placed(page).waitFor();
});

it('is gone from the pages that have no betslip, which fill the screen of a kiosk', async () => {
  const { page } = await kiosk();
  const keys = page.getByRole('region', { name: 'valor da aposta' });
  const open = (address: string) => page.evaluate(`ngRouterNavigateByUrl('${address}')`);
  for (const [address, content] of [
    ['/br/resultados', '.tile'],
    ['/br/configurar-mapeamento', 'mapping-settings'],
  ] as const) {
    // Goes back to a page with the keypad before each address, so that its absence is the work of
    // the page opened next.
    await open('/br/ao vivo');
    await keys.waitFor();
    await open(address);
    await page.locator(content).first().waitFor();
    await keys.waitFor({ state: 'detached' });
    // Zero means that nothing sticks out of the screen sideways.
    expect(await page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth)).toBe(0);
  }
});

it('closes at a desk when the user goes back to a page without a betslip', async () => {
  const { page, matches } = await player({ user: 'marina', size: '1280x800' });
  // Puts a page without a betslip into the history, for goBack to return to.
  await page.getByRole('link', { name: 'Virtual', exact: true }).click();
  await page.waitForURL('/br/esportes-virtuais/**');
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await pick(page, matches[0]!);
  await stakeField(page).click();
  await keypad(page).waitFor();
  await page.goBack();
  await keypad(page).waitFor({ state: 'detached' });
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  // The pick is still there and its field is shown again, so the keypad had its chance to reopen
  // and did not.
  await stakeField(page).waitFor();
  expect(await keypad(page).count()).toBe(0);
});

it('has its keys stand still at a kiosk while messages about the stake come and go', async () => {
  const { page } = await kiosk();
  for (const index of [0, 1, 2]) {
    const odds = page.locator('match-row').nth(index).locator('.odds:enabled').first();
    await odds.click();
    // Waits until the pick is marked before the next one is made.
    await odds.and(page.locator('.is-active')).waitFor();
  }
  await page.getByRole('button', { name: 'simples' }).click();
  const key = (name: string) => page.locator('stake-keys').getByRole('button', { name, exact: true });
  // The place of the 0 is measured before the message about the minimum appears.
  const { x, y } = (await key('0').boundingBox())!;
  await key('2').click();
  await page.locator('.keypad__errors').getByText('valor mínimo').waitFor();
  // Clicks at the measured point, since a locator would follow a key that had moved. The display
  // shows 20 just if the 0 is still there.
  await page.mouse.click(x + 30, y + 30);
  await expect.poll(() => page.locator('.keypad__display').innerText()).toBe('20 BRL');
});
