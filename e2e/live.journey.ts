/*
 * Checks the list of live matches: its filters, the market chosen for a sport, and the addresses
 * that lead to it. Most journeys first empty the sandbox of live matches and add their own, so the
 * numbers of rows are exact. They then change or close matches there and wait for the open page to
 * follow. The first group runs once for each edition in OFFERS, which brings the selectors that
 * differ.
 */
import type { Match } from './match-list';
import { FOOTBALL, row } from './match-list';
import { OFFERS } from './offers';
import { visitor } from './visitor';

const TENNIS = 4;
const LIVE = '/br/ao vivo/';

describe.each(OFFERS)('the live matches (edition $edition)', (offer) => {
  it('narrows the live matches by sport, region and what can be watched, and keeps the choice in the address', async () => {
    const { page, sandbox } = await visitor(undefined, offer);
    // Without this, matches of the sandbox's own would be counted below.
    await sandbox.post('world', { live: 0 });
    const [shown, other] = [
      await sandbox.post<Match>('matches', { disciplineId: FOOTBALL }),
      await sandbox.post<Match>('matches', { disciplineId: FOOTBALL }),
    ];
    await sandbox.post('matches', { disciplineId: TENNIS });
    await sandbox.patch(`matches/${shown.match_id}`, { streams: { enabled: true, stream_provider: 'twitch' } });
    await sandbox.patch(`matches/${other.match_id}`, { streams: { enabled: false } });
    await page.goto(LIVE);
    const rows = page.locator(offer.row);
    // Two of football and one of tennis. The sport leaves 2, and "Twitch" leaves 1, as only the
    // first has such a stream.
    await expect.poll(() => rows.count()).toBe(3);

    await page.locator('disciplines-tabs').getByRole('button', { name: 'Futebol' }).click();
    await expect.poll(() => rows.count()).toBe(2);
    const regions = page.locator('.sb-bet-nav__item');
    const name = await regions.nth(1).innerText();
    await regions.nth(1).click();
    await page.getByRole('button', { name, pressed: true }).waitFor();
    await page.getByRole('button', { name: 'Twitch' }).click();
    await expect.poll(() => rows.count()).toBe(1);

    // Holds all three choices, so going back and loading anew must both lead to the same single
    // row.
    const address = page.url();
    await row(page, shown).getByRole('link').first().click();
    await page.locator(offer.matchPage).waitFor();
    await page.goBack();
    await page.waitForURL(address);
    await expect.poll(() => rows.count()).toBe(1);
    await page.reload();
    await expect.poll(() => rows.count()).toBe(1);

    // Closes the only match that fits, which empties the list while the filters stay.
    await sandbox.patch(`matches/${shown.match_id}`, { status: 'closed' });
    await page.getByText('Não há eventos disponíveis').waitFor();
    await page.getByText('altere as configurações de filtro acima').waitFor();
    await page.getByRole('button', { name: 'A - Z' }).click();
    await page.getByRole('button', { name: /^(tudo|todos)$/i }).click();
    // A second press takes the choice back. What remains is the other football match and the one
    // of tennis: 2.
    await page.getByRole('button', { name: 'Twitch' }).click();
    await expect.poll(() => rows.count()).toBe(2);
  });

  it('keeps the market of a sport when the one above it ends', async () => {
    const { page, sandbox } = await visitor(undefined, offer);
    await sandbox.post('world', { live: 0 });
    const football = await sandbox.post<Match>('matches', { disciplineId: FOOTBALL });
    await sandbox.post('matches', { disciplineId: TENNIS });
    await page.goto(LIVE);
    // Looked up anew at each use: the last of two bars at first, and the only one when football
    // has ended.
    const tennis = page.locator('.market-bar').last().getByRole('button');
    await tennis.click();
    const other = page.getByRole('dialog').getByRole('button', { pressed: false }).last();
    const name = await other.innerText();
    await other.click();
    await expect.poll(() => tennis.innerText()).toContain(name);

    await sandbox.patch(`matches/${football.match_id}`, { status: 'closed' });
    await expect.poll(() => page.locator(offer.row).count()).toBe(1);
    expect(await tennis.innerText()).toContain(name);
  });

  it('lists chosen matches alone', async () => {
    const { page, sandbox } = await visitor(undefined, offer);
    const live = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live).slice(0, 2);
    // The comma at the end leaves an empty entry, which must not add a row or widen the list.
    await page.goto(`${LIVE}multiple--?matches=${live.map(({ match_id }) => offer.idOf(match_id)).join(',')},`);
    await expect.poll(() => page.locator(offer.row).count()).toBe(2);
    await row(page, live[1]!).waitFor();
  });
});

it.each([
  ['/br/live/', '/br/ao vivo'],
  ['/br/ao vivo/conferência', '/br/ao vivo'],
  ['/br/ao vivo/única/123', '/br/ao vivo'],
  ['/br/ao vivo/single/futebol/--/1', '/br/ao vivo?disciplineId=1'],
  ['/br/ao vivo/1/futebol', '/br/ao vivo?disciplineId=1'],
])('leads from %s to %s', async (from, to) => {
  const { page } = await visitor(from);
  await page.locator('match-row').first().waitFor();
  // The path comes encoded and may end in a slash. "/br/ao%20vivo/" with "?disciplineId=1" is
  // compared as "/br/ao vivo?disciplineId=1".
  const { pathname, search } = new URL(page.url());
  expect(decodeURI(pathname).replace(/\/$/, '') + search).toBe(to);
});
