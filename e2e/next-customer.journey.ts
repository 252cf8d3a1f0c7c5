import { expect, it } from 'vitest';
import { pick as chooseOdds, player } from './betslip';
import { bet, kiosk, type Kiosk, wait } from './kiosk';

const MINUTE = 60_000;
const EMPTY = 'Seu boletim de apostas está vazio.';

const picks = ({ page }: Kiosk) => page.locator('.betslip bet-row');
const pick = ({ page }: Kiosk, match: number) =>
  page.locator('match-row:has(button.odds:enabled)').nth(match).locator('button.odds:enabled').first().click();

it('leaves the next customer nothing of one who has taken their money', async () => {
  const machine = await kiosk();
  const { page, money, insert } = machine;
  await pick(machine, 0);
  await pick(machine, 1);
  await insert(50);
  await expect.poll(() => money.innerText(), wait).toContain('50.00');
  await page.getByRole('button', { name: '50.00 BRL', exact: true }).click();
  await money.click();
  await page.getByText(EMPTY).waitFor(wait);

  await insert(100);
  await expect.poll(() => money.innerText(), wait).toContain('100.00');
  await pick(machine, 2);
  await page.getByRole('button', { name: 'fazer aposta' }).click();
  await expect.poll(() => machine.bookings(), wait).toContain('stake 10');
});

it('leaves nothing of one who has gone without a word', async () => {
  const machine = await kiosk();
  const { page } = machine;
  await page.clock.install();
  await pick(machine, 0);
  await page.clock.runFor(1.5 * MINUTE);
  await pick(machine, 1);
  await page.getByRole('button', { name: 'Buscar' }).click();
  await page.clock.runFor(1.5 * MINUTE);
  expect(await picks(machine).count()).toBe(2);
  await page.clock.runFor(MINUTE);
  await page.getByText(EMPTY).waitFor();
  await page.getByRole('dialog', { name: 'Busca' }).waitFor({ state: 'detached' });

  // Nor the ticket of a bet that has taken all the money.
  await pick(machine, 0);
  await bet(machine);
  const ticket = page.getByRole('dialog', { name: 'Sua aposta foi realizada.' });
  await ticket.waitFor();
  await page.clock.runFor(3 * MINUTE);
  await ticket.waitFor({ state: 'detached' });

  // The page is loaded anew, and the time is up before it stands again.
  await pick(machine, 0);
  const address = page.url();
  await page.goto('about:blank');
  await page.clock.fastForward(3 * MINUTE);
  await page.goto(address);
  await page.getByText(EMPTY).waitFor();
});

it('is still there for one who looks at the statistics, where only the first touch is heard', async () => {
  const machine = await kiosk();
  const { page } = machine;
  await page.clock.install();
  await pick(machine, 0);
  await page.evaluate("ngRouterNavigateByUrl('/br/estatísticas')");
  const statistics = page.frameLocator('iframe[title="Estatísticas"]').getByText('Vila Ipê');
  for (let minute = 0; minute < 6; minute++) {
    await statistics.click();
    await page.clock.runFor(MINUTE);
  }
  await page.evaluate("ngRouterNavigateByUrl('/br/ao vivo')");
  await picks(machine).waitFor();
  await page.clock.runFor(4 * MINUTE);
  await page.getByText(EMPTY).waitFor();
});

it('leaves nothing of a player who has signed out', async () => {
  const { page, matches } = await player({ user: 'marina', edition: 'terminal', size: '1080x1920' });
  await chooseOdds(page, matches[0]!);
  await page.getByRole('button', { name: 'sair' }).click();
  await page.getByText(EMPTY).waitFor(wait);
});

it('is still there for one who chooses first and pays then, and who has staked it all', async () => {
  const machine = await kiosk();
  const { page, money, insert } = machine;
  await pick(machine, 0);
  await insert(20);
  await expect.poll(() => money.innerText(), wait).toContain('20.00');
  expect(await picks(machine).count()).toBe(1);
  await page.getByRole('button', { name: 'configurações', exact: true }).click();
  await page.getByText('aceitar quaisquer mudanças nas odds').click();
  await page.getByRole('button', { name: 'salvar' }).click();
  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'fazer aposta' }).click();
  await expect.poll(() => money.innerText(), wait).toMatch(/^0.00/);

  await insert(50);
  await page.getByRole('button', { name: 'configurações aceitar todas' }).waitFor();
});
