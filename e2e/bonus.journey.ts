/*
 * Browser journeys that check which money pays for a bet, the bonus or the user's own. They
 * prepare an account and matches in the sandbox, place bets through the panel or the quick bet,
 * and compare the booked stakes as pairs of amount and money. The label of the button tells which
 * money is due: "place bonus bet" or "fazer aposta". The last group lets the bonus end between the
 * offer and the press, and expects a notice first and a bet with the user's own money only after a
 * second press.
 */
import type { Page } from 'playwright-core';
import { PANEL, pick, placements, player, QUICK_BET, quickStake } from './betslip';
import { comeBackUntil } from './come-back';
import type { Controls } from './controls';
import type { Match } from './match-list';
import { takeClock } from './page-conditions';
import { visitor } from './visitor';

/** Rafael has 250 BRL, and a bonus of 50 BRL that doubles what a combination of four picks wins. */
async function rafael(count: number) {
  const { page, sandbox } = await visitor(undefined, { user: 'rafael' });
  // The world has to be posted before the matches are read, since the patches below use the ids of
  // its selections.
  await sandbox.post('world', { live: count, markets: 9 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  // With odds of 2 on the first selection of each match, four picks multiply to 2 × 2 × 2 × 2 =
  // 16.
  await Promise.all(
    matches.map(({ markets }) =>
      sandbox.patch(`selections/${markets[0]!.selections[0]!.selection_id}`, { decimal: 2 }),
    ),
  );
  // The page has not been led to the list yet, so a caller can still change the account, the
  // markets or the clock before it loads.
  return { page, sandbox, matches };
}

const bonusSwitch = (page: Page) => page.getByRole('switch', { name: 'Utilizar Bônus' });
const ticket = (page: Page) => page.getByRole('dialog', { name: 'Sua aposta foi realizada.' });

/** The stakes that were taken from the user, by the money that has paid them. */
async function stakes(sandbox: Controls, login = 'rafael'): Promise<unknown> {
  const bookings = await sandbox.get<{ kind: string; amount: number; money: string }[]>(`accounts/${login}/bookings`);
  return bookings.filter(({ kind }) => kind === 'stake').map(({ amount, money }) => [amount, money]);
}

it('pays a bet with the bonus of a promo code', async () => {
  const { page, sandbox, matches } = await player({ user: 'marina' });
  await page.goto('/br/código promocional/');
  await page.getByLabel('Informe seu código promocional').fill('KORVANO20');
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').getByRole('button', { name: 'fechar', exact: true }).click();
  await page.goto('/br/ao vivo/');
  await pick(page, matches[0]!);
  await PANEL.open(page);
  // The filter makes the click wait until the button offers the bonus, so the bet cannot go out
  // earlier with the user's own money.
  await PANEL.button(page).filter({ hasText: 'place bonus bet' }).click();
  await ticket(page).waitFor();
  expect(await stakes(sandbox, 'marina')).toEqual([[10, 'bonus']]);
});

it('pays a combination with the bonus, and leaves the rest of the money alone', async () => {
  const { page, sandbox, matches } = await rafael(4);
  await page.goto('/br/ao vivo/');
  // Three picks are one short of what the bonus asks for, so the panel names the unmet condition
  // and keeps the button disabled.
  await pick(page, ...matches.slice(0, 3));
  await PANEL.open(page);
  await page.getByText('Ganhos x2').waitFor();
  await page.getByText('Esta aposta não cumpre os requisitos do bônus').waitFor();
  expect(await PANEL.button(page).isDisabled()).toBe(true);
  await page.getByText('Adicionar 1 evento mais e receber 7% boost').waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();

  await pick(page, matches[3]!);
  await PANEL.open(page);
  await PANEL.button(page).filter({ hasText: 'place bonus bet' }).click();
  // The whole bonus of 50 at odds of 16 gives 800, and doubled 1600.
  await ticket(page).getByText('1600.00 BRL').waitFor();
  expect(await stakes(sandbox)).toEqual([[50, 'bonus']]);
  // Keeps the four picks for a second bet. With the bonus spent, the button now offers the user's
  // own money.
  await ticket(page).getByRole('button', { name: 'manter seleções' }).click();

  await PANEL.button(page).filter({ hasText: 'fazer aposta' }).click();
  await ticket(page).getByText('10.00 BRL').waitFor();
  // The later booking comes first: 10 of the user's own money, then the 50 of the bonus.
  expect(await stakes(sandbox)).toEqual([
    [10, 'real'],
    [50, 'bonus'],
  ]);
});

it("takes the user's own money, and their own stake, once a pick has a fixed stake", async () => {
  const { page, sandbox, matches } = await rafael(5);
  // Set before the page loads, on the market of the fifth match, which stays unpicked until the
  // bonus has been offered for the other four.
  await sandbox.patch(`markets/${matches[4]!.markets[0]!.market_id}`, { fixed_stake: 20 });
  await page.goto('/br/ao vivo/');
  await pick(page, ...matches.slice(0, 4));
  await PANEL.open(page);
  await PANEL.button(page).filter({ hasText: 'place bonus bet' }).waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();

  await pick(page, matches[4]!);
  await PANEL.open(page);
  // Matches the switch only while it is off, so this also proves that the fifth pick has turned
  // the bonus off. Pressing it brings the reason.
  await bonusSwitch(page).and(page.locator('[aria-checked=false]')).click();
  await page.getByText('Bonuses cannot be combined with promo odds').waitFor();
  await PANEL.button(page).filter({ hasText: 'fazer aposta' }).click();
  // The stake is the usual 10, neither the 50 of the bonus nor the fixed 20 of the market.
  await ticket(page).getByText('10.00 BRL').waitFor();
  expect(await stakes(sandbox)).toEqual([[10, 'real']]);
});

describe('a bonus that has ended', () => {
  const hour = 3_600_000;
  // The expiry is written after the spread, so it wins over one in the given balance. It lies one
  // hour ahead of the real clock, and the tests then move the page's clock by two.
  const endSoon = (sandbox: Controls, balance: object = {}) =>
    sandbox.put('accounts/rafael', {
      balance: { ...balance, bonus_expire: new Date(Date.now() + hour).toISOString() },
    });

  /** Whoever has pressed for the bonus reads that their own money would pay now. */
  const readEnd = async (page: Page): Promise<void> => {
    const notice = page.getByRole('dialog', { name: 'aposta cancelada' });
    await notice.getByText('O seu bônus já não paga esta aposta.').waitFor();
    // More than one button can bear this name in the notice, and a strict click needs a single
    // one, hence the last.
    await notice.getByRole('button', { name: 'fechar', exact: true }).last().click();
    // The notice must be gone before the next press, or it could still cover the button.
    await notice.waitFor({ state: 'hidden' });
  };

  it("while the device slept does not leave the panel's bet to the user's own money", async () => {
    const { page, sandbox, matches } = await rafael(4);
    await endSoon(sandbox);
    const moveClock = await takeClock(page);
    await page.goto('/br/ao vivo/');
    await pick(page, ...matches);
    await PANEL.open(page);
    // The bonus has to be on offer before the clock moves, or the press would not be one for the
    // bonus.
    await PANEL.button(page).filter({ hasText: 'place bonus bet' }).waitFor();
    await moveClock(2 * hour);
    // Pressed without a filter on the label, since the label may or may not have changed by now.
    await PANEL.button(page).click();
    await readEnd(page);
    await PANEL.button(page).filter({ hasText: 'fazer aposta' }).waitFor();
    // No request to place a bet has gone out, not even a refused one. The next press is the user's
    // consent to pay with their own money.
    expect(await placements(sandbox)).toEqual([]);
    await PANEL.button(page).click();
    await ticket(page).getByText('10.00 BRL').waitFor();
    expect(await stakes(sandbox)).toEqual([[10, 'real']]);
  });

  it("while the device slept does not leave a free bet to the user's own money", async () => {
    const { page, sandbox, matches } = await rafael(1);
    await endSoon(sandbox, { bonus_code: 'freebet50' });
    const moveClock = await takeClock(page);
    await page.goto('/br/ao vivo/');
    await pick(page, matches[0]!);
    // The free bet sets the stake of a lone pick to 50. Once it has ended, the stake falls back to
    // 10.
    await quickStake(page).filter({ hasText: '50.00 BRL' }).waitFor();
    await moveClock(2 * hour);
    await QUICK_BET.button(page).click();
    await readEnd(page);
    await quickStake(page).filter({ hasText: '10.00 BRL' }).waitFor();
    expect(await placements(sandbox)).toEqual([]);
    await QUICK_BET.button(page).click();
    await QUICK_BET.placed(page).waitFor();
    expect(await stakes(sandbox)).toEqual([[10, 'real']]);
  });

  it("while the finger was down does not leave the bet to the user's own money", async () => {
    const { page, sandbox, matches } = await rafael(4);
    await page.goto('/br/ao vivo/');
    await pick(page, ...matches);
    await PANEL.open(page);
    // Hovering waits for the bonus label and puts the mouse on the button, so that the press
    // begins while the bonus is still offered.
    await PANEL.button(page).filter({ hasText: 'place bonus bet' }).hover();
    await page.mouse.down();
    await sandbox.put('accounts/rafael', { balance: { bonus_balance: '0.00', bonus_part: '0.00' } });
    // The button stays held down until its label has changed to the user's own money. The release
    // then completes a press that began for the bonus, and must lead to the notice.
    await comeBackUntil(page, () => PANEL.button(page).filter({ hasText: 'fazer aposta' }).isVisible());
    await page.mouse.up();
    await readEnd(page);
    await PANEL.button(page).click();
    await ticket(page).getByText('10.00 BRL').waitFor();
    // The empty object matches a placement with any content, but the length of the list counts:
    // exactly one request went out, so the released press sent none.
    expect([await placements(sandbox), await stakes(sandbox)]).toMatchObject([[{}], [[10, 'real']]]);
  });
});
