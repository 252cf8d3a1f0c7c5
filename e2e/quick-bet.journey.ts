import { keypad, paidStakes, pick, player, pressKeys, QUICK_BET, quickStake } from './betslip';

const { placed } = QUICK_BET;

it('leaves its keypad open while the pick is suspended, and is placed with the whole number', async () => {
  const { page, sandbox, matches } = await player();
  const [selection] = await pick(page, matches[0]!);
  const setStatus = (status: string) => sandbox.patch(`selections/${selection!.selection_id}`, { status });
  const place = keypad(page).getByRole('button', { name: 'fazer aposta' });
  await pressKeys(page, quickStake(page), '2');
  await setStatus('suspended');
  await keypad(page).getByText('A seleção está suspensa no momento.').waitFor();
  await expect.poll(() => place.isDisabled()).toBe(true);
  await keypad(page).getByRole('button', { name: '5', exact: true }).click();
  await setStatus('open');
  await place.click();
  await placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([25]);
});
