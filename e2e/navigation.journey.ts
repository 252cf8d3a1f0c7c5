/*
 * Walks through the app's addresses: which page a path opens, what the address reads afterwards,
 * and what a reload, back and forward make of it. A journey starts at `visitor`, waits for
 * something the page draws, and then compares `address(page)`. Dialogs are part of the address
 * too, as `(modal:…)`, so the history can open and close them. Steps inside a running page go
 * through `sendAddress`, which posts a message to the app instead of loading the page anew.
 */
import { address, visitor } from './visitor';

const login = { name: 'Login' };

it.each([
  ['/br/ao vivo/?a=1#b', 'Futebol', '/br/ao vivo?a=1#b'],
  ['/br/estatísticas', 'Estatísticas', '/br/estatísticas/'],
  ['/br/PROMOCOES', 'Rodada do Planalto', '/br/PROMOCOES/'],
  ['/br/suporte?a=1', 'Ajuda', '/br/ajuda?a=1'],
  ['/en/live', 'Futebol', '/br/ao vivo/'],
])('%s opens "%s", and again after a reload', async (path, title, end) => {
  const { page } = await visitor(path);
  const heading = page.getByRole('heading', { name: title, exact: true });
  await heading.waitFor();
  // The address must be final once the heading shows, for nothing polls here. A bare path gains a
  // slash at its end, while one with a query loses it: `/br/ao vivo/?a=1#b` ends as `/br/ao
  // vivo?a=1#b`.
  expect(address(page)).toBe(end);

  await page.reload();
  await heading.waitFor();
  expect(address(page)).toBe(end);
});

it('leads an address that no page has to the home page', async () => {
  const { page } = await visitor('/br/nada/disso');
  await expect.poll(() => address(page)).toBe('/br/');
});

it('opens a dialog over the page, keeps it through a reload, and closes it with the back button', async () => {
  const { page } = await visitor('/br/');
  const dialog = page.getByRole('dialog');
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).waitFor();
  await page.evaluate(sendAddress, '/br/ajuda?a=1');
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  await page.evaluate(sendAddress, '/br/ajuda(modal:login)?a=1#f');
  await dialog.getByRole('heading', login).waitFor();
  // The help page must still stand below the dialog, not be replaced by it.
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();

  await page.reload();
  await dialog.getByRole('heading', login).waitFor();
  expect(address(page)).toBe('/br/ajuda(modal:login)?a=1#f');

  await page.goBack();
  await dialog.waitFor({ state: 'detached' });
  expect(address(page)).toBe('/br/ajuda?a=1');

  await page.goForward();
  await dialog.getByRole('button', { name: 'Fechar' }).last().click();
  await dialog.waitFor({ state: 'detached' });
  expect(address(page)).toBe('/br/ajuda?a=1');

  // A closed dialog doesn't come back, nor does it cost a press of its own.
  await page.goBack();
  // The history was home, help, help with the dialog. Had closing added a fourth entry, this press
  // would lead back to the dialog instead of home.
  await expect.poll(() => address(page)).toBe('/br/');
});

it.each(['/br/minhas-apostas/', '/br/configurações/perfil/', '/br/ajuda(modal:betslip-settings)/'])(
  'asks a visitor to sign in before %s opens',
  async (path) => {
    const { page } = await visitor(path);
    await page.getByRole('dialog').getByRole('heading', login).waitFor();
    // `get` has already decoded the parameter once, so the value within is encoded by itself:
    // `/br/configurações/perfil/` is expected as `/br/configura%C3%A7%C3%B5es/perfil/`.
    expect(new URL(page.url()).searchParams.get('redirect')).toBe(encodeURI(path));
  },
);

it('opens the account for a signed-in user', async () => {
  const { page } = await visitor('/br/configurações/', { user: 'marina' });
  await page.waitForURL('/br/configurações/perfil/');
  await page.locator('settings profile').waitFor({ state: 'attached' });
});

it("adds the editors' pages, and does without them when their list is broken", async () => {
  const { page, sandbox } = await visitor('/br/novidades/');
  await page.locator('cms-route-container').waitFor();
  expect(address(page)).toBe('/br/novidades/');

  await sandbox.post('answers', { address: '/op/content/br/json/mobile-cms-routes.json', body: '[{' });
  await page.reload();
  await expect.poll(() => address(page)).toBe('/br/');
});

it('follows a window message of its own origin and of no other', async () => {
  const { page, origin } = await visitor('/br/');
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).waitFor();
  await page.evaluate(
    (stranger) => {
      const frame = document.createElement('iframe');
      frame.src = stranger;
      document.body.append(frame);
    },
    `${origin.replace('localhost', 'classic.localhost')}/app-config.js`,
  );
  // Until the stranger's address has loaded, the frame is an empty document that shares the page's
  // origin, and a message from it would prove nothing.
  await expect.poll(() => page.frames().at(-1)?.url()).toMatch('classic');

  // The stranger's message goes first. If the app followed it, `/br/jogos` would lie in the
  // history between home and help, and the step back would end there.
  await page.frames().at(-1)?.evaluate(sendAddress, '/br/jogos');
  await page.evaluate(sendAddress, '/br/ajuda');
  await page.waitForURL('/br/ajuda/');
  await page.goBack();
  expect(address(page)).toBe('/br/');
});

/** Runs in a page or in a frame of it: asks the app to open an address. */
function sendAddress(url: string): void {
  // In a page that isn't framed, `window.parent` is the window itself, so the same function serves
  // both senders. The target `*` lets the message arrive whatever the origin, which leaves the
  // choice to the app.
  window.parent.postMessage(JSON.stringify({ action: 'NavigateToUrl', data: { url } }), '*');
}
