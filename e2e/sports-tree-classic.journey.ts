/*
 * Walks the tree of sports, regions and leagues in the classic edition and compares its numbers
 * with those that comingMatches works out from the sandbox. The tests read the tree as plain lines
 * of text and poll them, since levels, filters and live changes arrive some time after a click.
 * Others break an address or patch a count while the page is open, to see whether the tree
 * recovers and keeps up.
 */
import type { Page } from 'playwright-core';
import { comingMatches, group, SPORTS } from './coming-matches';
import { FIRST_GENERATION } from './offers';
import { breakDown } from './page-conditions';
import { visitor } from './visitor';

const CLASSIC = { edition: 'classic' };
const GROUPS = '/op/classic/_api/v1/offer/sports-groups/';
const BRAZIL = '/br/pre-jogos/futebol/brasil/--/5/2101/';

/** The lines of the level below what the operator recommends: "Futebol 163". */
async function lines(page: Page): Promise<string[]> {
  // Doesn't wait for the groups: before they come the result is an empty list, so callers poll. A
  // text such as "Futebol", a line break and "163" becomes "Futebol 163", and empty groups are
  // dropped.
  const texts = await page.locator('sports-group').allInnerTexts();
  return texts.map((text) => text.trim().replace(/\s+/g, ' ')).filter(Boolean);
}

it('leads from the sports to the leagues of a region, under what the operator recommends', async () => {
  const { page, sandbox } = await visitor(SPORTS, CLASSIC);
  const { count } = await comingMatches(sandbox);
  await expect.poll(() => lines(page)).toContain(`Futebol ${count(1)}`);
  const recommended = page.locator('recommended-sports-slider');
  await expect.poll(() => recommended.innerText()).toContain('Circuito das Capitais');

  await group(page, 'Futebol').click();
  await page.waitForURL('/br/pre-jogos/futebol/--/5/');
  await expect.poll(() => lines(page)).toContain(`Brasil ${count(2101)}`);
  await expect.poll(() => recommended.innerText()).toContain('Liga do Planalto');
  // Read once the new recommendation is there. Any earlier, the old one could still be on show.
  expect(await recommended.innerText()).not.toContain('Circuito das Capitais');
  await group(page, 'Brasil').click();
  await page.waitForURL(BRAZIL);
  await expect.poll(() => lines(page)).toContain(`Liga do Planalto ${count(507)}`);
  // innerText waits for the element, so the slider has to be there still, with nothing in it.
  expect(await recommended.innerText()).toBe('');
  await page.getByRole('button', { name: 'Exibir tudo' }).click();
  await page.waitForURL('/br/pre-jogos/multiple--?leagues=507,504,905,906,907');
});

it('skips the levels with a single entry, on the way down and back', async () => {
  const { page } = await visitor(SPORTS, CLASSIC);
  const badminton = group(page, 'Badminton');
  // One click on the sport has to end at an address with three ids, those of sport, region and
  // league.
  const league = /\/badminton\/.+\/.+\/--\/14\/11101\/986\/#navFromSingleSportsGroup$/;
  await badminton.click();
  await page.waitForURL(league);
  // One step back has to reach the sports, so the skipped levels may not leave entries of their
  // own in the history.
  await page.goBack();
  await page.waitForURL(SPORTS);
  await badminton.waitFor();
  await page.goForward();
  await page.waitForURL(league);
  await page.locator('breadcrumb').getByRole('button', { name: 'Voltar' }).click();
  await page.waitForURL(SPORTS);
  await badminton.waitFor();
});

