/*
 * Drives the wallet, promo code and coupon pages in a browser and checks what the user sees when
 * requests fail, hang or are carried out without a proper answer. Each test gets its page from
 * `visitor` and, where a failure is wanted, orders it through `sandbox.post` before the step that
 * sends the request. Counts are polled, because the list fills only after the page has opened.
 * Where doubles are the concern, the texts of the entries go through a Set, which shrinks if one
 * comes twice.
 */
import type { Page } from 'playwright-core';
import { comeBackUntil } from './come-back';
import { leaveDialogs, signInByPassword, userButton } from './sign-in-dialog';
import { signIn, visitor } from './visitor';

const HISTORY = '/op/payment/rest/usertransactions/';
const entries = (page: Page) => page.locator('.csb-payments-entry');
const scrollDown = (page: Page) =>
  page.locator('.csb-payments-methods-list').evaluate((list) => {
    // Back to the top first: a list that already stands at its end would not move and would fire
    // no scroll event. This way a poll can repeat the call until the next entries arrive.
    list.scrollTop = 0;
    list.scrollTop = list.scrollHeight;
  });

it('shows every sum and payment, also when a request for them fails once', async () => {
  // No path is given here, since the failing answers have to stand before the wallet page sends
  // its first requests.
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // The page's statistics ask for the details, too.
  await sandbox.post('answers', { address: '/op/user/user/details/', status: 500, times: 2 });
  await page.goto('/br/minha-carteira/');
  await expect.poll(() => entries(page).count()).toBe(10);
  await page.locator('.facts__entry', { hasText: 'Para o pagamento:' }).getByText('BRL').waitFor();
  // Only the second page of the history fails, so the first 10 entries stay while the message
  // appears. The poll further down scrolls again until the list holds 27, which takes a new
  // request for the page that failed.
  await sandbox.post('answers', { address: `${HISTORY}?page=2`, status: 500 });
  await scrollDown(page);
  await page.getByText('Não foi possível carregar.').waitFor();
  await expect.poll(() => scrollDown(page).then(() => entries(page).count())).toBe(27);
  const times = await entries(page).allInnerTexts();
  expect(new Set(times).size).toBe(27);
  await page.getByRole('button', { name: 'Código do bônus' }).click();
  await page.getByLabel('código do bônus').waitFor();
});

it('shows no payment twice when another one is made elsewhere meanwhile', async () => {
  const { page } = await visitor('/br/minha-carteira/', { user: 'marina' });
  await expect.poll(() => entries(page).count()).toBe(10);
  // A second tab of the same context shares the cookies, so the deposit is made as marina while
  // the first tab still shows its 10 entries.
  const phone = await page.context().newPage();
  await phone.goto('/br/pagamentos/');
  await phone.getByRole('button', { name: 'depositar 100.00 BRL' }).click();
  await phone.getByText('Seu depósito de 100.00 BRL foi creditado.').waitFor();
  // The deposit pushes the older payments down by one: with ten to a page, the tenth becomes the
  // eleventh and would come again at the head of page 2.
  await expect.poll(() => scrollDown(page).then(() => entries(page).count())).toBe(27);
  expect(new Set(await entries(page).allInnerTexts()).size).toBe(27);
});

it('tells of a payment that was settled while the user was away', async () => {
  const { page, sandbox } = await visitor('/br/minha-carteira/', { user: 'marina' });
  const waiting = entries(page).getByText('Pendente');
  // At least one pending payment has to be seen first, or the count of 0 below would also hold for
  // a list that never had any.
  await waiting.first().waitFor();
  await sandbox.post('time', { seconds: 3 * 3600 });
  // The event stands in for the network's return, so the page has to renew its entries without a
  // reload. The 10 at the end show that they were replaced, not added to.
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await expect.poll(() => waiting.count()).toBe(0);
  expect(await entries(page).count()).toBe(10);
});

it('begins anew when somebody else signs in over the user', async () => {
  const { page } = await visitor('/br/minha-carteira/', { user: 'marina' });
  await entries(page).first().waitFor();
  await signIn(page, 'rafael');
  await comeBackUntil(page, async () => (await entries(page).count()) === 0);
  // A count of 0 could also come from a list that is still loading; this text appears for a user
  // who has no payments.
  await page.getByText('você não tem nenhum pagamento').waitFor();
});

