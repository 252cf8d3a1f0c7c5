/*
 * Follows Marina's money through the payment pages: deposits, withdrawals, their cancellation and
 * the lists of them. She starts with 250 BRL, from which all balances here follow. What the page
 * shows is compared with the bookings that the sandbox keeps, since a page can look right while
 * money was booked twice. Answers that hang, fail or come late are ordered from the sandbox before
 * the press that they are meant for, and those that hang come when the journey releases them.
 */
import type { Page } from 'playwright-core';
import { isInSight } from './in-sight';
import { type Visitor, visitor } from './visitor';

const DEPOSIT = '/op/payment/elements/deposit/';
const CANCEL = '/op/payment/rest/userwithdrawals/cancel/';

interface Booking {
  readonly kind: string;
  readonly amount: number;
  readonly balance: number;
}

/**
 * The bookings come in the order in which they were made, and hold just what the journey itself
 * has caused.
 */
const bookings = ({ sandbox }: Visitor) => sandbox.get<readonly Booking[]>('accounts/marina/bookings');
const rows = (page: Page) => page.locator('tbody tr');
const crosses = (page: Page) => page.getByRole('button', { name: 'Cancelar esta retirada' });

function open(path: string): Promise<Visitor> {
  return visitor(`/br/pagamentos/${path}/`, { user: 'marina' });
}

/** Answers the question above the list. */
async function confirm(page: Page): Promise<void> {
  // The dialog that tells the outcome has the same name and the same button as the question, so
  // journeys call this a second time to close it.
  await page.getByRole('dialog', { name: 'Retirada' }).getByRole('button', { name: 'Ok' }).click();
}

it('takes money in, pays it out and gives it back, and every list and the balance tell so', async () => {
  // The button stands below the fold there.
  const visit = await visitor('/br/pagamentos/', { user: 'marina', size: '360x568' });
  const { page } = visit;
  await page.getByLabel('valor do depósito').fill('80');
  await page.getByRole('button', { name: 'depositar 80.00 BRL' }).click();
  // Being visible is not enough for Playwright to mean that a text is on the screen. On this low
  // one the page has to scroll to the message by itself.
  await expect.poll(() => isInSight(page.getByText('Seu depósito de 80.00 BRL foi creditado.'))).toBe(true);
  // 250 and the deposit of 80 make 330.
  await page.locator('.header').getByText('330 BRL').waitFor();

  await page.goto('/br/pagamentos/withdraw');
  await page.getByLabel('valor da retirada').fill('130');
  await page.getByRole('button', { name: 'sacar 130.00 BRL' }).click();
  await page.getByText('Sua retirada de 130.00 BRL está em processamento.').waitFor();

  await page.goto('/br/pagamentos/awaiting-withdrawals');
  await rows(page).filter({ hasText: '130.00 BRL' }).filter({ hasText: 'Taxa: 0.00 BRL' }).waitFor();
  // The amount leaves the balance when the withdrawal is asked for, not when it is paid out: 330
  // less 130 is 200.
  await page.locator('.header').getByText('200 BRL').waitFor();
  await crosses(page).first().click();
  await confirm(page);
  await page.getByText('Retirada cancelada.').waitFor();
  await confirm(page);
  await rows(page).filter({ hasText: '130.00 BRL' }).waitFor({ state: 'detached' });
  await page.locator('.header').getByText('330 BRL').waitFor();

  await page.goto('/br/pagamentos/history');
  // The newest operation stands first, so the cancelled withdrawal comes before the deposit.
  await rows(page).first().getByText('Cancelada').waitFor();
  await rows(page).nth(1).getByText('Concluída').waitFor();
  await page.getByRole('button', { name: '3', exact: true }).click();
  await page.waitForURL(/page=3/);
  // Polled, because the rows of the former page may still stand when the address has already
  // changed.
  await expect.poll(() => rows(page).count()).toBe(9);
  // One balance for each step: 330 after the deposit, 200 after the withdrawal, 330 again after
  // its cancellation.
  expect((await bookings(visit)).map(({ balance }) => balance)).toEqual([330, 200, 330]);
});

