/*
 * Opens dialogs on legal matters, mostly by naming them in the address as `(modal:…)`, and checks
 * how a user gets out of them. Answers from the operator are made to fail once in places, so that
 * the same button has to work at the second press. Leaving is judged by the address and by the
 * dialog being gone.
 */
import { visitor } from './visitor';

it('asks a player who refuses the new terms again, and goes on after they are accepted', async () => {
  const { page, sandbox } = await visitor('/br/ajuda(modal:accept-new-terms)?a=1&redirect=', { user: 'marina' });
  const press = (name: string) => page.getByRole('button', { name }).click();
  await page.getByText('Não, obrigado, eu discordo').click();
  await press('Finalizar');
  await press('Voltar e rever minha escolha');
  // Going back must keep the refusal that was chosen, not clear the form.
  await expect.poll(() => page.getByLabel('eu discordo').isChecked()).toBe(true);

  await sandbox.post('answers', { address: '/op/user/user/accept_terms/', status: 502 });
  await page.getByText('Yes, eu concordo').click();
  await press('Finalizar');
  await page.getByRole('dialog', { name: 'Erro' }).getByText('Fechar').click();
  // Pressed again without a new choice: the failed attempt has to leave the consent ticked.
  await press('Finalizar');
  await page.getByText('Os Termos e Condições e a política de privacidade foram aceitos').waitFor();
  await page.getByRole('dialog', { name: 'Sucesso' }).getByText('Fechar').click();
  // The dialog and the empty `redirect` are gone from the address, while `a=1` is kept.
  await page.waitForURL('/br/ajuda?a=1');
});

it('asks no visitor what a user was asked whose session has ended before the page is loaded anew', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/', { user: 'caio' });
  await page.waitForURL(/modal:accept-new-terms/);
  // Ended at the operator only. The page learns of it by the reload, and must then drop the
  // question from its address.
  await sandbox.delete('accounts/caio/session');
  await page.reload();
  await page.waitForURL('/br/ajuda/');
});

it.each([
  ['accept-new-terms', 'here', '/br/termos-e-condicoes/alteracoes/'],
  ['accept-new-terms', 'POLÍTICA DE PRIVACIDADE', '/br/politica-de-privacidade/'],
  ['confirm-location', 'sim', '/br/ajuda/'],
  ['restriction-info', 'Verificar agora', '/br/configurações/meus-documentos-celular/'],
  ['restriction-info', 'Jogue com resposabilidade', '/br/jogo-responsavel/'],
  ['age-verification', 'meus documentos', '/br/configurações/meus-documentos-celular/'],
  ['gameplay-blocked', 'depósito via trustly', '/br/pagamentos/depósito/'],
  ['gameplay-blocked', 'meus documentos', '/br/configurações/meus-documentos-celular/'],
  ['account-restricted', 'meus documentos', '/br/configurações/meus-documentos-celular/'],
  ['restricted-streams', 'meus documentos', '/br/configurações/meus-documentos-celular/'],
  ['restricted-streams', 'Fechar', '/br/ajuda/'],
])('leads from the dialog "%s" by "%s" to %s', async (dialog, name, address) => {
  const { page } = await visitor(`/br/ajuda(modal:${dialog})`, { user: 'marina' });
  const shown = page.getByRole('dialog');
  // Some of these are buttons and others links, so either will do.
  await shown.getByRole('button', { name }).or(shown.getByRole('link', { name })).click();
  // The browser encodes accents in a path, "ç" as "%C3%A7", so it is decoded before it is compared
  // with the table.
  await expect.poll(() => decodeURI(new URL(page.url()).pathname)).toBe(address);
  await shown.waitFor({ state: 'detached' });
});

it('signs a user out who lives where no bets may be taken', async () => {
  const { page, sandbox } = await visitor('/br/(modal:confirm-location)', { user: 'marina' });
  await sandbox.post('answers', { address: '/op/user/user/logout/', status: 502 });
  const refuse = page.getByRole('dialog').getByRole('button', { name: 'não' });
  await refuse.click();
  // Makes sure that the first attempt, which gets the 502, has been sent before the second click.
  await expect.poll(() => sandbox.countRequests('/op/user/user/logout/')).toBe(1);
  await refuse.click();
  await page.waitForURL('/br/');
  await page.locator('body.sb-anonymous').waitFor();
});
