/*
 * Checks where the app ends up when it is moved by messages, links, redirects, the back button or
 * functions that it offers to the page around it. The tests compare the address with what is on
 * the screen, since a dialog is part of both: it stands in the address as an outlet named modal.
 */
import { address, visitor } from './visitor';

/** An element of the web-components bundle asks for these dialogs, one right after the other. */
function askForDialogs(names: readonly string[]): void {
  // The events go out in one turn of the event loop, so the second request arrives before a
  // navigation begun by the first can finish. The function is sent to the page as text and may use
  // only its argument.
  for (const payload of names) {
    document.dispatchEvent(new CustomEvent('zvkRouterMessage', { detail: { kind: 'navigateToModal', payload } }));
  }
}

it('closes an open dialog before the next one, and of two at once opens the second', async () => {
  const { page } = await visitor('/br/ajuda?a=1');
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  await page.evaluate(askForDialogs, ['reset-password']);
  // The names in the messages are not those in the address: reset-password becomes
  // restart-password, and login becomes login-mobile. The query has to survive both.
  await page.waitForURL('/br/ajuda(modal:restart-password)?a=1');
  await page.evaluate(askForDialogs, ['reset-password', 'login']);
  await page.waitForURL('/br/ajuda(modal:login-mobile)?a=1');
  await page.locator('.sb-modal.is-visible').waitFor();
  expect(await page.getByRole('dialog').count()).toBe(1);

  // One step back leads to the page without a dialog, so the earlier dialog must not have left an
  // entry of its own in the history.
  await page.goBack();
  await page.waitForURL('/br/ajuda?a=1');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

it('opens the payments without a sign-in', async () => {
  const { page } = await visitor('/br/pagamentos/');
  await page.getByText('Entre na sua conta para depositar.').waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0);
});

it('shows what the user has to know one dialog at a time', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // Both reasons for a dialog are in place before the page opens, so that the two compete.
  await sandbox.put('accounts/marina', {
    info: { can_verify_age_by_payment: true },
    balance: { confirm_limits: [{ pk: 1, type: 'deposit', period: 'W', value: 100 }] },
  });
  await page.goto('/br/ajuda');
  // Gives "login" for an address with (modal:login), and an empty text for one without a dialog.
  const dialogOf = (url: string): string => /modal:([\w-]+)/.exec(url)?.[1] ?? '';
  // The empty text counts as seen from the start, so the first wait lasts until a dialog is in the
  // address, and the second until a different one is.
  const seen = [''];
  for (const _ of ['first', 'second']) {
    await page.waitForURL(({ href }) => !seen.includes(dialogOf(href)));
    seen.push(dialogOf(page.url()));
    await page.locator('.sb-modal.is-visible').waitFor();
    expect(await page.getByRole('dialog').count()).toBe(1);
    await page
      .getByRole('dialog')
      .getByRole('button', { name: /Fechar|Finalizar/ })
      .first()
      .click();
  }
  await page.waitForURL(({ href }) => !dialogOf(href));
  // Sorted, because either dialog may come first. The empty text from the start sorts before both.
  expect(seen.sort()).toEqual(['', 'age-verification', 'confirm-limits-modal']);
});

it('leads a page that the operator has moved to its new address', async () => {
  const { page } = await visitor('/br/duvidas?a=1', { edition: 'headless' });
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  // The query is carried over to the new address, which adds a fragment of its own.
  expect(address(page)).toBe('/br/ajuda?a=1#apostas');
  await page.goto('/br/nada');
  // An address without a page leads home.
  await expect.poll(() => address(page)).toBe('/br/');
});

it('stays on the page when a link in its content is broken', async () => {
  const { page } = await visitor('/br/ajuda');
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  await page.evaluate(() => {
    document.querySelector('main')?.insertAdjacentHTML('afterbegin', '<a href="/br/nada">Regras antigas</a>');
  });
  // Listening starts before the click, since the message may be written while the click is still
  // under way.
  const refused = page.waitForEvent('console', (message) => message.text().startsWith('not found route'));
  await page.getByText('Regras antigas').click();
  await refused;
  expect(address(page)).toBe('/br/ajuda/');
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
});

it('starts a page at its top, and leaves it in place below a dialog', async () => {
  const { page } = await visitor('/br/ajuda');
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  // Makes the page tall enough to be scrolled by 600 pixels, whatever its content.
  await page.addStyleTag({ content: 'app-root { display: block; min-height: 3000px }' });
  const scrolled = () => page.evaluate(() => Math.round(window.scrollY));
  await page.evaluate(() => window.scrollTo(0, 600));
  await page.evaluate(askForDialogs, ['login']);
  await page.locator('.sb-modal.is-visible').waitFor();
  await page.getByRole('button', { name: 'Fechar' }).first().click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // The position has to be the same after the dialog has come and gone, both of which change the
  // address.
  await expect.poll(scrolled).toBe(600);

  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  // The page may have either form of address, with an encoded space or with a hyphen.
  await page.waitForURL(/ao%20vivo|ao-vivo/);
  await expect.poll(scrolled).toBe(0);
});

it('lets the page that hosts the app move it, within the app only', async () => {
  const { page, origin } = await visitor();
  // A script of this kind runs before those of the page, so the host's function is there when the
  // app starts. It applies to later loads only, hence the second visit to the home page.
  await page.addInitScript(() => {
    const fragments: (string | null)[] = [];
    Object.assign(window, { fragments, fragmentExternal: (fragment: string | null) => fragments.push(fragment) });
  });
  await page.goto('/br/');
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).first().waitFor();
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/ajuda#faq'));
  await page.waitForURL('/br/ajuda/#faq');
  // Only the latest fragment counts, as the app may have reported others while it started.
  await expect.poll(() => page.evaluate(() => Reflect.get(window, 'fragments').at(-1))).toBe('faq');
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateModalOutlet')('login'));
  await page.waitForURL('/br/ajuda(modal:login)/');
  // A full address is given first and a path right after it, without a wait between them. The app
  // has to be running still to follow the path, and the dialog has to be gone.
  await page.evaluate((other) => Reflect.get(window, 'ngRouterNavigateByUrl')(other), `${origin}/br/contato`);
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/ajuda'));
  await page.waitForURL('/br/ajuda/');
});
