import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { AppConfig } from '../src/environments';
import { type Match, row } from './match-list';
import { visitor, Visitor } from './visitor';

/** A machine with two screens. The second one opens by itself. */
async function machine(path: string, user?: string): Promise<Visitor & { readonly display: Page }> {
  const visit = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user });
  const opened = visit.page.context().waitForEvent('page');
  await visit.page.goto(path);
  return { ...visit, display: await opened };
}

it('shows offers on the second screen, and the match whose page is open on the first one', async () => {
  const { page, display, sandbox } = await machine('/br/ao vivo?screens=2');
  const offer = display.getByRole('heading', { name: 'Rodada do Planalto' });
  await offer.waitFor();
  expect(await display.locator('betslip, mobile-top, mobile-bottom').count()).toBe(0);

  const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  await sandbox.patch(`matches/${match.match_id}`, { integrations: { livescorepro_id: 'lsp-1' } });
  await row(page, match).locator('a').first().click();
  await display.locator('visualizations').getByText('lsp-1').waitFor();
  await page.locator('match-details-terminal match-markets-view button').first().waitFor();
  expect(await page.locator('visualizations').count()).toBe(0);
  // A second screen that comes later has to be told, too.
  await display.reload();
  await display.locator('visualizations').getByText('lsp-1').waitFor();
  await page.goBack();
  await offer.waitFor();
});

it('shows a match of the first generation there, too', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'terminal', size: '1080x1920' });
  await page.context().addInitScript(() => {
    let appConfig: AppConfig;
    Object.defineProperty(window, 'appConfig', {
      get: () => appConfig,
      set: ({ config, environment }: AppConfig) =>
        (appConfig = { config, environment: { ...environment, api2Enabled: false } }),
    });
  });
  const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  await sandbox.patch(`matches/${match.match_id}`, { integrations: { livescorepro_id: 'lsp-1' } });
  const opened = page.context().waitForEvent('page');
  await page.goto(`/br/match-quick/${match.match_id}?screens=2`);
  const display = await opened;
  await display.locator('visualizations').getByText('lsp-1').waitFor();
  await page.goto('/br/ao vivo');
  await display.locator('display-offers').waitFor();
});

it("shows a cashier's customer the betslip with its sums, until it is empty", async () => {
  const { page, display } = await machine('/br/ao vivo?machine=sellpoint-1&screens=2', 'camila');
  await display.locator('display-offers').waitFor();
  await page.locator('button.odds:enabled').first().click();
  const coupon = display.locator('display-coupon');
  await expect.poll(() => coupon.locator('li').count()).toBe(1);
  await page.getByRole('button', { name: '20.00 BRL' }).click();
  await coupon.getByText('20.00 BRL').waitFor();
  await page.getByRole('button', { name: /^remover / }).click();
  await display.locator('display-offers').waitFor();
});

it('plays a game on both screens, whose halves hear of each other', async () => {
  const { page, display, sandbox } = await machine('/br/esportes-virtuais/kart/--/310005?screens=2', 'marina');
  const lower = page.frameLocator('#master-iframe');
  const upper = display.frameLocator('top-display iframe');
  await lower.getByRole('button', { name: 'Avisar a outra tela' }).click();
  await upper.getByText('Da tela de baixo').waitFor();
  await upper.getByRole('button', { name: 'Avisar a outra tela' }).click();
  await lower.getByText('Da tela de cima').waitFor();

  // The half on the second screen goes with its user, too.
  const greeting = upper.getByText('Olá, Marina!');
  await greeting.waitFor();
  await sandbox.delete('accounts/marina/session');
  await page.evaluate(() => dispatchEvent(new Event('onAppResume')));
  await expect.poll(() => greeting.count(), { timeout: 20_000 }).toBe(0);

  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await display.locator('display-offers').waitFor();
});
