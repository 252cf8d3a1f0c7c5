/*
 * Follows an update of the phone app from the offer to the installed package. startWithNewest
 * publishes a version in the remote configuration, and the number decides what is expected: 1.5.0
 * brings an offer that can be declined, 2.0.0 a page that can't be left. installedPackages then
 * reads from the scripted phone in the page what has arrived there. Refused and failed downloads
 * must leave that list empty or the page usable.
 */
import type { Page } from 'playwright-core';
import { comeBackUntil } from './come-back';
import { FOOTBALL, type Match, row } from './match-list';
import { visitor, type Visitor } from './visitor';

/** The phone app, installed as version 1.4.0, when the operator has published another one. */
async function startWithNewest(version: string, path = '/br/', user?: string): Promise<Visitor> {
  // No path yet: the configuration has to be published before the app starts and reads it.
  const phone = await visitor(undefined, { edition: 'android', user });
  const repositoryUrl = `${phone.origin}/op/packages/`;
  const android_app_version = { updateEnabled: true, version, repositoryUrl };
  await phone.sandbox.put('remote-config', { android_app_version });
  await phone.page.goto(path);
  return phone;
}

function installedPackages(page: Page): Promise<unknown> {
  // Pairs of name and size in bytes, in the order of installation; undefined where the page has no
  // scripted phone.
  return page.evaluate(() =>
    window.scriptedPhone?.installedPackages.map((name) => [name, window.scriptedPhone?.files.get(name)?.size]),
  );
}

it('offers a new version, downloads it and hands it to the phone', async () => {
  const { page } = await startWithNewest('1.5.0', '/br/ajuda/');
  const offer = page.locator('app-update-modal');
  await offer.getByText('Versão disponível 1.5.0').waitFor();
  await page.locator('body.has-header-bar').waitFor();
  await offer.getByRole('link', { name: 'Atualizar' }).click();
  await expect.poll(() => installedPackages(page)).toEqual([['korvanocom.apk', 3_000_000]]);
  await page.waitForURL('/br/');
  await offer.waitFor({ state: 'detached' });
});

it('takes no for an answer', async () => {
  const { page } = await startWithNewest('1.5.0');
  const offer = page.locator('app-update-modal');
  await offer.getByRole('button', { name: 'Fechar' }).click();
  await offer.waitFor({ state: 'detached' });
  // Without the answer of the configuration, a missing offer would prove nothing: it might merely
  // not have come yet. The wait starts together with the reload so as not to miss it.
  await Promise.all([page.waitForResponse('**/op/remote-config'), page.reload()]);
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  expect(await offer.count()).toBe(0);
});

it('holds nobody up: the page below follows each press, and what the user has to know takes its place', async () => {
  const { page, sandbox } = await startWithNewest('1.5.0', '/br/ao vivo/', 'marina');
  const offer = page.locator('app-update-modal');
  await offer.waitFor();
  const football = (await sandbox.get<Match[]>('matches')).find(
    ({ state, sports_groups_ids }) => state.is_live && sports_groups_ids[0] === FOOTBALL,
  )!;
  // Attached is enough, as the offer may cover the row.
  await row(page, football).waitFor({ state: 'attached' });
  await page.getByRole('button', { name: 'Tênis' }).first().click();
  // The row goes only if the press on another sport has reached the page beneath the offer.
  await row(page, football).waitFor({ state: 'detached' });

  // Ends the session on the server; the app learns of it when the user comes back to it, which is
  // repeated until the notice shows.
  await sandbox.delete('accounts/marina/session');
  const notice = page.getByText('Opa! Você foi desconectado por algum motivo.');
  await comeBackUntil(page, () => notice.isVisible());
  await offer.waitFor({ state: 'detached' });
});

it('leaves nothing but the update when a new major version is out', async () => {
  const { page, sandbox, origin } = await startWithNewest('2.0.0', '/br/ajuda/');
  const download = page.getByRole('link', { name: 'Baixar a versão mais recente' });
  await download.waitFor();
  expect(page.url()).toBe(`${origin}/br/versao-do-app/`);

  // The way back must end at the same page again.
  await page.goBack();
  await page.waitForURL('/br/versao-do-app/');

  await sandbox.post('answers', { address: '/op/packages/korvanocom-br.apk', status: 404 });
  await download.click();
  const progress = page.getByRole('dialog');
  await progress.getByText('O download falhou: 404').waitFor();
  // A failed download hands nothing to the phone; the second press then succeeds from the same
  // page.
  expect(await installedPackages(page)).toEqual([]);
  await progress.getByRole('button', { name: 'Fechar' }).click();
  await download.click();
  await progress.getByText('Salvando').waitFor();
  await expect.poll(() => installedPackages(page)).toHaveLength(1);

  // The phone asks before it installs, and the user says no.
  await progress.getByRole('button', { name: 'Fechar' }).click();
  await download.waitFor();
});

it('installs nothing from a stranger', async () => {
  // The package lies on a host other than the operator's, and the dialog must refuse it.
  const { page } = await visitor('/in-app-browser?url=https://packages.example/korvanocom-br.apk', {
    edition: 'android',
  });
  await page.getByRole('dialog').getByText('O endereço do pacote não é conhecido.').waitFor();
});
