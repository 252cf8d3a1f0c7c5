import type { Page } from 'playwright-core';
import type { Controls } from './controls';
import { type Match, row, waitUntilFollowed } from './match-list';
import { OFFERS } from './offers';
import { address, visitor } from './visitor';

const LIVE = '/br/ao vivo/';

const score = (page: Page) => page.locator('.scorebox__score').innerText();

describe.each(OFFERS)('a match of the edition $edition', ({ edition, idOf, matchPage, matchRecord }) => {
  async function visitMatch(): Promise<{ page: Page; sandbox: Controls; match: Match; other: Match }> {
    const { page, sandbox } = await visitor(undefined, { edition });
    await sandbox.post('world', { live: 2, markets: 3 });
    const matches = await sandbox.get<Match[]>('matches');
    const [match, other] = matches.filter(({ state }) => state.is_live) as [Match, Match];
    // Without any picture the score stands in the page itself.
    for (const { match_id: id } of [match, other]) {
      await sandbox.patch(`matches/${id}`, {
        streams: { enabled: false, countries: [], stream_provider: null },
        integrations: { livescorepro_id: null },
      });
    }
    await page.goto(LIVE);
    await row(page, match).getByRole('link').first().click();
    await page.locator(matchPage).getByText(match.home[0]!).first().waitFor();
    return { page, sandbox, match, other };
  }

  it('opens from a list, follows the score, and shows the same after a reload and when it has ended', async () => {
    const { page, sandbox, match } = await visitMatch();
    await waitUntilFollowed(sandbox, { ...match, match_id: idOf(match.match_id) });
    await sandbox.patch(`matches/${match.match_id}`, { score: { home: 4, away: 2 } });
    await expect.poll(() => score(page)).toBe('4 - 2');
    await sandbox.patch(`matches/${match.match_id}`, { status: 'closed' });
    await page.reload();
    await page.locator('.scorebox').getByText(match.home[0]!).first().waitFor();
    if (edition === undefined) {
      expect(await score(page)).toBe('4 - 2');
    }
  });

  it.each([
    ['that nobody knows', 'bc:1', undefined],
    ['of last week', undefined, 7],
  ])('leads home from a match %s', async (_, unknownId, daysAgo) => {
    const { page, sandbox, match } = await visitMatch();
    if (daysAgo) {
      await sandbox.patch(`matches/${match.match_id}`, { date: new Date(Date.now() - daysAgo * 86_400_000) });
    }
    await page.goto(page.url().replace(idOf(match.match_id), idOf(unknownId ?? match.match_id)));
    await expect.poll(() => address(page)).toBe('/br/');
  });

  it('offers another try when it can not load, and the next match opens as if nothing had been', async () => {
    const { page, sandbox, match, other } = await visitMatch();
    await page.goto(LIVE);
    await sandbox.post('answers', { address: matchRecord + idOf(match.match_id), status: 500, times: 2 });
    await row(page, match).getByRole('link').first().click();
    const retry = page.getByRole('button', { name: 'Tentar novamente' });
    await retry.click();
    await retry.waitFor();
    await retry.click();
    await page.locator('.scorebox').getByText(match.home[0]!).first().waitFor();

    await page.goBack();
    await row(page, other).getByRole('link').first().click();
    await page.locator('.scorebox').getByText(other.home[0]!).first().waitFor();
  });

  it('opens from its id alone, and the back button leads past that address', async () => {
    const { page, match } = await visitMatch();
    await page.goto(LIVE);
    await page.goto(`/br/match-quick/${match.match_id}`);
    await page.locator('.scorebox').waitFor();
    expect(address(page)).toContain(`/br/ao vivo/única/futebol/`);
    await page.goBack();
    await row(page, match).waitFor();
  });
});

it('leads from an old address with four ids to the match', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic' });
  const coming = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_pre)!;
  await page.goto(`/br/pre-jogos/1/2/3/${coming.match_id.split(':')[1]}`);
  await page.locator('.scorebox').getByText(coming.home[0]!).first().waitFor();
  expect(address(page)).toMatch(/^\/br\/pre-jogos\/.*\/--\//);
});

it('shows the site with the statistics of all sports', async () => {
  const { page } = await visitor('/br/estatísticas');
  await page.getByRole('heading', { name: 'Estatísticas' }).waitFor();
  await page.frameLocator('iframe[title="Estatísticas"]').getByText('Vila Ipê').waitFor();
});