it('shows the new balance beside the payment also when the wallet is slow', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // Ordered for up to 99 requests and before the page opens, so that not only the first question
  // for the balance is slow but also those that follow the deposit.
  await sandbox.post('answers', { address: '/op/wallet/api/user/get-balance/', delay: 6000, times: 99 });
  await page.goto('/br/pagamentos/');
  await page.getByRole('button', { name: 'depositar 100.00 BRL' }).click();
  await page.locator('.header').getByText('350 BRL').waitFor();
});

it('adds the bonus of the coupon in the address to the deposit, or says what is wrong with the code', async () => {
  const { page, sandbox } = await visitor('/br/pagamentos/depósito/?coupon_code=DEPOSITO1', { user: 'marina' });
  const code = page.getByLabel('código do bônus');
  const button = page.getByRole('button', { name: 'depositar 100.00 BRL' });
  await button.click();
  await page.getByRole('alert').getByText('Este código não vale para este depósito.').waitFor();
  // The field was filled from the address with DEPOSITO1, which is refused. One more 0 makes it
  // DEPOSITO10, which is accepted.
  await code.fill(`${await code.inputValue()}0`);
  await button.click();
  await page.getByText('Seu depósito de 100.00 BRL foi creditado.').waitFor();
  // The next one goes without the code.
  await page.getByRole('button', { name: 'fazer outro depósito' }).click();
  await button.click();
  await page.getByText('Seu depósito de 100.00 BRL foi creditado.').waitFor();
  const booked = await sandbox.get<readonly Booking[]>('accounts/marina/bookings');
  // The bonus of 10 is booked once, right after the first deposit. A second one would mean that
  // the code had stayed in the form.
  expect(booked.map(({ kind, amount }) => [kind, amount])).toEqual([
    ['deposit', 100],
    ['bonus', 10],
    ['deposit', 100],
  ]);
});

it('books a deposit once, however often the button is pressed, and never takes a broken connection for an answer', async () => {
  const visit = await open('depósito');
  const { page, sandbox } = visit;
  const button = page.getByRole('button', { name: 'depositar 100.00 BRL' });
  await button.waitFor();
  // The operator books the deposit first, then holds its answer back and at last sends a 502. So
  // the money has moved although the page sees an error.
  await sandbox.post('answers', { address: DEPOSIT, method: 'POST', carriedOut: 'first', hang: true, status: 502 });
  // All three clicks happen in one go inside the page, before it can draw the button as disabled.
  // Clicks of Playwright would wait for an enabled button and so never test this.
  await button.evaluate((element: HTMLElement) => [1, 2, 3].forEach(() => element.click()));
  await sandbox.post('answers/release');
  // An error of this kind says nothing about the booking. The page must admit that and lead to the
  // list, where the deposit can be seen.
  await page.getByText('Não sabemos se o depósito foi feito.').waitFor();
  await page.getByRole('button', { name: 'todas as operações' }).click();
  await rows(page).first().getByText('100.00 BRL').waitFor();
  // Exactly one booking: 250 and 100 make 350, and a second deposit would add 450 to the list.
  expect((await bookings(visit)).map(({ balance }) => balance)).toEqual([350]);
});

it('leaves whoever has gone on before the answer to a deposit where they are', async () => {
  const { page, sandbox } = await open('depósito');
  await sandbox.post('answers', { address: DEPOSIT, method: 'POST', hang: true });
  await page.getByRole('button', { name: 'depositar 100.00 BRL' }).click();
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await page.locator('match-row').nth(20).scrollIntoViewIfNeeded();
  const top = () => page.evaluate(() => window.scrollY);
  // Makes sure that the page is scrolled at all, or the same check after the answer would prove
  // nothing.
  expect(await top()).toBeGreaterThan(300);
  // Not awaited here: the listening has to begin before the answer is released.
  const answer = page.waitForResponse((response) => response.url().endsWith(DEPOSIT));
  await sandbox.post('answers/release');
  await (await answer).finished();
  // The new balance shows that the app has dealt with the answer, so the position is not read
  // before it could have jumped.
  await page.locator('.header').getByText('350 BRL').waitFor();
  expect(await top()).toBeGreaterThan(300);
});

