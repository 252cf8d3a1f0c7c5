/*
 * Follows a user's messages through the counter in the header, the paged list, the single message
 * and the dialog over another page. The tests sign in as `marina`, with the sandbox's own messages
 * or with a list built by `message`, and then read, delete or navigate. Several hold back or fail
 * an answer between two steps, so the order of planning, clicking and releasing is what they test.
 */
import type { Page } from 'playwright-core';
import { address, visitor } from './visitor';

const counter = (page: Page) => page.locator('.btn-header-user .default-counter');
/**
 * By default a message is unread and does not pop up. `fields` is spread last, so a test can
 * override any of these values, the id included.
 */
const message = (id: number, fields: object = {}) => ({
  id,
  is_unread: true,
  should_be_popped: false,
  title: `Mensagem ${id}`,
  heading: `Mensagem ${id}`,
  text: `<p>Texto <b>${id}</b></p>`,
  created_date: '2026-01-01 10:00',
  ...fields,
});

it('counts what is unread, shows every message and lets the user delete one', async () => {
  const { page, sandbox } = await visitor('/br/configurações/inbox', { user: 'marina' });
  await expect.poll(() => counter(page).textContent()).toBe('2');
  await page.getByText('1 de 2').waitFor();
  await page.getByRole('button', { name: 'próximo' }).click();
  await page.getByText('2 de 2').waitFor();
  // The second page holds 2 messages and a full one 10, so there are 12 at first. After one
  // deletion 11 remain, and the first page is filled up to 10 again.
  await expect.poll(() => page.locator('inbox article').count()).toBe(2);
  await page.getByRole('button', { name: 'anterior' }).click();
  await page.getByText('1 de 2').waitFor();

  await page.getByRole('link', { name: 'veja mais' }).first().click();
  await page.getByRole('heading', { name: 'Seu depósito foi creditado', level: 1 }).waitFor();
  // Opening the message marks it as read, which takes the counter from 2 to 1 before anything is
  // deleted.
  await expect.poll(() => counter(page).textContent()).toBe('1');
  await page.getByRole('button', { name: 'apagar' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'sim' }).click();
  await page.waitForURL('/br/configurações/caixa de entrada/');
  await expect.poll(() => page.locator('inbox article').count()).toBe(10);
  expect(await sandbox.countRequests('/op/user/inbox/me/', 'DELETE')).toBe(1);
});

it('opens the oldest message that is meant to pop up after the sign-in, and runs nothing in it', async () => {
  const { page, sandbox } = await visitor();
  // Both the failing image and the script would set `isHurt` on the window if the text went into
  // the page as it is. The bold words must survive.
  const text = '<p>Leia com <b>calma</b></p><img src="x" onerror="window.isHurt = true"><script>isHurt = true</script>';
  // Of the two messages meant to pop up, 12 and 7, the lower id is the older. Message 9 is not
  // flagged, and the list is not in order of age, so neither position nor id alone decides.
  await sandbox.put('accounts/marina', {
    messages: [message(12, { should_be_popped: true }), message(9), message(7, { should_be_popped: true, text })],
  });
  await page.goto('/br/ajuda/(modal:login-mobile)');
  await page.getByLabel('email or username').fill('marina');
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  await page.keyboard.press('Enter');
  const dialog = page.getByRole('dialog', { name: 'Caixa de entrada' });
  await dialog.getByText('Mensagem 7').waitFor();
  await dialog.getByText('Leia com calma').waitFor();
  expect(await page.evaluate(() => 'isHurt' in window)).toBe(false);

  await dialog.getByRole('button', { name: 'apagar' }).click();
  await dialog.getByRole('button', { name: 'Sim' }).click();
  await dialog.waitFor({ state: 'detached' });
  await page.waitForURL('/br/ajuda/');
  // Messages 12 and 9 are left, both still unread.
  await expect.poll(() => counter(page).textContent()).toBe('2');
});

it('leads from a message in a dialog to the list, and there too once the message is deleted', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/(modal:inbox;messageId=512)', { user: 'marina' });
  const dialog = page.getByRole('dialog', { name: 'Caixa de entrada' });
  await dialog.getByRole('button', { name: 'voltar para a lista' }).click();
  await page.waitForURL('/br/configurações/caixa de entrada/');
  await dialog.waitFor({ state: 'detached' });

  await page.goto('/br/ajuda/(modal:inbox;messageId=511)');
  await dialog.getByRole('button', { name: 'apagar' }).click();
  await dialog.getByRole('button', { name: 'Sim' }).click();
  await page.waitForURL('/br/configurações/caixa de entrada/');
  await dialog.waitFor({ state: 'detached' });
  await page.getByText('1 de 2').waitFor();
  expect(await sandbox.countRequests('/op/user/inbox/me/', 'DELETE')).toBe(1);
  // The step back lands on the list reached in the first half. Had the dialog of message 511
  // stayed in the history, its address would come up instead.
  await page.goBack();
  expect(address(page)).toBe('/br/configurações/caixa de entrada/');
});

