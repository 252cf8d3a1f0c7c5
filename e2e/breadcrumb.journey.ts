/*
 * Follows the path of levels above a list of matches, and the button that leads one level up.
 * `shows` compares the whole path in its order, and the addresses prove that names and numbers
 * lose a level together. The other tests look at how the path behaves on the page: it must not
 * push the list down when it appears, and it gives way once the page is scrolled.
 */
import type { Page } from 'playwright-core';
import { visitor } from './visitor';

/**
 * The names come before `--`, their numbers after it: 1 is Futebol, 2101 Brasil, 507 the league.
 * One level up drops the last of both.
 */
const LEAGUE = '/br/pre-jogos/futebol/brasil/liga-do-planalto/--/1/2101/507/';

const path = (page: Page) => page.getByRole('navigation', { name: 'Você está aqui' });
const back = (page: Page) => page.getByRole('button', { name: 'Voltar' });
const shows = (page: Page, ...names: string[]) =>
  expect.poll(() => path(page).getByRole('listitem').allTextContents()).toEqual(names);

it('leads from a league to each level above it, by name or step by step', async () => {
  const { page } = await visitor(LEAGUE);
  await shows(page, 'Apostas Esportivas', 'Futebol', 'Brasil', 'Liga do Planalto');
  // It is longer than the bar, which begins with a whole entry.
  const starts = await path(page).evaluate((bar) => {
    // Measured from the bar's left edge: a negative start is scrolled out of view, and a 0 means
    // that an entry begins exactly at the edge.
    const left = bar.getBoundingClientRect().left;
    return Array.from(bar.querySelectorAll('button'), (entry) => Math.round(entry.getBoundingClientRect().left - left));
  });
  expect(starts[0]).toBeLessThan(0);
  expect(starts).toContain(0);
  await back(page).click();
  await page.waitForURL('/br/pre-jogos/futebol/brasil/--/1/2101/');
  await shows(page, 'Apostas Esportivas', 'Futebol', 'Brasil');
  // By name it skips nothing here but the button's own step; the number 2101 goes with `brasil`.
  await path(page).getByRole('button', { name: 'Futebol' }).click();
  await page.waitForURL('/br/pre-jogos/futebol/--/1/');
  await back(page).click();
  await page.waitForURL('/br/pre-jogos/');
  await shows(page, 'Apostas Esportivas');
  await back(page).click();
  await page.waitForURL('/br/');
  await path(page).waitFor({ state: 'detached' });
});

it('knows the sports groups of the first-generation offer, and waits for no others', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic' });
  // This answer never comes during the test, so the path has to find its names without it.
  await sandbox.post('answers', { address: '/op/classic/_api/v1/results-center/', hang: true, times: 9 });
  await page.goto('/br/pre-jogos/futebol/brasil/--/5/2101/');
  await shows(page, 'Apostas Esportivas', 'Futebol', 'Brasil');
  await back(page).click();
  await page.waitForURL('/br/pre-jogos/futebol/--/5/');
});

it('comes with the first page that has one, whose list never jumps', async () => {
  const { page } = await visitor('/br/');
  await page.locator('match-row').first().waitFor();
  // Notes the top of `main` in each frame, but only when it differs from the last one. The handle
  // keeps the living array, so a single value at the end means that nothing has moved.
  const tops = await page.evaluateHandle(() => {
    const seen: number[] = [];
    const look = () => {
      const top = document.querySelector('main')!.getBoundingClientRect().top;
      if (seen.at(-1) !== top) {
        seen.push(top);
      }
      requestAnimationFrame(look);
    };
    look();
    return seen;
  });
  await page.getByRole('link', { name: 'Esportes', exact: true }).click();
  await shows(page, 'Apostas Esportivas');
  expect(await tops.jsonValue()).toHaveLength(1);
});

it('leaves its place to the names of the odds once the page has scrolled', async () => {
  const { page } = await visitor(LEAGUE);
  const heading = page.locator('.market-bar').first();
  await heading.waitFor();
  await back(page).waitFor();
  await page.mouse.wheel(0, 300);
  await back(page).waitFor({ state: 'hidden' });
  // A blank one has some 200 bytes.
  expect((await heading.screenshot()).length).toBeGreaterThan(1000);
});