it('stays open at a machine during a short loss of the network', async () => {
  const { page } = await visitor(undefined, { edition: 'terminal', size: '1080x1920' });
  await signIn(page, 'marina');
  await page.goto('/br/minha-carteira');
  await entries(page).first().waitFor();
  const signOut = page.locator('.header').getByRole('button', { name: 'sair' });
  await signOut.waitFor();
  await page.context().setOffline(true);
  // The loss must be noticed before the network returns. Without this wait, the ones below could
  // pass at once on a page that never reacted.
  await signOut.waitFor({ state: 'detached' });
  await page.context().setOffline(false);
  await signOut.waitFor();
  await entries(page).first().waitFor();
});

it('credits a promo code once, and says why another one is refused', async () => {
  const { page, sandbox } = await visitor('/br/promocode', { user: 'marina' });
  const dialog = page.getByRole('dialog');
  // Sends one code, waits for `text` in the dialog and leaves by the button `next`. The dialog has
  // to go, or it would cover the form at the next call.
  const redeem = async (code: string, text: string, next: string) => {
    await page.getByLabel('Informe seu código promocional').fill(code);
    await page.getByRole('button', { name: 'RESGATAR' }).click();
    await dialog.getByText(text).waitFor();
    await dialog.getByRole('button', { name: next, exact: true }).click();
  };
  await redeem('', 'Código promocional vazio', 'fechar');
  await redeem('KORVANO20', 'Adicionamos 20 BRL à sua conta.', 'fechar');
  await page.locator('.header').getByText('+ 20BRL').waitFor();
  await redeem('KORVANO20', 'Você já usou este código.', 'fechar');
  // The operator credits the code first and answers 502 afterwards. The page can't tell the
  // outcome, yet the header goes from 20 to 30 BRL.
  await sandbox.post('answers', { address: '/op/user/promocodes/use/', carriedOut: 'first', status: 502 });
  await redeem('VOLTA10', 'Não sabemos se o código foi usado.', 'fechar');
  await page.locator('.header').getByText('+ 30BRL').waitFor();
  await redeem('DEPOSITO10', 'Ative este código na página Cupom.', 'fechar');
  // Has to come last, because its button leads away from the form to the help page.
  await redeem('VIP100', 'Fale com o suporte.', 'suporte');
  await page.waitForURL('/br/ajuda/');
});

it.each([
  ['código promocional', 'Informe seu código promocional', 'KORVANO20', 'RESGATAR', 'Adicionamos 20 BRL à sua conta.'],
  ['pagamentos/cupom', 'Ativar cupom', 'DEPOSITO10', 'ativar', 'Como você quer pagar?'],
])('has a visitor with a code sign in first on the page "%s"', async (path, label, code, button, success) => {
  const { page, sandbox } = await visitor();
  // Nothing has told yet whether anybody is signed in.
  await sandbox.post('answers', { address: '/op/user/user/', method: 'GET', hang: true, times: 9 });
  await page.goto(`/br/${path}/`);
  // A copied code brings a blank along.
  await page.getByLabel(label).fill(` ${code}`);
  await page.keyboard.press('Enter');
  await page.getByLabel('email or username').waitFor();
  // The held requests are answered only now that the sign-in form is open, so the form can't have
  // waited for them.
  await sandbox.post('answers/release');
  await signInByPassword(page, 'marina');
  await userButton(page, 'Marina').waitFor();
  await leaveDialogs(page);
  // The code is not typed again: the field must have kept it through the sign-in.
  await page.getByRole('button', { name: button }).click();
  await page.getByText(success).waitFor();
});

it('leads with an accepted coupon to the deposit', async () => {
  const { page } = await visitor('/br/configurações/coupon', { user: 'marina' });
  await page.getByLabel('Ativar cupom').fill('DEPOSITO1');
  await page.getByRole('button', { name: 'ativar' }).click();
  await page.getByText('Este código não existe').waitFor();
  await page.getByRole('dialog').getByRole('button').last().click();
  await page.getByLabel('Ativar cupom').fill('DEPOSITO10');
  await page.keyboard.press('Enter');
  await page.waitForURL('/br/pagamentos/depósito?coupon_code=DEPOSITO10');
  expect(await page.getByLabel('código do bônus').inputValue()).toBe('DEPOSITO10');
});
