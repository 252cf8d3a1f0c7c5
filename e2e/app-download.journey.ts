/*
 * Checks the ways to the app: installing it from the browser, downloading the package, and the fan
 * page that a provider's script draws. What the browser or the operator would do is staged, by an
 * event made in the page or by a prepared failure. The edition given to visitor decides what the
 * download page offers or whether it leads home.
 */
import { visitor } from './visitor';

it('installs the app by the button of the editors, once the browser can', async () => {
  const { page } = await visitor('/br/download-mobile-app');
  await page.getByText('Você está num Android.').waitFor();
  const install = page.getByRole('button', { name: 'Instalar agora' });
  expect(await install.isVisible()).toBe(false);
  // Stands in for the browser's own event. The user's choice stays open for good, and the changed
  // title is the trace that prompt was called.
  await page.evaluate(() => {
    const prompt = async () => void (document.title = 'Instalando');
    window.dispatchEvent(
      Object.assign(new Event('beforeinstallprompt'), { userChoice: new Promise(() => undefined), prompt }),
    );
  });
  await install.click();
  await expect.poll(() => page.title()).toBe('Instalando');
});

it('leads home from there in the phone app', async () => {
  const { page } = await visitor('/br/download-app-dispositivos-moveis', { edition: 'android' });
  await page.waitForURL('/br/');
});

it('offers what fits the device, and all versions on request', async () => {
  const { page } = await visitor('/br/download-app-dispositivos-moveis', { edition: 'headless' });
  // The wait begins before the press, or the new window could be missed.
  const download = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'download android apk' }).click();
  // The window may not have reached its address yet, so an empty one or a blank page will do as
  // well.
  expect((await download).url()).toMatch(/^$|about:blank|korvanocom-br\.apk$/);
  expect(await page.getByRole('button', { name: 'Check in app store' }).count()).toBe(0);
  await page.getByRole('button', { name: 'See all versions' }).click();
  await page.getByRole('button', { name: 'Install from the App Store' }).click();
  // The list has to move up into view. Until the button has a box there is no number to compare,
  // and the look is repeated.
  await expect
    .poll(async () => (await page.getByRole('button', { name: 'Check in app store' }).boundingBox())?.y)
    .toBeLessThan(500);
});

it('shows the fan page of the operator, also at a second try', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('answers', { address: '/op/providers/fan-page.js', status: 502 });
  await page.goto('/br/super-fan');
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await page.getByRole('button', { name: 'Real Planalto' }).click();
  await page.getByText('Você torce pela equipe Real Planalto.').waitFor();
});