it('begins each page of the list at its top, and leads back to no deleted message', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // The ids run from 40 down to 21. With ten to a page, the second page begins at index 10, which
  // is message 40 - 10 = 30.
  await sandbox.put('accounts/marina', { messages: Array.from({ length: 20 }, (_, index) => message(40 - index)) });
  await page.goto('/br/ajuda/');
  await page.locator('.btn-header-user').click();
  await page.getByRole('link', { name: 'caixa de entrada' }).click();
  await page.getByRole('button', { name: 'próximo' }).click();
  await page.getByRole('heading', { name: 'Mensagem 30' }).waitFor();
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBe(0);

  await page.getByRole('link', { name: 'veja mais' }).first().click();
  await page.getByRole('button', { name: 'apagar' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'sim' }).click();
  await page.waitForURL('/br/configurações/caixa de entrada/');
  // One step back from the list must reach the help page, so the deleted message may not have an
  // entry of its own left in between.
  await page.goBack();
  await page.waitForURL('/br/ajuda/');
});

it.each([
  ['dialog', '/br/ajuda/(modal:inbox;messageId=512)'],
  ['page', '/br/configurações/caixa de entrada/512'],
])('lets the user delete on its %s what another device has deleted already', async (_, path) => {
  const { page, sandbox } = await visitor(path, { user: 'marina' });
  await page.getByRole('button', { name: 'apagar' }).click();
  // The list is replaced while the confirmation is open. The page still offers message 512, but
  // the deletion then meets an inbox that holds only message 9.
  await sandbox.put('accounts/marina', { messages: [message(9)] });
  await page.getByRole('dialog').getByRole('button', { name: 'sim' }).click();
  await page.waitForURL('/br/configurações/caixa de entrada/');
  await page.locator('inbox article').getByText('Mensagem 9').first().waitFor();
});

it('never shows one message under the address of another', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/(modal:inbox;messageId=512)', { user: 'marina' });
  const dialog = page.getByRole('dialog', { name: 'Caixa de entrada' });
  await dialog.getByRole('button', { name: 'apagar' }).click();
  await dialog.getByText('Tem certeza').waitFor();
  await sandbox.post('answers', { address: '/op/user/inbox/me/511/', status: 500 });
  // The app's own router changes the message while the dialog and its open question live on. A
  // `goto` could load the page anew and clear the very state that must not carry over.
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/ajuda/(modal:inbox;messageId=511)'));
  await dialog.getByRole('button', { name: 'Tentar novamente' }).click();
  await dialog.getByRole('button', { name: 'voltar para a lista' }).waitFor();
  // `count` does not wait, so the button of the loaded message is awaited first. The question
  // asked about 512 must not stand over 511.
  expect(await dialog.getByText('Tem certeza').count()).toBe(0);
});

it.each([
  ['dialog', '/br/ajuda/(modal:inbox;messageId=512)', '/br/ajuda/(modal:inbox;messageId=511)'],
  ['page', '/br/configurações/caixa de entrada/512', '/br/configurações/caixa de entrada/511'],
])('keeps a message open on its %s when the deletion of the one before ends', async (_, first, second) => {
  const { page, sandbox } = await visitor(first, { user: 'marina' });
  const remove = page.getByRole('button', { name: 'apagar' });
  await remove.click();
  // The deletion of 512 hangs until `answers/release`, which leaves time to open 511 in between.
  await sandbox.post('answers', { address: '/op/user/inbox/me/512/', method: 'DELETE', hang: true });
  await page.getByRole('dialog').getByRole('button', { name: 'sim' }).click();
  await expect.poll(() => sandbox.countRequests('/op/user/inbox/me/', 'DELETE')).toBe(1);
  // The wait is set up before the navigation, since a quick answer could otherwise arrive
  // unnoticed.
  const opened = page.waitForResponse(/\/inbox\/me\/511\//);
  await page.evaluate((path) => Reflect.get(window, 'ngRouterNavigateByUrl')(path), second);
  await opened;
  await remove.waitFor();
  // The list is requested again once the deletion has ended, so its answer marks the moment when
  // the app could wrongly leave 511. This wait, too, must exist before the release.
  const listed = page.waitForResponse(/\/inbox\/me\/\?/);
  await sandbox.post('answers/release');
  await listed;
  // The click shows that 511 can still be used. It only opens the question, so no second deletion
  // is sent.
  await remove.click();
  expect(address(page)).toContain('511');
});

it('leaves nothing of the former user in the header', async () => {
  const { page } = await visitor('/br/ajuda/', { user: 'marina' });
  await expect.poll(() => counter(page).textContent()).toBe('2');
  await page.goto('/br/ajuda/(modal:logout)');
  await page.waitForURL('/br/');
  await counter(page).waitFor({ state: 'detached' });
});
