/*
 * Measures in a window of 1280x800 how much room the main area and the frames of games get. Where
 * the full width matters, the expected value comes from the body's `clientWidth` and not from
 * 1280, because a scroll bar may take some of it.
 */
import type { Page } from 'playwright-core';
import { visitor } from './visitor';

const widthOf = (page: Page) => page.getByRole('main').evaluate((main) => main.getBoundingClientRect().width);

it('gives lists the room beside the betslip, and pages to read their own measure', async () => {
  const { page } = await visitor('/br/', { size: '1280x800' });
  const sports = page.locator('.disciplines-tabs').first();
  await page.locator('match-row').first().waitFor();
  const { clientWidth } = await page.evaluate(() => ({ clientWidth: document.body.clientWidth }));
  // A body 1280 wide leaves 1280 - 368 = 912 for the list.
  expect(await widthOf(page)).toBe(clientWidth - 368);

  await page.evaluate(() => window.scrollTo(0, 400));
  await page.locator('.header.is-moved').waitFor();
  const top = await sports.evaluate((column) => column.getBoundingClientRect().top);
  // After 400 pixels of scrolling the column still stands 60 below the window's top: it sticks
  // instead of moving away.
  expect(top).toBe(60);

  await page.goto('/br/ajuda/');
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  expect(await widthOf(page)).toBe(720);
});

it('gives an outside game all of the window, and keeps a list of games beside the open one', async () => {
  const { page } = await visitor('/br/apostas-no-jogador/', { size: '1280x800', user: 'marina' });
  const frame = page.locator('main iframe');
  await frame.waitFor();
  const { clientWidth } = await page.evaluate(() => ({ clientWidth: document.body.clientWidth }));
  expect(await frame.boundingBox()).toMatchObject({ x: 0, width: clientWidth });
  // The window is 800 high, so less than 10 pixels may stay free below the game.
  expect(await frame.evaluate((game) => game.getBoundingClientRect().bottom)).toBeGreaterThan(790);

  await page.goto('/br/esportes-virtuais/');
  await frame.waitFor();
  expect((await frame.boundingBox())!.y).toBeLessThan(200);
  await page.goto('/br/ajuda/');
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  expect(await widthOf(page)).toBe(720);
});
