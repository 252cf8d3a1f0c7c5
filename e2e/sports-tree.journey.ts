/*
 * Walks the same kind of tree in the default edition, from the sports down to match rows, and
 * checks it against figures that comingMatches derives from the sandbox. Much of it is about what
 * the page may not do: ask again on the way back, lose a filter, show skipped levels or rebuild
 * itself below a dialog. To prove this, the tests hold or fail answers, count requests and mark
 * elements. Since lines() gives a momentary reading, it is polled until the expected level has
 * come, and read directly after that.
 */
import { askedLevels, comingMatches, group, lines, SPORTS } from './coming-matches';
import { setClockAhead } from './hours-ahead';
import { wait } from './kiosk';
import { breakDown, setHidden } from './page-conditions';
import { visitor } from './visitor';

const GROUPS = '/op/offer/sports-groups/';
const FOOTBALL = '/br/pre-jogos/futebol/--/1/';
const BRAZIL = '/br/pre-jogos/futebol/brasil/--/1/2101/';

it('leads from the sports to the matches of a league, and back without asking again', async () => {
  const { page, sandbox } = await visitor(SPORTS);
  // Two figures for one group: count is compared with the number in the tree, listed with the
  // match rows on the page.
  const { count, listed } = await comingMatches(sandbox);
  await expect.poll(() => lines(page)).toContain(`Futebol ${count(1)}`);
  expect(await lines(page)).not.toContainEqual(expect.stringMatching(/^Críquete/));

  await group(page, 'Futebol').click();
  await page.waitForURL(FOOTBALL);
  await expect.poll(() => lines(page)).toContain(`Brasil ${count(2101)}`);
  await group(page, 'Brasil').click();
  await page.waitForURL(BRAZIL);
  await expect.poll(() => lines(page)).toContain(`Liga do Planalto ${count(507)}`);
  await expect.poll(() => page.locator('match-row').count()).toBe(listed(2101));
  await group(page, 'Liga do Planalto').click();
  await page.waitForURL('/br/pre-jogos/futebol/brasil/liga%20do%20planalto/--/1/2101/507/');
  await expect.poll(() => page.locator('match-row').count()).toBe(listed(507));

  // From here on, questions for groups stay unanswered. Lines that show up on the way back can
  // therefore come only from what the page has kept.
  await sandbox.post('answers', { address: GROUPS, hang: true, times: 99 });
  for (const [address, line] of [
    [BRAZIL, `Liga do Planalto ${count(507)}`],
    [FOOTBALL, `Brasil ${count(2101)}`],
    [SPORTS, `Futebol ${count(1)}`],
  ] as const) {
    await page.goBack();
    await page.waitForURL(address);
    await expect.poll(() => lines(page)).toContain(line);
  }
  // Lets the held questions go before the full load below, which has to build the region from its
  // address.
  await sandbox.post('answers/release');

  await page.goto(BRAZIL);
  await expect.poll(() => lines(page)).toContain(`Liga do Planalto ${count(507)}`);
});

it('follows the numbers of the offer', async () => {
  const { page, sandbox } = await visitor(SPORTS);
  // The list has to be on show before the first patch, so that the new number reaches it as a
  // change.
  await expect.poll(() => lines(page)).toContainEqual(expect.stringMatching(/^Tênis \d+$/));
  const tennis = (text: string) =>
    expect.poll(async () => (await lines(page)).find((line) => /^Tênis \d/.test(line)) ?? '').toBe(text);
  await sandbox.patch('sports-groups/4', { count: { prematch: 77 } });
  await tennis('Tênis 77');
  await sandbox.patch('sports-groups/4', { count: { prematch: 0 } });
  await tennis('');
  await sandbox.patch('sports-groups/4', { count: { prematch: 3 } });
  await tennis('Tênis 3');
});

it('narrows every level by hours and streams, and keeps the choice on the way', async () => {
  const { page, sandbox } = await visitor(SPORTS);
  const { count, listed } = await comingMatches(sandbox, 72);
  await page.getByRole('button', { name: '72 h' }).click();
  await page.waitForURL('/br/pre-jogos?filterByMatchTime=72');
  await expect.poll(() => lines(page)).toContain(`Futebol ${count(1)}`);
  await group(page, 'Futebol').click();
  // The filter travels in the address. Waiting for it at each level shows that the choice was
  // carried along by the link.
  await page.waitForURL('/br/pre-jogos/futebol/--/1?filterByMatchTime=72');
  await expect.poll(() => lines(page)).toContain(`Brasil ${count(2101)}`);
  await group(page, 'Brasil').click();
  await page.waitForURL('/br/pre-jogos/futebol/brasil/--/1/2101?filterByMatchTime=72');
  await expect.poll(() => page.locator('match-row').count()).toBe(listed(2101));

  await page.getByRole('button', { name: 'TV' }).click();
  // Looks at the one parameter, so that neither its position nor the hours beside it matter.
  await page.waitForURL((url) => url.searchParams.get('filterByTv') === 'true');
  await expect.poll(() => page.locator('match-row').count()).toBeLessThan(listed(2101));

  const all = await comingMatches(sandbox);
  // The value decodes to "amanhã", which is no number of hours. The page then has to show the
  // figures without a filter.
  await page.goto(`${SPORTS}?filterByMatchTime=amanh%C3%A3`);
  await expect.poll(() => lines(page)).toContain(`Futebol ${all.count(1)}`);
});

