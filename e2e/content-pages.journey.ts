/*
 * Opens pages written by editors and checks that their scripts live exactly as long as the page,
 * that a closed country leads home, and that a failed load leaves the page empty. The sandbox
 * supplies the content and its failures.
 */
import { signIn, visitor } from './visitor';

/**
 * Only direct children of the body count, where the page's scripts are added and have to be
 * removed again.
 */
const scripts = 'body > script[src*="/op/content/"]';

it("runs an editors' page with its scripts until the visitor leaves it, whatever dialog opens above", async () => {
  const { page } = await visitor('/br/calendario-do-advento/');
  const firstDay = page.getByRole('button', { name: '1', exact: true });
  await firstDay.click();
  const surprise = page.locator('#advent-doors [aria-pressed=true]');
  await surprise.waitFor();

  const url = '/br/calendario-do-advento(modal:login)';
  // The message is sent as JSON text, the form in which the app is asked to open the login above
  // the page.
  await page.evaluate((message) => postMessage(message), JSON.stringify({ action: 'NavigateToUrl', data: { url } }));
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Fechar' }).last().click();
  await dialog.waitFor({ state: 'detached' });
  // The opened door is state of the running script. Had the page been built anew behind the
  // dialog, it would be closed again.
  expect(await surprise.count()).toBe(1);
  expect(await page.locator(scripts).count()).toBe(1);

  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await page.waitForURL('/br/ao vivo/');
  await firstDay.waitFor({ state: 'detached' });
  expect(await page.locator(scripts).count()).toBe(0);
});

it("leads home from an editors' page that is closed to the visitor's country", async () => {
  const { page } = await visitor();
  // The country is set at sign-in, so the page has to be opened afterwards to be judged by it.
  await signIn(page, 'marina', { country_ip: 'GB' });
  await page.goto('/br/calendario-do-advento/');
  await page.waitForURL('/br/');
});

it("leaves an editors' page empty when its content is missing", async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('answers', { address: '/op/content/pages/novidades.json', status: 502 });
  await page.goto('/br/novidades/');
  await page.locator('cms-route-container > preloader:empty:last-child').waitFor({ state: 'attached' });
});
