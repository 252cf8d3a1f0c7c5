/*
 * Follows links and buttons through the app and checks where they lead: inside the app, to another
 * site, to a part of a page, or into a new tab. The pages /kit/ and those written into the sandbox
 * supply the links. Whether the app was loaded anew is told by the number of requests for
 * /app-config.js, which must stay at 1 as long as it moves between pages by itself.
 */
import { address, visitor } from './visitor';

it('follows a link inside the app without loading it again, and opens other sites beside it', async () => {
  const { page, sandbox } = await visitor('/kit/');
  await page.getByText('Página do aplicativo').click();
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  expect(address(page)).toBe('/br/ajuda/');
  expect(await sandbox.countRequests('/app-config.js')).toBe(1);

  await page.goBack();
  // Waiting for the popup has to start before the click, or the event could be missed.
  const [site] = await Promise.all([page.waitForEvent('popup'), page.getByText('Outro site').click()]);
  // Only the address matters, so nothing of the other site needs to load.
  await site.waitForURL(/^http:\/\/regulador\./, { waitUntil: 'commit' });
  expect(address(page)).toBe('/kit/');
});

it('goes where the elements of the web-components bundle ask for', async () => {
  const { page } = await visitor('/kit/?a=1');
  const dialog = page.getByRole('dialog');

  await page.getByRole('button', { name: 'Abrir o cadastro' }).click();
  await dialog.getByText('register').waitFor();
  expect(address(page)).toBe('/kit/#modal-register');
  await dialog.getByRole('button', { name: 'Fechar' }).click();
  await expect.poll(() => address(page)).toBe('/kit/');

  await page.getByRole('button', { name: 'Abrir o login' }).click();
  await dialog.getByText('Login').waitFor();
  await page.goBack();

  await page.getByRole('button', { name: 'Ir para a ajuda' }).click();
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
});

it('on an editors\' page, leads to the part of another page, and nowhere from a link to "#"', async () => {
  const { page, sandbox } = await visitor();
  // The link's own script changes its text, which shows that the click arrived although the
  // address stays as it is.
  const link = '<p><a href="#" onclick="this.textContent = \'Aberto\'">Abrir</a></p>';
  // Above the heading it pushes the part out of sight, and below it leaves enough page to scroll
  // the part to the top.
  const longText = '<p>…</p>'.repeat(100);
  await sandbox.put('content/pages/novidades', {
    content: `${link}<a href="/br/calendario-do-advento/#regras">Regras</a>`,
    scripts: [],
  });
  await sandbox.put('content/pages/calendario-do-advento', {
    content: `${longText}<h2 id="regras">Regras do calendário</h2>${longText}`,
    scripts: [],
  });
  await page.goto('/br/novidades/');
  await page.getByText('Abrir').click();
  await page.getByText('Aberto').waitFor();
  expect(address(page)).toBe('/br/novidades/');

  // Held until the address has changed, so the part doesn't exist yet when it is asked for. The
  // page has to scroll to it once the content comes.
  await sandbox.post('answers', { address: '/op/content/pages/calendario-do-advento.json', hang: true });
  await page.getByRole('link', { name: 'Regras' }).click();
  await page.waitForURL('/br/calendario-do-advento/#regras');
  await sandbox.post('answers/release');
  const part = page.getByRole('heading', { name: 'Regras do calendário' });
  const top = () => part.evaluate((element) => element.getBoundingClientRect().top);
  await expect.poll(top).toBeLessThan(100);
  // Not below the header.
  expect(await top()).toBeGreaterThan(50);
  expect(await sandbox.countRequests('/app-config.js')).toBe(1);
});

it('opens a page whose address holds a "%" that encodes nothing, also after a sign-in', async () => {
  const { page } = await visitor('/br/ajuda/?desconto=50%#10%');
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  // A "%" without two hex digits behind it can't be decoded; the app writes it as "%25".
  expect(new URL(page.url()).search).toBe('?desconto=50%25');

  await page.goto('/br/minhas-apostas/?desconto=50%');
  await page.getByLabel('email or username').fill('marina');
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  await page.keyboard.press('Enter');
  await page.waitForURL('/br/minhas-apostas?desconto=50%25');
});

it('opens logo and balance in a new tab for whoever asks for one', async () => {
  const { page } = await visitor('/br/ajuda/', { user: 'marina', size: '1280x800' });
  for (const [name, end] of [
    ['Korvano', '/br/'],
    ['+', '/br/pagamentos/depósito/'],
  ] as const) {
    const link = page.getByRole('banner').getByRole('link', { name });
    const [tab] = await Promise.all([page.context().waitForEvent('page'), link.click({ modifiers: ['Control'] })]);
    // The browser encodes the "ó" of "depósito", hence the decoding before the comparison.
    await tab.waitForURL((url) => decodeURI(url.pathname) === end);
    expect(address(page)).toBe('/br/ajuda/');
  }
});
