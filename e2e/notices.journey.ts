/*
 * Checks that what appears above the page doesn't get in the way of what lies below. A question
 * has to hold the focus and give back the page as it was, whereas short notices must leave buttons
 * and keypads within reach. The first two journeys use the page `/kit/`, where buttons call up
 * both kinds; the others bring up a connection notice by breaking the way to eSport while a player
 * has a pick.
 */
import { openBetslip, paidStakes, pick, player, pressKeys, QUICK_BET, quickStake, stakeField } from './betslip';
import { breakDown } from './page-conditions';
import { see } from './placed-bets';
import { visitor } from './visitor';

it('asks a question that keeps the keyboard to itself, and gives page and focus back', async () => {
  const { page } = await visitor('/kit/?a=1');
  const opener = page.getByRole('button', { name: 'Pergunta' });
  const dialog = page.getByRole('dialog', { name: 'Você tem certeza?' });
  const isFocusInside = () => dialog.evaluate((box) => box.contains(document.activeElement));
  const place = () => page.evaluate(() => window.scrollY);

  await opener.focus();
  // The page still grows above it.
  await see(opener);
  const placeBefore = await place();
  await page.keyboard.press('Enter');
  await dialog.waitFor();
  await expect.poll(isFocusInside).toBe(true);
  for (let press = 0; press < 5; press++) {
    await page.keyboard.press('Tab');
    await expect.poll(isFocusInside).toBe(true);
  }
  await page.mouse.click(10, 100);
  // The first value guards the second: on a page that wasn't scrolled, two equal zeros would prove
  // nothing.
  expect([placeBefore > 0, await place()]).toEqual([true, placeBefore]);
  await page.keyboard.press('Escape');
  await dialog.waitFor({ state: 'detached' });
  // Matches when the opener is itself the focused element, so the focus has returned to where it
  // came from.
  await opener.and(page.locator(':focus')).waitFor();
  expect(new URL(page.url()).search).toBe('?a=1');

  await opener.click();
  // A handle keeps hold of the object in the page. The listener goes on changing it, and
  // `jsonValue` below reads what it holds by then, not a copy made now.
  const lastPressed = await page.evaluateHandle(() => {
    const press = { on: '' };
    addEventListener('click', ({ target }) => (press.on = (target as Element).textContent.trim()));
    return press;
  });
  const yes = 'Sim, eu concordo';
  await page.getByRole('button', { name: yes }).dblclick();
  await page.getByText('Perguntas aceitas: 1').waitFor();
  // The second press of the two must not reach what lies below the dialog.
  expect(await lastPressed.jsonValue()).toEqual({ on: yes });
});

it('shows short notices above the page, the newest first', async () => {
  const { page } = await visitor('/kit/');
  const notices = page.locator('.sb-snackbar-info li');
  const opener = page.getByRole('button', { name: 'Aviso curto' });
  // At once, for they go by themselves.
  await opener.evaluate((button: HTMLButtonElement) => [1, 2, 3, 4].forEach(() => button.click()));
  // Four presses leave three notices: the fourth stands first, and the first has made way.
  const texts = [4, 3, 2].map((number) => `Problema de conexão. Tentativa ${number}`);
  await expect.poll(() => notices.allTextContents()).toEqual(texts);
  await page.context().setOffline(true);
  // Only what they don't cover takes a press.
  await page.getByText('Parece que a sua conexão com a Internet foi perdida').click();
  await notices.first().waitFor({ state: 'detached' });
});

it('leaves the card of a lone pick to whoever bets while a short notice stands above it', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await breakDown(page, '/esport.routes', '/br/');
  await page.getByRole('link', { name: 'eSport', exact: true }).click();
  const notice = page.getByText('Problema de conexão', { exact: true });
  await notice.waitFor();
  await QUICK_BET.button(page).click();
  // `isVisible` answers at once. A notice that had gone by now might not have been there for the
  // press either, and the journey would pass without testing anything.
  expect(await notice.isVisible()).toBe(true);
  await QUICK_BET.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toHaveLength(1);
});

it.each([
  ['of a quick bet', quickStake],
  ['of the open betslip', stakeField],
])('leaves the keypad %s to whoever types while a short notice stands there', async (_, field) => {
  const { page, matches } = await player();
  await pick(page, matches[0]!);
  await breakDown(page, '/esport.routes', '/br/');
  await page.getByRole('link', { name: 'eSport', exact: true }).click();
  const notice = page.getByText('Problema de conexão', { exact: true });
  await notice.waitFor();
  // Compares the functions themselves: the field of the open betslip is there to type in only
  // after it has been opened, the quick bet's without that.
  if (field === stakeField) {
    await openBetslip(page);
  }
  await pressKeys(page, field(page), '1<7<30');
  expect(await notice.isVisible()).toBe(true);
});
