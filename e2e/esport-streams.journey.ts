import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import type { Match } from './match-list';
import { visitor } from './visitor';

const ESPORT = '/br/e-sport/';
type Esport = Match & {
  readonly away: readonly string[];
  readonly integrations?: { readonly abios_enabled?: boolean };
};

const slides = (page: Page): Locator => page.locator('esport-stream-v2 article');

async function findStreams(sandbox: Controls): Promise<Esport[]> {
  const matches = await sandbox.get<Esport[]>('matches');
  return matches.filter(({ state, integrations }) => state.is_live && integrations?.abios_enabled);
}

it('shows each live match of e-sport that has a stream, with odds to bet on and a way to its page', async () => {
  const { page, sandbox } = await visitor(ESPORT);
  const streams = await findStreams(sandbox);
  const first = slides(page).first();
  await first.frameLocator('iframe').getByText('Transmissão').waitFor();
  await expect.poll(() => slides(page).count()).toBe(streams.length);
  const odds = first.locator('.odds:not(.no-draw)').first();
  await odds.click();
  await expect.poll(() => odds.getAttribute('aria-pressed')).toBe('true');
  await first.locator('match-row a').first().click();
  await page.waitForURL(/\?fromEsport=true$/);
});

it('points to more streams only where some are out of sight', async () => {
  const { page, sandbox } = await visitor(ESPORT);
  expect(await findStreams(sandbox)).toHaveLength(2);
  const marks = () =>
    slides(page)
      .locator('.picture')
      .evaluateAll((pictures) => pictures.map((picture) => getComputedStyle(picture, '::after').content !== 'none'));
  await expect.poll(marks).toEqual([true, false]);
  await page.setViewportSize({ width: 1280, height: 800 });
  await expect.poll(marks).toEqual([false, false]);
});

it('keeps the streams in their places when a match ends', async () => {
  const { page, sandbox } = await visitor(ESPORT);
  const [over, ...others] = await findStreams(sandbox);
  await expect.poll(() => slides(page).count()).toBe(others.length + 1);
  const ended = slides(page).filter({ hasText: over?.home?.[0] }).filter({ hasText: over?.away?.[0] });
  await ended.locator('match-row').waitFor();
  await sandbox.patch(`matches/${over?.match_id}`, { status: 'closed' });
  await ended.locator('match-row').waitFor({ state: 'detached' });
  expect(await ended.locator('p').innerText()).toBe(`${over?.home?.[0]} - ${over?.away?.[0]}`);
  expect(await slides(page).count()).toBe(others.length + 1);
});

it('leaves the odds when the streams cannot play, and has no place for streams when there are none', async () => {
  const { page, sandbox } = await visitor();
  await page.route('**/op/providers/esports/**', (route) => route.abort());
  await page.goto(ESPORT);
  await slides(page).first().getByText('Não foi possível carregar a transmissão.').waitFor();
  await slides(page).first().locator('.odds').first().waitFor();

  for (const { match_id: id } of await findStreams(sandbox)) {
    await sandbox.patch(`matches/${id}`, { status: 'closed' });
  }
  const asked = await sandbox.countRequests('/op/offer/matches/?is_live=true');
  await page.reload();
  await expect.poll(() => sandbox.countRequests('/op/offer/matches/?is_live=true')).toBeGreaterThan(asked);
  await page.locator('esport-soon-v2').waitFor();
  expect(await slides(page).count()).toBe(0);
});
