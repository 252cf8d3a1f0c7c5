/*
 * Runs the Android edition of the app in a page and plays the phone around it through
 * window.scriptedPhone. The tests send it events and links, then look at the address, at the
 * layers on the screen and at what the phone recorded: whether the app was closed and whether a
 * browser stands open above it. Where timing matters, a test waits for the splash loader or a
 * heading first, so that the app is running before the phone speaks to it.
 */
import type { Page } from 'playwright-core';
import { visitor } from './visitor';

/** Something that the phone tells the app: "pause", "resume" or "backbutton". */
const fire = (page: Page, event: string): Promise<void> =>
  page.evaluate((event) => window.scriptedPhone!.fire(event), event);

it('opens the page of a web link, and leads back and out of the app with the back button', async () => {
  const { page } = await visitor('/br/', { edition: 'android' });
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await page.locator('.header').getByRole('button', { name: 'Menu', exact: true }).click();
  // The link arrives while the menu is open. Its page has to come up all the same, so the next
  // line presses a question of the help page.
  await page.evaluate(() => window.scriptedPhone!.openLink('https://korvano.example/br/ajuda/?bonus_id=7&utm=mail'));
  await page.getByRole('button', { name: 'Quanto tempo demora um saque?' }).click();
  // The pattern wants url= directly after bonus_id=7, so utm=mail may not stand between the two.
  expect(new URL(page.url()).search).toMatch(/^\?bonus_id=7&url=/);

  await fire(page, 'backbutton');
  await page.waitForURL('/br/');
  const isAppClosed = (): Promise<boolean> => page.evaluate(() => window.scriptedPhone!.isAppClosed);
  // This press had a page to go back from, so it must not close the app.
  expect(await isAppClosed()).toBe(false);

  // Reaches home by a link this time, with older pages still in the history. The back button must
  // close the app here instead of stepping back through them.
  await page.goForward();
  await page.getByRole('link', { name: 'Korvano' }).click();
  await page.waitForURL('/br/');
  await fire(page, 'backbutton');
  await expect.poll(isAppClosed).toBe(true);
});

it('brings the matches up to date when the app is resumed', async () => {
  const { page, sandbox } = await visitor('/br/ao vivo/', { edition: 'android' });
  const countRequests = (): Promise<number> => sandbox.countRequests('/op/offer/');
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  // Requests of the first load that came in late would raise the count and pass for the refresh
  // after "resume".
  await page.waitForLoadState('networkidle');
  const count = await countRequests();
  await fire(page, 'pause');
  await fire(page, 'resume');
  await expect.poll(countRequests).toBeGreaterThan(count);
});

it('opens an outside page above the app, which closes it and leads on', async () => {
  const { page } = await visitor('/br/ajuda/', { edition: 'android' });
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  await page.evaluate(() => Reflect.get(window, 'da3ExternalRedirector')('https://identidade.example/'));
  const outsidePage = page.getByText('https://identidade.example/');
  await outsidePage.waitFor();

  // The outer browser loads an address of the app with a dialog named in its fragment. The outside
  // page must go, the dialog must open, and the app must move from /br/ajuda/ to /br/.
  await page.evaluate(() =>
    window.scriptedPhone!.browser!.load('https://korvano.example/#modal-register-authologic-status'),
  );
  await outsidePage.waitFor({ state: 'detached' });
  await page.getByRole('dialog').getByText('register-authologic-status').waitFor();
  expect(new URL(page.url()).pathname).toBe('/br/');
});

it("opens a web link to no page of the app in the phone's browser, and a broken address at home", async () => {
  const { page } = await visitor('/br/ajuda/', { edition: 'android' });
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  const link = 'https://korvano.example/loja/';
  await page.evaluate((link) => window.scriptedPhone!.openLink(link), link);
  const outsidePage = page.getByText(link);
  // The press makes the outside page go away, and the app beneath must still be at the address it
  // had before the link.
  await outsidePage.click();
  await outsidePage.waitFor({ state: 'detached' });
  await page.waitForURL('/br/ajuda/');

  // The message is a JSON string, not an object. No page answers to /nada, so the app goes home,
  // and the undefined browser below shows that it did not open the address outside.
  await page.evaluate((message) => postMessage(message), '{"action":"NavigateToUrl","data":{"url":"/nada"}}');
  await page.waitForURL('/br/');
  expect(await page.evaluate(() => window.scriptedPhone!.browser)).toBeUndefined();
});

it('closes search, market chooser and menu by the back button, and does nothing else', async () => {
  const { page } = await visitor('/br/', { edition: 'android' });
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  const header = page.locator('.header');
  for (const [open, layer] of [
    [header.getByRole('button', { name: 'Buscar' }), page.getByRole('dialog', { name: 'Busca' })],
    [page.getByText('Resultado final').first(), page.getByRole('dialog', { name: 'Escolher o tipo de aposta' })],
    [header.getByRole('button', { name: 'Menu', exact: true }), page.locator('mobile-left-menu .side-menu')],
  ] as const) {
    // A layer must be gone before the next round, as it could cover what that round presses. The
    // address is checked too, since a back button that also moved through the history would leave
    // /br/.
    await open.click();
    await layer.waitFor();
    await fire(page, 'backbutton');
    await layer.waitFor({ state: 'hidden' });
    await page.waitForURL('/br/');
  }
  expect(await page.evaluate(() => window.scriptedPhone!.isAppClosed)).toBe(false);
});

it('starts where the web view refuses storage', async () => {
  // No address is given yet: the init script has to be in place before the first page loads.
  const { page } = await visitor(undefined, { edition: 'android' });
  await page.addInitScript(() => {
    // Reading window.localStorage throws by itself, before any method of it is called, so a try
    // around getItem alone would not help the app.
    const get = (): never => {
      throw new DOMException('The operation is insecure.', 'SecurityError');
    };
    Object.defineProperties(window, { localStorage: { get }, sessionStorage: { get } });
  });
  await page.goto('/br/');
  await page.locator('match-row').first().waitFor();
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
});
