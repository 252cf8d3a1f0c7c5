import { expect, it } from 'vitest';
import { type, wait } from './kiosk';
import { signIn, visitor } from './visitor';

const MACHINE = { edition: 'terminal', size: '1080x1920' } as const;
const MINUTE = 60_000;

it('signs a kiosk in as soon as the operator answers, and again after its session has ended', async () => {
  const { page, sandbox } = await visitor(undefined, MACHINE);
  await page.clock.install();
  await sandbox.post('answers', { address: '/op/classic/_api/v1/auth/terminal/', status: 503 });
  await page.goto('/br/ao vivo');
  const money = page.locator('button.user-balance');
  await page.locator('button.odds').first().waitFor();
  expect(await money.isVisible()).toBe(false);
  await page.clock.runFor(MINUTE);
  await money.waitFor();

  const insert = () => page.evaluate(() => window.scriptedTerminal!.insert(50));
  await expect.poll(insert, wait).toBe(true);
  await money.getByText('50.00 BRL').waitFor();
  await sandbox.delete('accounts/santa-aurora-1/session');
  await page.clock.runFor(MINUTE);
  await expect.poll(insert, wait).toBe(true);
  await money.getByText('100.00 BRL').waitFor();
});

it('lets the session of a player end who has left a kiosk, and shows the next customer nothing of them', async () => {
  const { page, sandbox } = await visitor(undefined, MACHINE);
  await signIn(page, 'marina');
  await page.clock.install();
  await page.goto('/br/ao vivo');
  const header = page.locator('.header');
  await header.getByText('Marina').waitFor();
  await page.getByRole('button', { name: 'Apostas', exact: true }).waitFor();
  const touch = () => header.locator('.header-datetime').click();
  await touch();
  const countQuestions = () =>
    Promise.all(['user', 'wallet', 'betslips', 'classic'].map((api) => sandbox.countRequests(`/op/${api}/`)));
  await page.clock.runFor(6 * MINUTE);
  const asked = await countQuestions();
  await page.clock.runFor(10 * MINUTE);
  expect(await countQuestions()).toEqual(asked);

  await sandbox.delete('accounts/marina/session');
  await touch();
  await header.getByText('saldo no terminal').waitFor();
  await expect.poll(() => page.locator('body').textContent()).not.toMatch(/Marina|250/);
  expect(await page.getByRole('button', { name: 'Apostas', exact: true }).isVisible()).toBe(false);
});

it('is there for the next customer when a session ended while there was no network', async () => {
  const { page, sandbox } = await visitor(undefined, MACHINE);
  await signIn(page, 'marina');
  await page.goto('/br/ao vivo');
  const header = page.locator('.header');
  await header.getByText('Marina').waitFor();
  await page.context().setOffline(true);
  await sandbox.delete('accounts/marina/session');
  await page.context().setOffline(false);
  await header.getByText('saldo no terminal').waitFor();
});

it('waits at a till for its cashier, whose tools stay during a short loss of the network', async () => {
  const { page } = await visitor('/br/ao vivo?machine=sellpoint-1', MACHINE);
  const header = page.locator('.header');
  await header.getByRole('button', { name: 'log in' }).click();
  await type(page, 'email or username', 'camila');
  await type(page, 'senha', [...'sandbox', '?123', ...'-1']);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
  await header.getByText('Camila').waitFor();
  await page.locator('button.odds:enabled').first().click();
  await header.getByRole('link', { name: 'Korvano' }).click();
  const tools = page.locator('merchant-home');
  await tools.waitFor();
  await page.context().setOffline(true);
  await header.getByRole('button', { name: 'log in' }).waitFor();
  expect(await tools.isVisible()).toBe(true);
  await page.context().setOffline(false);
  await header.getByText('Camila').waitFor();
  expect(await tools.isVisible()).toBe(true);
  await page.locator('betslip-bet-single').waitFor();

  await header.getByRole('button', { name: 'sair' }).click();
  await header.getByRole('button', { name: 'log in' }).waitFor();
  await tools.waitFor({ state: 'detached' });
});
