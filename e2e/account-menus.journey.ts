/*
 * Goes through the account menus as a signed-in user, and through a promotion that asks a guest to
 * sign in first. Each test gets its page from visitor and finds things by role, label and text, as
 * a user would. The steps build on each other: a menu has to be gone before it is opened again,
 * and a wait for an answer begins before the press that causes it.
 */
import { address, visitor } from './visitor';

it('leads from the user button to the money and the account pages', async () => {
  const { page } = await visitor('/br/', { user: 'rafael' });
  const userButton = page.locator('.header').getByRole('button', { name: 'Rafael' });
  const menu = page.locator('mobile-profile-menu .side-menu');
  await userButton.click();
  await menu.getByText('50 BRL (X2)').waitFor();
  await menu.getByRole('link', { name: 'caixa de entrada' }).click();
  await expect.poll(() => address(page)).toBe('/br/configurações/caixa de entrada/');
  // The next press on the user button is meant to open the menu, so it has to be closed by then.
  await menu.waitFor({ state: 'hidden' });

  await userButton.click();
  // One and the same link must have the name and be marked as active.
  await menu.getByRole('link', { name: 'caixa de entrada' }).and(page.locator('.is-active')).waitFor();
  await menu.getByRole('link', { name: /Balanço real/ }).click();
  await page.waitForURL('/br/minha-carteira/');
  await userButton.click();
  await menu.getByRole('button', { name: 'sair' }).click();
  await page.locator('.header').getByRole('button', { name: 'log in' }).waitFor();
});

it('shows in the menu above the account pages which of them is open', async () => {
  const { page } = await visitor('/br/pagamentos/aguardando-retiradas', { user: 'marina' });
  const menu = page.getByRole('navigation', { name: 'Painel do usuário' });
  for (const name of ['Retirada em processamento', 'Jogo responsável', 'Cupom', 'Saldo']) {
    // The page was opened at this entry, so only the others need a press.
    if (name !== 'Retirada em processamento') {
      await menu.getByRole('link', { name }).click();
    }
    const entry = menu.getByRole('link', { name }).and(page.locator('[aria-current=page]'));
    // The marked entry must lie within the width of the window, perhaps only after some scrolling,
    // hence the repeated look. Fractions of a pixel are allowed: in a window 400 wide a right edge
    // at 400.5 passes, one at 401 doesn't.
    await expect
      .poll(() =>
        entry.evaluate((link) => {
          const { left, right } = link.getBoundingClientRect();
          return left > -1 && right < innerWidth + 1;
        }),
      )
      .toBe(true);
  }
});

it('takes part in a promotion by a press on its picture, once the user has signed in', async () => {
  const { page, sandbox } = await visitor('/kit/');
  const coupon = page.getByRole('button', { name: 'Cupom da rodada' });
  await page.locator('.ipromo-on').first().waitFor();
  await coupon.click();
  await page.getByLabel('email or username').fill('marina');
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  const answer = page.waitForResponse('**/image_promotion/user_promotion/**');
  await page.keyboard.press('Enter');
  await answer;
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  const clicks = '/op/user/image_promotion/click_elements/';
  await sandbox.post('answers', { address: clicks, status: 500 });
  const failure = page.waitForResponse(`**${clicks}**`);
  await coupon.click();
  await failure;
  // The failed press must have registered nothing: the next one is greeted as the first, and only
  // the one after it as a repetition.
  for (const text of ['Você acabou de fazer seu registro', 'Você já efetuou o seu cadastro']) {
    await coupon.click();
    await page.getByRole('dialog').getByText(text).waitFor();
    await page.getByRole('dialog').getByRole('button', { name: 'fechar' }).last().click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  }
});
