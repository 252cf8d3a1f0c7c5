/*
 * Changes profile, password and PIN on the settings pages and checks what becomes of the session
 * afterwards. The tests send a form, wait for the text that answers it and close the dialog before
 * they go on. Failures are prepared in the sandbox beforehand, by an answer of a given status or
 * body, or by ending the session on the server. Success is checked by its effect where possible:
 * the data on another page, or signing in with the new secret.
 */
import { fillSilently, leaveDialogs, signInByPassword, userButton } from './sign-in-dialog';
import { address, visitor } from './visitor';

const PROFILE = '/op/user/user/profile/';
const SMS = '/op/user/user/send_sms_code/';

it('edits the profile, with one code for a new telephone number', async () => {
  const { page, sandbox } = await visitor('/br/configurações/editar-perfil', { user: 'marina' });
  const telephone = page.getByLabel('Telefone:');
  const save = () => page.getByRole('button', { name: 'enviar' }).click();
  await page.getByRole('button', { name: 'estado: São Paulo' }).click();
  await page.getByRole('button', { name: 'Minas Gerais' }).click();
  await page.getByLabel('CEP:').fill('');

  // Within one task of the page: a busy machine pauses between keys for longer than somebody who types.
  await telephone.evaluate((field: HTMLInputElement) => {
    // The field grows from one digit to eleven, with an input event after each, as if typed. Only
    // one code may be asked for in all of this.
    field.value = '';
    for (const digit of '31900000000') {
      field.value += digit;
      field.dispatchEvent(new Event('input'));
    }
  });
  await expect.poll(() => sandbox.countRequests(SMS)).toBe(1);
  await page.getByLabel('Código SMS:').fill('246810');
  await save();
  // The emptied postal code stops the first attempt. The second one sends the same SMS code again,
  // without a new one being requested.
  await page.getByText('Preencha este campo.').waitFor();
  await page.getByLabel('CEP:').fill('30000-000');
  await save();
  await page.getByRole('dialog').getByText('Os dados foram salvos com êxito.').waitFor();
  await page.getByRole('button', { name: 'Fechar' }).last().click();

  await page.getByRole('link', { name: 'informações' }).click();
  await page.getByText('+5531900000000').waitFor();
  await page.getByText('30000-000').waitFor();
  // Counted once more at the end, since the two attempts to save could have requested further
  // codes.
  expect(await sandbox.countRequests(SMS)).toBe(1);
});

it("keeps what was typed when the profile can't be saved", async () => {
  const { page, sandbox } = await visitor('/br/configurações/editar-perfil', { user: 'marina' });
  await page.getByLabel('Cidade:').fill('Santa Aurora');
  // Only the saving fails; reading the profile uses another method and works as before.
  await sandbox.post('answers', { address: PROFILE, method: 'POST', status: 500 });
  await page.getByRole('button', { name: 'enviar' }).click();
  await page.getByText('Não sabemos se os dados foram salvos.').waitFor();
  expect(await page.getByLabel('Cidade:').inputValue()).toBe('Santa Aurora');

  // The server forgets the session while the page still shows a user; the next attempt to save has
  // to find out.
  await sandbox.delete('accounts/marina/session');
  await page.getByRole('button', { name: 'enviar' }).click();
  // The pathname is percent-encoded from the ç on, so only the plain letters before it are
  // compared.
  await page.waitForURL((url) => !url.pathname.includes('configura'));
  expect(await page.locator('settings').count()).toBe(0);
});

it('ends the session at once when the e-mail address is a new one', async () => {
  const { page, sandbox } = await visitor('/br/configurações/editar-perfil', { user: 'marina' });
  await page.getByLabel('Cidade:').fill('Santa Aurora');
  await sandbox.post('answers', { address: PROFILE, method: 'POST', body: { email_changed: true } });
  await page.getByRole('button', { name: 'enviar' }).click();
  await page.waitForURL((url) => !url.pathname.includes('configura'));
  await page.getByText('Os dados foram salvos com êxito. Entre de novo com seu novo e-mail.').waitFor();
  // After a reload the page has to ask the server again, which shows that the session itself has
  // ended and not just its display.
  await page.reload();
  await page.locator('.header').getByRole('button', { name: 'log in' }).waitFor();
});