describe('the cancellation of a withdrawal', () => {
  it('is sent once, and for the row whose question was accepted', async () => {
    const { page, sandbox } = await open('aguardando-retiradas');
    // The question is opened for the first row and refused in both ways, by closing and by the
    // button. Neither may leave anything behind that the acceptance for the second row would set
    // off as well.
    await crosses(page).first().click();
    await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();
    await crosses(page).first().click();
    await page.getByRole('button', { name: 'Cancelar', exact: true }).click();
    await sandbox.post('answers', { address: CANCEL, hang: true });
    await crosses(page).nth(1).click();
    const ok = page.getByRole('dialog').getByRole('button', { name: 'Ok' });
    // Both clicks come before the page can react to the first one. The count at the end shows that
    // one request went out.
    await ok.evaluate((element: HTMLElement) => [1, 2].forEach(() => element.click()));
    await expect.poll(() => crosses(page).nth(1).isDisabled()).toBe(true);
    // The answer comes into the dialog in which another row's question would stand.
    expect(await crosses(page).first().isDisabled()).toBe(true);
    await sandbox.post('answers/release');
    await page.getByText('Retirada cancelada.').waitFor();
    await rows(page).filter({ hasText: '1200.00 BRL' }).waitFor({ state: 'detached' });
    expect(await sandbox.countRequests(CANCEL)).toBe(1);
  });

  // A refusal with a reason shows the operator's words, one without a reason a general text. After
  // a 502 nobody knows the outcome, so the text must not claim that the cancellation has failed.
  it.each([
    [{ body: { success: false } }, 'Não foi possível concluir. Tente novamente.'],
    [{ status: 400, body: { detail: 'Já foi paga.' } }, 'Já foi paga.'],
    [{ status: 400, body: {} }, 'Não foi possível concluir. Tente novamente.'],
    [{ status: 502 }, 'Não sabemos se a retirada foi cancelada.'],
  ])('leaves the row when the answer is %j', async (answer, text) => {
    const { page, sandbox } = await open('aguardando-retiradas');
    await sandbox.post('answers', { address: CANCEL, ...answer });
    await crosses(page).first().click();
    await confirm(page);
    await page.getByRole('dialog', { name: 'Retirada' }).getByText(text).waitFor();
    await confirm(page);
    // Both withdrawals must still be there with their buttons, ready for another try.
    expect(await crosses(page).count()).toBe(2);
  });
});

it.each([
  ['depósito', 'on_deposit'],
  ['saque', 'on_withdrawal'],
])('asks on the page "%s" for the data that the operator needs first', async (path, moment) => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // The account is changed before the page opens, as the wish for missing data comes with the
  // user's info.
  await sandbox.put('accounts/marina', { info: { missing_data_popup: [moment] } });
  await page.goto(`/br/pagamentos/${path}/`);
  await page.getByLabel('CPF').fill('123.456.789-09');
  await page.getByRole('button', { name: 'Enviar' }).click();
  await page.getByLabel('CPF').waitFor({ state: 'hidden' });
  await page.reload();
  // Matches the field of either page, "valor do depósito" as well as "valor da retirada".
  await page.getByLabel(/^valor d/).waitFor();
  // Waits until the info has been asked for again. A missing dialog means something only after
  // that, as it could otherwise just not have opened yet.
  await expect.poll(() => sandbox.countRequests('/op/user/user/info/')).toBeGreaterThan(1);
  expect(await page.getByRole('dialog').count()).toBe(0);
});

it('lets a visitor deposit once the user has signed in from that page', async () => {
  const { page } = await visitor('/br/pagamentos/');
  await page.getByRole('button', { name: 'entrar' }).click();
  await page.getByLabel('email or username').fill('rafael');
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  await page.keyboard.press('Enter');
  // No page is opened in between: the one that was there for the visitor has to turn into the
  // user's by itself.
  await page.getByRole('button', { name: 'depositar 100.00 BRL' }).click();
  await page.getByText('Seu depósito de 100.00 BRL foi creditado.').waitFor();
});

it('shows nothing of the former user on a page that was left open', async () => {
  const { page, sandbox } = await open('histórico');
  await rows(page).first().waitFor();
  // Nothing else can tell the page before the press that the session is over.
  await page.route(/\/usertransactions\/\?page=2/, async (route) => {
    // The session ends while the request for the second page is on its way, so its answer is the
    // first sign of that. The rows already on the screen must go then too.
    await sandbox.delete('accounts/marina/session');
    await route.continue();
  });
  await page.getByRole('button', { name: '2', exact: true }).click();
  await rows(page).first().waitFor({ state: 'detached' });
  await page.getByRole('navigation', { name: 'Painel do usuário' }).waitFor();
});
