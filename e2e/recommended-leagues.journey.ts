/*
 * Checks the recommended leagues on the page of coming matches: which ones are offered at each
 * level, where they lead, and when they may appear while the page loads. Expected counts are
 * worked out from the sandbox's matches instead of being written down. For the loading journeys
 * the sandbox holds the recommendations back until it is told to release them, which gives time to
 * look at the page in between.
 */
import type { Page } from 'playwright-core';
import { askedLevels, comingMatches, group, SPORTS } from './coming-matches';
import { changeWaits } from './page-conditions';
import { visitor } from './visitor';

async function recommended(page: Page): Promise<string[]> {
  // The name and the count may stand on separate lines, so white space is folded to compare them
  // as one text. The list is empty as long as no leagues are shown.
  const texts = await page.locator('recommended-leagues .sports-group').allInnerTexts();
  return texts.map((text) => text.replace(/\s+/g, ' '));
}

it('leads from the recommended leagues to their matches, with the filters of the page', async () => {
  const { page, sandbox } = await visitor(`${SPORTS}?filterByMatchTime=999`);
  const { count } = await comingMatches(sandbox);
  await expect.poll(() => recommended(page)).toContain(`Liga dos Condados ${count(919)}`);
  await expect.poll(() => recommended(page)).toContain(`Circuito das Capitais ${count(941)}`);
  const showAll = page.locator('recommended-leagues').getByRole('button', { name: 'exibir tudo' });
  await showAll.click();
  await page.waitForURL('/br/pre-jogos/recommendations?filterByMatchTime=999');
  await page.goBack();

  await group(page, 'Futebol').click();
  await expect.poll(() => recommended(page)).toContain(`Liga dos Condados ${count(919)}`);
  // League 941 was recommended before a sport was chosen; under football it must have gone while
  // 919 stays.
  expect(await recommended(page)).not.toContain(`Circuito das Capitais ${count(941)}`);
  await showAll.click();
  // Other leagues may come before 919 in the list, but the filter has to be kept.
  await page.waitForURL(/\/multiple--\?filterByMatchTime=999&leagues=[\d,]*919/);
  await page.locator('match-row').first().waitFor();
  await page.goBack();

  await page.locator('recommended-leagues').getByText('Liga dos Condados').click();
  await page.waitForURL(/\/futebol\/.+\/liga%20dos%20condados\/--\/1\/\d+\/919\/$/);
});

it('offers several leagues together only where they have a page, which the machines of shops lack', async () => {
  const { page } = await visitor(SPORTS, { edition: 'terminal', size: '1080x1920' });
  const showAll = page.getByRole('button', { name: 'exibir tudo' });
  for (const name of ['Futebol', 'Brasil']) {
    // More than one league has to be there first, or the missing button would prove nothing.
    await expect.poll(async () => (await recommended(page)).length).toBeGreaterThan(1);
    expect(await showAll.count()).toBe(0);
    await group(page, name).click();
  }
  await page.locator('match-row').first().waitFor();
  await group(page, 'Liga do Planalto').waitFor();
  expect(await showAll.count()).toBe(0);
});

it('shows the recommended leagues as soon as they can be loaded, below the list that stands by then', async () => {
  const { page, sandbox } = await visitor();
  // The answers are used up in this order: the first request fails, and those after it hang until
  // the release. The list must appear without them.
  await sandbox.post('answers', { address: '/op/offer/recommendations/', status: 500 });
  await sandbox.post('answers', { address: '/op/offer/recommendations/', hang: true, times: 99 });
  await page.goto(SPORTS);
  await group(page, 'Futebol').waitFor();
  expect(await recommended(page)).toEqual([]);
  // The place is measured while the leagues are still missing. Had they been put above the list,
  // it would stand lower afterwards.
  const place = await group(page, 'Futebol').boundingBox();
  await sandbox.post('answers/release');
  await page.getByText('recomendado').waitFor();
  expect(await group(page, 'Futebol').boundingBox()).toEqual(place);
});

it.each([SPORTS, `${SPORTS}futebol/--/1/`])('shows the list of %s when it knows what stands above it', async (path) => {
  const { page, sandbox } = await visitor();
  // So long the list waits at most.
  await changeWaits(page, 1000);
  await sandbox.post('answers', { address: '/op/offer/recommendations/', hang: true });
  await page.goto(path);
  // Once the levels have been asked for, only the recommendations hold the list back.
  await expect.poll(() => askedLevels(sandbox)).not.toEqual([]);
  await sandbox.post('answers/release');
  const heading = page.getByRole('heading', { name: 'popular' });
  await heading.waitFor();
  // This is read once, without a poll: the leagues must be there as soon as the heading is, or
  // they would push the list down.
  expect((await recommended(page)).length).toBeGreaterThan(0);
});
