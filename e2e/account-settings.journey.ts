import { leaveDialogs, signInByPassword, userButton } from './sign-in-dialog';
import { address, visitor } from './visitor';

it('changes the password, with which the user then signs in again', async () => {
  const { page } = await visitor('/br/configurações/alterar-senha', { user: 'marina' });
  const dialog = page.getByRole('dialog');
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
  expect(address(page)).toBe('/br(modal:login-mobile)/');
  await signInByPassword(page, 'marina', 'nova-senha');
  await userButton(page, 'Marina').waitFor();
  await leaveDialogs(page);
});
