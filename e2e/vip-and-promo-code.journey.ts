/*
 * Covers the promo code page and the VIP club, for guests and for signed-in users. Each journey
 * opens the page with a visitor of its own, acts on it and checks the words, links or address that
 * follow; where a failure is wanted, the browser's copy command or the content answer is spoilt
 * first.
 */
import { signInByPassword, openSignIn } from './sign-in-dialog';
import { visitor } from './visitor';

it('says that the code is copied only when it is', async () => {
  const { page } = await visitor('/br/promo-code/');
  await page.waitForURL('/br/codigo-promocional/');
  const button = page.getByRole('button', { name: 'kr500' });
  const notice = page.getByText('Código copiado');
  // An own property hides the method that `document` inherits; deleting it later brings the real
  // one back. The failure goes first, because a notice from a successful copy might still be
  // showing.
  await page.evaluate(() => Object.assign(document, { execCommand: () => false }));
  await button.click();
  expect(await notice.count()).toBe(0);

  await page.evaluate(() => Reflect.deleteProperty(document, 'execCommand'));
  await button.click();
  await notice.waitFor();
  await page.getByRole('button', { name: 'Ver mais' }).first().click();
  await page.getByRole('button', { name: 'Ocultar termos e condições' }).waitFor();
});

it('advertises a code that doubles the first deposit', async () => {
  const { page } = await visitor('/br/promo-code/', { user: 'rafael' });
  await page.getByRole('link', { name: 'cupom' }).click();
  await page.getByLabel('Ativar cupom').fill('kr500');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'depositar 100.00 BRL' }).click();
  await page.locator('.header').getByText('+ 150BRL').waitFor();
});

it('leads home without a promo code, and from addresses that the headless content service lacks', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('answers', { address: '/op/content/br/json/mobile-promo-code.json', status: 502 });
  await page.goto('/br/codigo-promocional/');
  await page.waitForURL('/br/');
  // A second visitor has an operator of their own, so the 502 ordered above plays no part here.
  const { page: headless } = await visitor('/br/codigo-promocional/', { edition: 'headless' });
  await headless.waitForURL('/br/');
});

it('presents the VIP club, with the chosen box in the middle, and the next step for whoever looks', async () => {
  const { page } = await visitor('/br/vip-club/');
  const row = page.getByRole('main').getByRole('list').first();
  const box = row.getByRole('listitem').filter({ hasText: 'Limites maiores' });
  await box.click();
  const middle = async (of: typeof row) => {
    const { x, width } = (await of.boundingBox())!;
    // Rounded so that fractions of a pixel don't count: x 115.4 and width 160 give 195.4, thus
    // 195.
    return Math.round(x + width / 2);
  };
  // Polled, as the box may still be moving after the click.
  await expect.poll(() => middle(box)).toBe(await middle(row));
  expect(await box.locator('p').first().innerText()).toBe('03/ 05');
  expect(await page.locator('.vip-section-2-box-active').count()).toBe(1);

  const cta = page.locator('vip-club');
  await cta.getByRole('button', { name: 'Cadastre-se' }).waitFor();
  await openSignIn(page);
  await signInByPassword(page, 'marina');
  await cta.getByRole('link', { name: 'Pagamentos' }).click();
  await page.waitForURL('/br/pagamentos/**');
});
