/*
 * Lists the texts of a page that are open to translation and compares them with what may be
 * translated: nothing on the start page or in the account's bar, but the questions of the help
 * page. The helper looks once and doesn't wait, so the tests first wait for a text or a row.
 */
import type { Page } from 'playwright-core';
import { openSignIn, signInByPassword } from './sign-in-dialog';
import { visitor } from './visitor';

/** The texts in whose place a translator puts its own. The app doesn't know those, and goes on writing to the old ones. */
const openToTranslators = (page: Page, except = 'script'): Promise<string[]> =>
  page.evaluate((selector) => {
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const open: string[] = [];
    while (texts.nextNode()) {
      const { parentElement, data } = texts.currentNode as Text;
      // The property translate also follows the ancestors, so a "no" further up covers what is
      // below it. With closest() the parent itself counts too, which leaves out the contents of
      // scripts.
      if (parentElement?.translate && !parentElement.closest(selector) && data.trim()) {
        open.push(data.trim());
      }
    }
    return open;
  }, except);

it('keeps odds and sums from translators, and lets them have the answers of the help page', async () => {
  const { page } = await visitor('/br/', { user: 'marina' });
  await page.locator('match-row').first().waitFor();
  expect(await openToTranslators(page)).toEqual([]);

  await page.goto('/br/ajuda/');
  await page.getByText('Quanto tempo demora um saque?').waitFor();
  const texts = await openToTranslators(page);
  expect(texts).toContain('Quanto tempo demora um saque?');
  expect(texts.join()).not.toContain('Marina');
});

it("keeps the account's bar from the translator of the page around it", async () => {
  const { page } = await visitor('/revista/classico', { edition: 'auth-bar', size: '1280x800' });
  const ofThePage = 'main, nav > a, script';
  await openSignIn(page);
  expect(await openToTranslators(page, ofThePage)).toEqual([]);
  await signInByPassword(page, 'marina');
  // Once the clock shows a time such as 09:30, that text is examined too.
  await page
    .locator('logo-clock')
    .getByText(/^\d\d:\d\d$/)
    .waitFor();
  expect(await openToTranslators(page, ofThePage)).toEqual([]);
});
