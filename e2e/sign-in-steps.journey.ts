/*
 * Follows users through the steps that may come with a sign-in: a code, the activation of an
 * account, a new password and the consent to be contacted. The account decides which steps appear,
 * either as it stands in the sandbox or as a test changes it first. The helpers only fill in and
 * send, so a test waits for the next dialog, name or address before it goes on.
 */
import type { Page } from 'playwright-core';
import { PANEL, pick, placements, planAnswer, player } from './betslip';
import { address, visitor } from './visitor';

const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });
const userButton = (page: Page, name: string) => page.locator('.header').getByRole('button', { name });

/**
 * Needs a sign-in dialog that is open or about to open, as filling waits for the field. It returns
 * after the key press, whatever the outcome, so the caller has to wait for the step it expects.
 */
async function signIn(page: Page, login: string, password = 'sandbox-1'): Promise<void> {
  await page.getByLabel('email or username').fill(login);
  await page.getByLabel('senha', { exact: true }).fill(password);
  await page.keyboard.press('Enter');
}

/**
 * Serves dialogs with a single field, and like signIn doesn't wait for the answer.
 */
async function tell(page: Page, field: string, text: string): Promise<void> {
  await page.getByLabel(field).fill(text);
  await page.keyboard.press('Enter');
}

it.each(['login-mobile', 'login'])(
  'leads from "%s" over the code to the user and what waits for them',
  async (from) => {
    const { page, sandbox } = await visitor();
    // Leaves the consent open, so that a further dialog is due once the code is accepted.
    await sandbox.put('accounts/valentina', { info: { gdpr_agreements: false } });
    await page.goto(`/br/ajuda/(modal:${from})?autoLoggedOut=true`);
    await signIn(page, 'valentina');

    await dialog(page, 'Segurança adicional').getByText('endereço de e-mail').waitFor();
    // A wrong code must leave the dialog usable, since the right one goes into the same field
    // next.
    await tell(page, 'Token:', '1');
    await page.getByText('O token não confere. Veja a última mensagem que enviamos.').waitFor();
    await tell(page, 'Token:', '246810');
    await userButton(page, 'Valentina').waitFor();
    await dialog(page, 'Vamos manter contato').waitFor();
    // The address is matched to its end, so autoLoggedOut must be gone from it. Only a closing
    // slash is optional.
    expect(address(page)).toMatch(/^\/br\/ajuda\(modal:general-data-protection-regulation\)\/?$/);
  },
);

it.each(['login-mobile', 'login'])('leads from "%s" over the code to the page that the user wanted', async (from) => {
  const { page } = await visitor('/br/ajuda/');
  // The wanted page is encoded in the query and stands for /br/minhas-apostas/.
  await page.goto(`/br/(modal:${from})?redirect=%2Fbr%2Fminhas-apostas%2F`);
  await signIn(page, 'valentina');
  await tell(page, 'Token:', '246810');
  await userButton(page, 'Valentina').waitFor();
  await page.waitForURL('/br/minhas-apostas/');
  // Going back must lead to the plain home page and then to the help page. An entry left behind by
  // the dialog would open the sign-in again for a user who is already signed in.
  await page.goBack();
  await page.waitForURL('/br/');
  await page.goBack();
  await page.waitForURL('/br/ajuda/');
});

it('leads a new user over the code from the SMS to the sign-in', async () => {
  const { page, sandbox } = await visitor();
  // Makes the server ask for a code and name the other channel, so the dialog speaks of the
  // telephone and not of e-mail as for Valentina.
  await sandbox.put('accounts/anselmo', { signIn: { status: 'ask_for_email_token', channel: 2 } });
  await page.goto('/br/(modal:login-mobile)');
  await signIn(page, 'anselmo');
  await dialog(page, 'Segurança adicional').getByText('seu endereço telefone').waitFor();
  await tell(page, 'Token:', '246810');

  await dialog(page, 'Ativar conta').waitFor();
  // Pressed with the field still empty, which must bring a message and keep the dialog open.
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByText('Digite o código.').waitFor();
  await tell(page, 'Digite seu código', '246810');
  const result = dialog(page, 'Sucesso');
  await result.getByText('Obrigado! Agora você já pode fazer login na sua conta').waitFor();
  await result.getByRole('button', { name: 'Fechar' }).last().click();
  await page.waitForURL('/br/');

  await page.locator('.header').getByRole('button', { name: 'log in' }).click();
  await signIn(page, 'anselmo');
  // This time no code is asked for: the activated account gets in by password alone.
  await userButton(page, 'Anselmo').waitFor();
});

