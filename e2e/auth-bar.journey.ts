/*
 * Checks the account bar on a page that isn't part of the app: signing in and out there, following
 * a link into the app and coming back. Both journeys load the same address, whose query and
 * fragment have to survive, and compare the current address with it after the steps that might
 * change it. The second one brings an account with altered data along, so that the dialog has
 * something to ask for.
 */
import { openSignIn, signInByPassword, signOut, userButton } from './sign-in-dialog';
import { address, signIn, visitor } from './visitor';

const PAGE = '/revista/classico?edicao=12&modal=login#empate';
const BAR = { edition: 'auth-bar', size: '1280x800' } as const;

it("carries the account on a page that isn't the app's, and leaves the page its address and its links", async () => {
  const { page, sandbox } = await visitor(PAGE, BAR);
  // An added entry shows in this length even where the address ends up the same.
  const entries = () => page.evaluate(() => history.length);
  const before = await entries();
  await openSignIn(page);
  expect(address(page)).toBe(PAGE);
  await signInByPassword(page, 'marina');
  await userButton(page, 'Marina').waitFor();
  await page
    .locator('.kr-nav')
    .getByText(/^\d\d:\d\d$/)
    .waitFor();
  expect([address(page), await entries()]).toEqual([PAGE, before]);
  expect(await page.locator('html').getAttribute('lang')).toBe('pt-BR');
  expect(await sandbox.get('sockets')).toEqual([]);

  await userButton(page, 'Marina').click();
  await page.getByRole('link', { name: 'Meus documentos' }).click();
  await page.getByRole('heading', { name: 'DOCUMENTO DE IDENTIDADE' }).waitFor();
  expect(address(page)).toBe('/br/configurações/meus-documentos-celular/');
  await page.goBack();
  await signOut(page);
  expect(address(page)).toBe(PAGE);
  // Polled, unlike the check before the way into the app, because a socket may still be closing
  // now.
  await expect.poll(() => sandbox.get('sockets')).toEqual([]);

  // A dialog of the web-components bundle needs the fragment, for as long as it is open.
  await page.getByRole('button', { name: 'Cadastre-se' }).click();
  await page.getByRole('heading', { name: 'register' }).waitFor();
  await page.getByRole('button', { name: 'Fechar' }).click();
  await expect.poll(() => address(page)).toBe(PAGE);
  await page.getByRole('link', { name: 'a escalação' }).click();
  // Just the fragment differs: #empate becomes #escalacao, and the query stays.
  expect(address(page)).toBe(PAGE.replace('empate', 'escalacao'));
});

it.each([
  [
    { verified: false, verification_time_exceeded: true },
    'meus documentos',
    '/br/configurações/meus-documentos-celular/',
    'DOCUMENTO DE IDENTIDADE',
  ],
  [{ gdpr_agreements: false }, 'POLÍTICA DE PRIVACIDADE', '/br/politica-de-privacidade/', 'Por quanto tempo'],
])('leads a user with %o from the dialog above such a page by "%s" to %s', async (info, name, path, text) => {
  const { page } = await visitor(undefined, BAR);
  // The altered account has to be there before PAGE loads, as the dialog is expected without a
  // press.
  await signIn(page, 'marina', info);
  await page.goto(PAGE);
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name }).or(dialog.getByRole('link', { name })).click();
  await page.getByText(text).first().waitFor();
  expect(address(page)).toBe(path);
});
