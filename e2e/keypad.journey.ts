import { keypad, openBetslip, paidStakes, pick, player, pressKeys, stakeField } from './betslip';

const place = { name: 'fazer aposta' };

it('takes a stake as an amount can be typed, shows its win, and places the bet where the money is enough', async () => {
  const { page, sandbox, matches } = await player();
  await sandbox.patch(`selections/${matches[0]!.markets[0]!.selections[0]!.selection_id}`, { decimal: 2 });
  await pick(page, matches[0]!);
  await openBetslip(page);
  const display = keypad(page).locator('.keypad__display');
  const shown = async () => [await display.innerText(), await keypad(page).locator('.keypad__win').innerText()];

  await pressKeys(page, stakeField(page), '8');
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await keypad(page).waitFor({ state: 'detached' });
  await pressKeys(page, stakeField(page), '12..345');
  await expect.poll(shown).toEqual(['12.34 BRL', '24.68 BRL']);
  await keypad(page).getByRole('button', { name: '50.00 BRL', exact: true }).click();
  await expect.poll(shown).toEqual(['50 BRL', '100.00 BRL']);
  await display.click();
  await expect.poll(shown).toEqual(['0.00', '0.00 BRL']);
  expect(await keypad(page).getByRole('button', place).count()).toBe(0);

  await page.keyboard.type('0,5');
  await keypad(page).getByText('O valor mínimo de aposta permitido é de 1.00 BRL').waitFor();
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('251');
  await keypad(page).getByRole('button', { name: 'definir aposta' }).waitFor();
  await page.keyboard.press('Backspace');
  await keypad(page).getByRole('button', place).click();
  await page.getByRole('dialog', { name: 'Sua aposta foi realizada.' }).getByText('25.00 BRL').waitFor();
  expect(await paidStakes(sandbox)).toEqual([25]);
});

it('is opened, filled and left without a touch, and a stake without a key stays as it was', async () => {
  const { page, matches } = await player({ user: 'marina', size: '1280x800' });
  await pick(page, matches[0]!);
  const field = stakeField(page);
  for (const [keys, end, stake] of [
    ['', 'Escape', '10.00'],
    ['7.5', 'Enter', '7.50'],
    ['0', 'Escape', '7.50'],
  ] as const) {
    await field.press('Space');
    await expect.poll(() => keypad(page).evaluate((box) => box === document.activeElement)).toBe(true);
    await page.keyboard.type(keys);
    await page.keyboard.press(end);
    await keypad(page).waitFor({ state: 'detached' });
    await field.filter({ hasText: stake }).waitFor();
    expect(await field.evaluate((button) => button === document.activeElement)).toBe(true);
  }
});