it('lets a user who needs a new password set one, and go on with it', async () => {
  const { page } = await visitor('/br/ajuda/(modal:login-mobile)');
  await signIn(page, 'jussara');
  await dialog(page, 'Nova senha').waitFor();
  await page.getByRole('button', { name: 'Salvar' }).click();
  // Cut before the last letter, so that either ending of the word matches.
  await page.getByText('Obrigatóri').waitFor();
  const field = page.locator('#new_password');
  // Five characters, below the minimum of eight that the message names. The next one has ten.
  await field.fill('curta');
  await field.press('Enter');
  await page.getByText('A nova senha precisa de pelo menos 8 caracteres.').waitFor();
  await field.fill('nova-senha');
  await field.press('Enter');
  await page.getByText('Sua senha foi alterada.').waitFor();
  await dialog(page, 'Sucesso').getByRole('button', { name: 'Fechar' }).last().click();
  await page.waitForURL('/br/');

  await page.goto('/br/(modal:logout)');
  await page.locator('.header').getByRole('button', { name: 'log in' }).click();
  // Signing in once more shows that the server has taken the new password, not just that the
  // dialog said so.
  await signIn(page, 'jussara', 'nova-senha');
  await userButton(page, 'Jussara').waitFor();
});

it('asks for the consent once the ticket of the bet is closed for which the user has signed in', async () => {
  const { page, sandbox, matches } = await player({ size: '1280x800' });
  await pick(page, matches[0]!);
  await PANEL.button(page).click();
  // Planned before the sign-in, because signing in sends the waiting bet without another press.
  await planAnswer(sandbox, { hang: true });
  await signIn(page, 'iracema');
  await PANEL.processing(page).waitFor();
  await expect.poll(() => placements(sandbox)).toHaveLength(1);
  await sandbox.post('answers/release');
  await PANEL.placed(page).waitFor();
  const question = dialog(page, 'Vamos manter contato');
  // The count doesn't wait. It is taken while the ticket is on screen, when the question must hold
  // back.
  expect(await question.count()).toBe(0);
  await PANEL.placed(page).getByRole('button', { name: 'fechar', exact: true }).click();
  await question.getByRole('button', { name: 'Eu discordo, não, obrigado' }).click();
});

it('asks for the consent, but not over the policy, until it is given or refused twice', async () => {
  const { page, sandbox } = await visitor('/br/politica-de-privacidade/', { user: 'iracema' });
  await userButton(page, 'Iracema').waitFor();
  await page.getByText('Por quanto tempo').waitFor();
  // Checked only after the user's name and the text are there, when the question would have had
  // its reason to open.
  expect(address(page)).toBe('/br/politica-de-privacidade/');

  await page.goto('/br/ajuda/');
  const question = dialog(page, 'Vamos manter contato');
  // The first consent fails, and the question must still be there once the error is closed.
  await sandbox.post('answers', { address: '/op/user/user/gdpr_agreements/', status: 500 });
  await question.getByRole('button', { name: 'Sim, eu concordo' }).click();
  await dialog(page, 'Erro').getByRole('button', { name: 'Fechar' }).last().click();

  await question.getByRole('button', { name: 'Eu discordo, não, obrigado' }).click();
  // A refusal is met with a second question, and this way out of it returns to the first.
  await page.getByRole('button', { name: 'Voltar e rever minha escolha' }).click();
  await question.getByRole('button', { name: 'Sim, eu concordo' }).click();
  await dialog(page, 'Sucesso').getByRole('button', { name: 'Fechar' }).last().click();
  await page.waitForURL('/br/ajuda/');
  const { requests } = await sandbox.get<{ requests: unknown[] }>('requests?address=/op/user/user/gdpr_');
  // One for each answer: the consent that failed, the refusal that was taken back, and the consent
  // that went through.
  expect(requests).toHaveLength(3);

  // Starts listening before the reload, or the answer could pass unnoticed. It isn't awaited here,
  // as nothing would come before the reload.
  const answer = page.waitForResponse('**/user/info/**');
  await page.reload();
  await answer;
  await userButton(page, 'Iracema').waitFor();
  // The count doesn't wait, so the user's data and name have to be in first. Otherwise it could be
  // 0 just because the page is early.
  expect(await page.getByRole('dialog').count()).toBe(0);
});
