/*
 * Walks a withdrawal from its first refusal, for want of a bank account, to the accepted request,
 * with the account added in a dialog on the way. Planned answers of the sandbox break the loading
 * of the form and later its submission, so the journey passes through both recoveries.
 */
import { isInSight } from './in-sight';
import { visitor } from './visitor';

const FORM = '/op/payment/api/add_bank_account/';

it('takes money out to a bank account that is added on the way', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina', size: '360x568' });
  // Planned before the dialog opens, since that is when the form is fetched.
  await sandbox.post('answers', { address: FORM, method: 'GET', status: 500 });
  await page.goto('/br/pagamentos/saque/');
  await page.getByRole('radio', { name: 'Banco' }).click();
  await page.getByRole('button', { name: 'sacar 100.00 BRL' }).click();
  await page.getByText('Inclua primeiro uma conta bancária.').waitFor();

  await page.getByRole('button', { name: 'incluir conta bancária' }).click();
  const dialog = page.getByRole('dialog', { name: 'Incluir uma nova conta bancária' });
  const add = dialog.getByRole('button', { name: 'Add bank account' });
  await dialog.getByRole('button', { name: 'Tentar novamente' }).click();
  await add.click();
  // On a screen 568 pixels high, a message can be in the dialog and still lie outside the visible
  // part.
  await expect.poll(() => isInSight(dialog.getByText('Escolha o país da conta.'))).toBe(true);

  await dialog.getByLabel('País').selectOption('Brasil');
  await dialog.getByLabel('IBAN').waitFor({ state: 'hidden' });
  await dialog.getByLabel('Banco').fill('Banco da Serra');
  await dialog.getByLabel('Agência').fill('0123');
  await add.click();
  await dialog.getByText('Preencha este campo.').waitFor();
  await dialog.getByLabel('Conta').fill('45678-9');
  await add.click();
  await dialog.getByText('Obrigatóri').waitFor();
  await dialog.getByText('Eu confirmo que sou o proprietário').click();
  // The account is stored although the answer is a 502. The dialog has to find that out, and the
  // next press just closes it.
  await sandbox.post('answers', { address: FORM, method: 'POST', carriedOut: 'first', status: 502 });
  await add.click();
  await dialog.getByText('Está registrada agora: Banco Banco da Serra, Agência 0123, Conta 45678-9.').waitFor();
  await add.click();
  await dialog.waitFor({ state: 'hidden' });

  await page.getByRole('button', { name: 'sacar 100.00 BRL' }).click();
  await page.getByText('Sua retirada de 100.00 BRL está em processamento.').waitFor();
});