it('counts the hours from now when the clock is set right while the page is open', async () => {
  const { page, sandbox } = await visitor();
  // 100 hours in milliseconds, more than the filter's 72. Hours counted from the wrong clock would
  // span 100 to 172 from now and share nothing with the right span of 0 to 72.
  const ahead = 100 * 3_600_000;
  // An init script runs before the page's own scripts, so the app starts with the wrong time.
  await page.addInitScript(setClockAhead, ahead);
  const { listed, count } = await comingMatches(sandbox, 72);
  // With no match in the span, an empty list could pass for a right answer at the end.
  expect(count(2101)).toBeGreaterThan(0);
  await page.goto('/br/pre-jogos/futebol/brasil/--/1/2101');
  await page.locator('match-row').first().waitFor();
  await page.evaluate(setClockAhead, -ahead);
  await page.getByRole('button', { name: '72 h' }).click();
  await expect.poll(() => page.locator('match-row').count(), wait).toBe(listed(2101));
});

it('skips the levels with a single entry, on the way down and back', async () => {
  const { page, sandbox } = await visitor(SPORTS);
  const badminton = group(page, 'Badminton');
  const league = /\/badminton\/.+\/.+\/--\/10\/11101\/986\/$/;
  // A click scrolls to its target by itself. Doing that beforehand makes the position read below
  // the one that the page is left with.
  await badminton.scrollIntoViewIfNeeded();
  const place = await page.evaluate(() => scrollY);
  await badminton.click();
  await page.waitForURL(league);
  await page.locator('match-row').first().waitFor();
  await page.goBack();
  await page.waitForURL(SPORTS);
  await badminton.waitFor();
  // The position can return only when the list is long enough again, hence the poll.
  await expect.poll(() => page.evaluate(() => scrollY)).toBe(place);
  await page.goForward();
  await page.waitForURL(league);
  await page.locator('breadcrumb').getByRole('button', { name: 'Voltar' }).click();
  await page.waitForURL(SPORTS);
  await badminton.waitFor();
  // The skipped pages showed nothing of their own, so the region's matches were never asked for.
  const { requests } = await sandbox.get<{ requests: { address: string }[] }>(
    'requests?address=/op/offer/matches/competition-view/',
  );
  // Takes what follows the parameter name, "986" for an address that ends in
  // sports_groups_ids=986. The set allows for the league being asked for twice, on the way down
  // and again on the way forward.
  expect(new Set(requests.map(({ address }) => address.split('sports_groups_ids=')[1]))).toEqual(new Set(['986']));
});

it('shows the matches of a region league by league under one market', async () => {
  const { page, sandbox } = await visitor(BRAZIL);
  const { listed } = await comingMatches(sandbox);
  const rows = page.locator('match-row');
  await expect.poll(() => rows.count()).toBe(listed(2101));
  expect(await page.locator('market-chooser').count()).toBe(1);
  expect(await page.locator('.league-head__name').first().innerText()).toMatch(/^Brasil\s*, Liga do Planalto$/);
  const toggle = page.locator('.toggle-inline').first();
  await toggle.click();
  // The first toggle belongs to the league named in the first head, so folding it takes away
  // exactly the rows of 507.
  await expect.poll(() => rows.count()).toBe(listed(2101) - listed(507));
  await toggle.click();
  await expect.poll(() => rows.count()).toBe(listed(2101));

  await page.getByRole('button', { name: 'exibir tudo' }).click();
  await page.waitForURL('/br/pre-jogos/multiple--?leagues=507,504,905,906,907');
  await expect.poll(() => rows.count()).toBe(listed(2101));
});

it('says when a level cannot load, tries again, and loads by itself when the network returns', async () => {
  const { page, sandbox } = await visitor();
  const failure = page.getByText('Não foi possível carregar os jogos.');
  // The full query with parent_id=null breaks the level of the sports alone.
  const repair = await breakDown(page, `${GROUPS}?country=BR&lang=pt&parent_id=null`);
  await page.goto(SPORTS);
  // The address is still broken here, so this press has to end in the same message again.
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await failure.waitFor();
  repair();
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await expect.poll(() => lines(page)).toContainEqual(expect.stringMatching(/^Futebol \d+$/));

  const before = await lines(page);
  const asked = await sandbox.countRequests(GROUPS);
  await sandbox.post('answers', { address: GROUPS, status: 500 });
  await setHidden(page, true);
  await setHidden(page, false);
  // The comparison below means something only after the failing question has been asked. Until
  // then the lines would be unchanged anyway.
  await expect.poll(() => sandbox.countRequests(GROUPS)).toBeGreaterThan(asked);
  expect(await lines(page)).toEqual(before);
});

it('stays as it is below a dialog', async () => {
  const { page, sandbox } = await visitor(`${FOOTBALL}?filterByMatchTime=72`);
  await expect.poll(() => lines(page)).toContainEqual(expect.stringMatching(/^Brasil \d+$/));
  const before = await lines(page);
  // A mark on the element itself. If the list were built anew, the same text would come back but
  // the mark wouldn't.
  await page.evaluate(() => document.querySelector('.sports-group')?.setAttribute('data-kept', ''));
  await page.locator('.btn-header-user').click();
  await page.getByRole('dialog').waitFor();
  expect(page.url()).toContain('modal');
  // The dialog is part of the address, so a step back closes it.
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  expect(await lines(page)).toEqual(before);
  expect(await page.locator('[data-kept]').count()).toBe(1);
  // Opening and closing the dialog may not ask for another level than football's.
  expect(new Set(await askedLevels(sandbox))).toEqual(new Set(['1']));
});