it('follows the numbers of the offer, also after a search', async () => {
  const { page, sandbox } = await visitor(BRAZIL, CLASSIC);
  const setCount = (prematch: number) => sandbox.patch('sports-groups/507', { count: { prematch } });
  const league = page.locator('sports-group', { hasText: 'Liga do Planalto' });
  await league.waitFor();
  const isFollowed = async () => JSON.stringify(await sandbox.get('sockets')).includes('sportsGroups_2101');
  // The number is changed after the page has subscribed to the region, or the change could go out
  // with nobody listening.
  await expect.poll(isFollowed).toBe(true);
  await setCount(77);
  await expect.poll(() => league.innerText()).toContain('77');
  // The first number may have come with the page itself. A later one is news, for a moment.
  let news = 100;
  // Sends a new number at each look, 101, then 102 and so on. The blinking is short, and after a
  // single change a look could come too late.
  const isBlinking = async () => {
    await setCount(++news);
    return (await league.locator('.is-blinking').count()) > 0;
  };
  await expect.poll(isBlinking, { interval: 200 }).toBe(true);
  await league.locator('.is-blinking').waitFor({ state: 'detached' });

  await page.getByRole('button', { name: 'Busca' }).click();
  await page.getByRole('button', { name: 'Fechar' }).click();
  // The search asks for the level of the sports. The region below it has to go on following its
  // own numbers, which the 88 then shows.
  await expect.poll(async () => (await sandbox.countRequests(`${GROUPS}?parent_id=1`)) > 0).toBe(true);
  await setCount(88);
  await expect.poll(() => league.innerText()).toContain('88');

  await page.getByRole('button', { name: '1 hora' }).click();
  await expect.poll(isFollowed).toBe(false);
  await page.getByRole('button', { name: 'todos' }).click();
  await expect.poll(isFollowed).toBe(true);
});

it('counts only the matches of the next hours, and keeps the choice on the way', async () => {
  const { page, sandbox } = await visitor(SPORTS, CLASSIC);
  // The button says 3 D, which is the 72 hours counted here.
  const { count } = await comingMatches(sandbox, 72);
  await page.getByRole('button', { name: '3 D' }).click();
  await expect.poll(() => lines(page)).toContain(`Futebol ${count(1)}`);
  await group(page, 'Futebol').click();
  await expect.poll(() => lines(page)).toContain(`Brasil ${count(2101)}`);
});

it('says when a level or its filter cannot load, and loads by itself when the network returns', async () => {
  // Starts without an address, so that the break is in place before the sports are first asked
  // for.
  const { page } = await visitor(undefined, CLASSIC);
  const failure = page.getByText('Não foi possível carregar os jogos.');
  const reconnect = async () => {
    await page.context().setOffline(true);
    await page.context().setOffline(false);
  };
  const repair = await breakDown(page, `${GROUPS}?parent_id=1`);
  await page.goto(SPORTS);
  await failure.waitFor();
  // The repair comes before the reconnection, because the page asks again by itself as soon as it
  // is online.
  repair();
  await reconnect();
  await expect.poll(() => lines(page)).toContainEqual(expect.stringMatching(/^Futebol \d+$/));

  // The choice of hours needs the matches as well as the groups, so breaking the matches alone is
  // enough to make it fail.
  const repairMatches = await breakDown(page, '/op/classic/_api/v1/offer/matches/');
  await page.getByRole('button', { name: '3 D' }).click();
  await failure.waitFor();
  repairMatches();
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect.poll(() => lines(page)).toContainEqual(expect.stringMatching(/^Futebol \d+$/));
});

it('lists the matches of a region below its leagues, those of one league, and those of several', async () => {
  const { page, sandbox } = await visitor(BRAZIL, CLASSIC);
  const { count } = await comingMatches(sandbox);
  const rows = page.locator(FIRST_GENERATION.row);
  await expect.poll(() => rows.count()).toBe(count(2101));
  await group(page, 'Taça Litoral').click();
  await page.waitForURL(/\/--\/5\/2101\/504\/$/);
  await expect.poll(() => rows.count()).toBe(count(504));
  await page.goto('/br/pre-jogos/multiple--?leagues=504,905');
  // A plain sum is right as long as no match belongs to both leagues.
  await expect.poll(() => rows.count()).toBe(count(504) + count(905));
});