it('tells whoever is still signed in after such a change', async () => {
  const { page, sandbox } = await visitor('/br/configurações/editar-perfil', { user: 'marina' });
  const notice = page.getByText('Não foi possível encerrar sua sessão. Saia pelo menu e entre de novo.');
  // Two requests fail, because the notice is expected twice: after the profile and after the
  // password.
  await sandbox.post('answers', { address: '/op/user/user/logout/', status: 500, times: 2 });
  await sandbox.post('answers', { address: PROFILE, method: 'POST', body: { email_changed: true } });
  await page.getByRole('button', { name: 'enviar' }).click();
  await notice.waitFor();

  // Loading a page anew also removes the first notice, so the wait below can't be satisfied by it.
  await page.goto('/br/configurações/alterar-senha');
  for (const [label, password] of [
    ['senha atual:', 'sandbox-1'],
    ['no evento:', 'nova-senha'],
    ['repetir a nova senha:', 'nova-senha'],
  ] as const) {
    await page.getByLabel(label).fill(password);
  }
  await page.getByRole('button', { name: 'enviar' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).last().click();
  await notice.waitFor();
  await userButton(page, 'Marina').waitFor();
});

it('sets a PIN, which signs in from then on', async () => {
  const { page } = await visitor('/br/configurações/alterar-senha-e-codigo-pin', {
    edition: 'android',
    user: 'marina',
  });
  // Fills the current password, then the fields given by their labels, and sends. Fields that
  // aren't named keep what they hold.
  const send = async (values: Readonly<Record<string, string>>, password = 'sandbox-1') => {
    await fillSilently(page.getByLabel('senha atual:'), password);
    for (const [label, value] of Object.entries(values)) {
      // Without the exact match, 'nova senha:' would also find the field 'repetir a nova senha:',
      // and two fields for one label are an error.
      await page.getByLabel(label, { exact: true }).fill(value);
    }
    await page.getByRole('button', { name: 'enviar' }).click();
  };
  const close = () => page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).last().click();
  const enter = async (pin: string) => {
    // The keys go to the page and not to a certain field, so the question for the PIN must be
    // there first.
    await page.getByText('Digite seu código PIN').waitFor();
    await page.keyboard.type(pin);
    await userButton(page, 'Marina').waitFor();
  };

  await send({ 'Novo código pin:': '13' });
  await page.getByText('O novo código PIN precisa ter quatro números.').waitFor();
  await close();
  // The PIN is valid now, but the password is wrong; the one after this has both right.
  await send({ 'Novo código pin:': '1379' }, 'sandbox-2');
  await page.getByText('O nome de usuário ou a senha estão incorretos.').waitFor();
  await close();
  await send({ 'Novo código pin:': '1379' });
  await page.getByText('Os dados foram salvos com êxito.').waitFor();
  await close();
  await enter('1379');
  // Something quicker than a PIN is offered once.
  await page.getByText('escolha um novo método de login').waitFor();
  await close();

  // A PIN exists by now, so the current one is asked for too.
  await page.goto('/br/configurações/alterar-senha-e-codigo-pin');
  await send({ 'Código PIN atual:': '0000', 'Novo código pin:': '2468' });
  await page.getByText('O código PIN atual não confere.').waitFor();
  await close();
  // The new PIN isn't given again: 2468 must still stand in its field after the refusal, and it is
  // what signs in below.
  await send({ 'Código PIN atual:': '1379' });
  await page.getByText('Os dados foram salvos com êxito.').waitFor();
  await close();
  await enter('2468');

  await page.goto('/br/configurações/alterar-senha-e-codigo-pin');
  const newPassword = { 'nova senha:': 'nova-senha', 'repetir a nova senha:': 'nova-senha' };
  // Password and PIN change in one go. The current password is still the first one, as only the
  // PIN has changed so far.
  await send({ ...newPassword, 'Código PIN atual:': '2468', 'Novo código pin:': '1379' });
  await page.getByText('Os dados foram salvos com êxito.').waitFor();
  await close();
  await enter('1379');
});

it('changes the password, with which the user then signs in again', async () => {
  const { page } = await visitor('/br/configurações/alterar-senha', { user: 'marina' });
  const dialog = page.getByRole('dialog');
  // The passwords belong to the labels by their position. A missing one empties its field: two
  // passwords leave the repetition blank, which brings the message about required fields.
  const send = async (passwords: readonly string[], text: string) => {
    for (const [index, label] of ['senha atual:', 'no evento:', 'repetir a nova senha:'].entries()) {
      await page.getByLabel(label).fill(passwords[index] ?? '');
    }
    await page.getByRole('button', { name: 'enviar' }).click();
    await dialog.getByText(text).waitFor();
  };
  const close = () => dialog.getByRole('button', { name: 'Fechar' }).last().click();

  await send(['sandbox-1', 'nova-senha'], 'Todos os campos são obrigatórios.');
  await close();
  await send(['sandbox-1', 'nova-senha', 'outra-senha'], 'As senhas não são iguais.');
  await close();
  await send(['sandbox-1', 'nova-senha', 'nova-senha'], 'A alteração nos dados foi bem-sucedida');
  await close();
  await page.getByLabel('email or username').waitFor();
  // The sign-in dialog is part of the address, opened above the home page.
  expect(address(page)).toBe('/br(modal:login-mobile)/');
  // Only the new password is tried, which proves that the server has taken it over.
  await signInByPassword(page, 'marina', 'nova-senha');
  await userButton(page, 'Marina').waitFor();
  await leaveDialogs(page);
});
