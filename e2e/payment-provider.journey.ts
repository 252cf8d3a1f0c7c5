/*
 * Signs in through a payment provider whose page stands in a frame inside a dialog. The frame of
 * the sandbox lets a journey choose the result and the way in which it ends; the app hears of it
 * by a message and either signs the user in or closes the dialog. The last journey sends such
 * messages from elsewhere, which must have no effect.
 */
import type { Page } from 'playwright-core';
import { leaveDialogs, userButton } from './sign-in-dialog';
import { visitor } from './visitor';

/**
 * The part in brackets is a second route of Angular's router: it opens the dialog above the help
 * page, and the plain address remains when the dialog closes.
 */
const dialog = '/br/ajuda/(modal:plix)';
const provider = (page: Page) => page.frameLocator('iframe[title=PLIX]');
const signInButton = (page: Page) => page.locator('.header').getByRole('button', { name: 'log in' });

async function end(page: Page, status: string, way = 'Concluir'): Promise<void> {
  await provider(page).getByLabel('Resultado').selectOption(status);
  await provider(page).getByRole('button', { name: way }).click();
}

it.each(['Concluir', 'Sair', 'Voltar à Korvano'])('signs in when the provider says so, after "%s"', async (way) => {
  const { page } = await visitor(dialog);
  await page.getByText('Para utilizar o bônus de depósito').waitFor();
  await end(page, 'logged', way);
  await userButton(page, 'Marina').waitFor();
  await leaveDialogs(page);
  await page.waitForURL('/br/ajuda/');
  await page.getByText('Para utilizar o bônus de depósito').waitFor({ state: 'detached' });
});

it('leaves the user signed out after any other end, and tells of an inactive account until it is read', async () => {
  const { page } = await visitor(dialog);
  for (const status of ['aborted', 'not_logged']) {
    await end(page, status);
    await leaveDialogs(page);
    await signInButton(page).waitFor();
    // Each end has closed the dialog, so it is opened again, also after the last round: the
    // inactive account below needs it.
    await page.goto(dialog);
  }
  await end(page, 'inactive');
  const notice = page.getByRole('dialog', { name: 'Erro: Plix' });
  await notice.getByText('Sua conta está inativa.').waitFor();
  await notice.getByRole('button', { name: 'Fechar' }).last().click();
  await leaveDialogs(page);
  await signInButton(page).waitFor();
});

it('believes no other page, and closes with the words of a refusal', async () => {
  const { page, origin, sandbox } = await visitor(dialog);
  await provider(page).getByRole('button', { name: 'Concluir' }).waitFor();
  // A message in the right form, but sent by the app's own window instead of the provider's frame.
  await page.evaluate(() => postMessage(JSON.stringify({ event: 'session_succeeded' }), '*'));
  await page.evaluate(
    (address) => {
      // The second attempt is a real provider page in the very same dialog, but served from
      // another origin.
      const frame = Object.assign(document.createElement('iframe'), { src: address, title: 'Outra' });
      document.querySelector('paymenticon-login .sb-modal__content')!.prepend(frame);
    },
    `${origin.replace('localhost', 'classic.localhost')}/op/providers/plix.html?token=1`,
  );
  const other = page.frameLocator('iframe[title=Outra]');
  await other.getByRole('button', { name: 'Concluir' }).click();
  // Gives the message half a second to arrive. Without this pause the count of 0 could simply have
  // been read too early.
  await other.locator('body').evaluate(() => new Promise((resolve) => setTimeout(resolve, 500)));
  expect(await sandbox.countRequests('/op/user/paymenticon/terminal/login/')).toBe(0);
  // The real frame must still be there, as a message that was believed would have closed the
  // dialog.
  expect(await provider(page).getByRole('button', { name: 'Concluir' }).count()).toBe(1);

  const body = { error_message: 'O código expirou.' };
  await sandbox.post('answers', { address: '/op/user/paymenticon/payment_data/', status: 406, body });
  await page.reload();
  await page.getByText('O código expirou.').waitFor();
  await leaveDialogs(page);
});
