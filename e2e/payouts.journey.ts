/*
 * Pays won coupons and vouchers at a shop's till and looks at who is told to hand over the money.
 * A coupon is scanned, start opens the question and confirm sends the request; the journeys differ
 * in what becomes of that request or its answer, which is ordered from the sandbox beforehand. A
 * page that has its own answer tells the amount, one that cannot know who paid asks the cashier to
 * check first, and one that comes second just tells when and where. The scripted terminal records
 * what was printed and how often the drawer opened.
 */
import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { profileOptions } from './browser-options';
import { bet, kiosk, wait } from './kiosk';
import { setPayoutTime } from './payout-time';
import { readCodes } from './printed-codes';
import { signIn, visitor, Visitor } from './visitor';

const PAYOUTS = '/op/betslips/cashout/';

interface Bet {
  readonly uuid: string;
  readonly status: { readonly label: string };
  readonly bets: readonly { readonly betItems: readonly { readonly match: { readonly id: string } }[] }[];
}

/** A cashier at the till, whose customer has brought a coupon that has won. */
async function till(): Promise<Visitor & { readonly coupon: string }> {
  const visit = await visitor(undefined, { edition: 'terminal', size: '1080x1920', user: 'camila' });
  const { page } = visit;
  // A plain file of the same origin: requests from here carry the cashier's session, while the app
  // itself is not running yet.
  await page.goto('/app-config.js');
  const bets = await page.evaluate(async () => {
    const answer = await fetch('/op/betslips/paginated/?limit=50', { headers: { device: 'mobile' } });
    return ((await answer.json()) as { data: Bet[] }).data;
  });
  // Takes the first won bet among the 50 that are asked for.
  const coupon = bets.find(({ status }) => status.label === 'won')?.uuid ?? '';
  await scan(page, coupon);
  return { ...visit, coupon };
}

/** Somebody else, at another till of the same shop. */
async function cashier({ page, origin }: Pick<Visitor, 'page' | 'origin'>, login: string): Promise<Page> {
  // A context of its own keeps its own cookies, so that two cashiers can be signed in at the same
  // time in one browser.
  const context = await page
    .context()
    .browser()!
    .newContext({ baseURL: origin, ...profileOptions('1080x1920') });
  // Registered before the sign-in, so that the context is closed even if that fails.
  onTestFinished(() => context.close());
  const other = await context.newPage();
  await signIn(other, login);
  return other;
}

async function scan(page: Page, coupon: string): Promise<void> {
  // Opens the address that a scan leads to. This loads the document anew, which also undoes a
  // clock set by setPayoutTime.
  await page.goto(`/br/minhas-apostas/${coupon};redirectedFromScanner=true?machine=sellpoint-1`);
}

/**
 * An exact name is also compared by case: "Pagamento" is the button on the page, "pagamento" the
 * one in the dialog.
 */
const start = (page: Page) => page.getByRole('button', { name: 'Pagamento', exact: true }).click();
const confirm = (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'pagamento', exact: true });
/** The bet was paid in this shop, but nobody knows by whom. */
const doubt = (page: Page) =>
  page
    .getByRole('dialog', { name: 'Confira antes de pagar' })
    .filter({ hasText: /30\.80 BRL, .*\d\d:\d\d, Korvano Santa Aurora.* só se nenhum outro caixa/ });
const whenAndWhere = (page: Page) => page.getByText(/^\s*Pago: .*\d\d:\d\d Korvano Santa Aurora/);

it('pays a bet once, tells the amount until the money is handed over, and prints the confirmation', async () => {
  const { page, sandbox } = await till();
  await sandbox.post('answers', { address: PAYOUTS, method: 'POST', hang: true });
  await start(page);
  await page.getByText('Prepare o dinheiro, mas não pague ainda').waitFor();
  // The drawer opens with the question already, so that the cashier can prepare the money before
  // the bet is paid.
  expect(await page.evaluate(() => window.scriptedTerminal!.drawerOpenings)).toBe(1);
  // The second press must not send another request, which the count of 1 further down confirms.
  await confirm(page).dblclick();
  await expect.poll(() => confirm(page).isDisabled()).toBe(true);
  // Closed while the answer is still held back: the dialog with the amount has to come
  // nevertheless.
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();
  await sandbox.post('answers/release');
  const dialog = page.getByRole('dialog', { name: 'O bilhete foi pago' });
  await dialog.getByText('FAVOR PAGAR O VALOR DE 30.80 BRL').waitFor();
  await expect.poll(() => page.evaluate(() => window.scriptedTerminal!.printed.length), wait).toBe(1);
  // After a short loss of the network the page asks for the bet once more.
  const header = page.locator('.header');
  await page.context().setOffline(true);
  await header.getByRole('button', { name: 'log in' }).waitFor();
  // The listening begins before the network is back, or the request could slip through.
  const paidBet = page.waitForResponse(/\/betslips\/details\//);
  await page.context().setOffline(false);
  await paidBet;
  await header.getByText('Camila').waitFor();
  // The amount has stayed in sight through the loss of the network and the renewed reading of the
  // bet, until this press.
  await dialog.getByRole('button', { name: 'confirmar' }).click();
  await whenAndWhere(page).waitFor();
  expect(await page.getByRole('button', { name: 'Pagamento', exact: true }).count()).toBe(0);
  expect(await sandbox.countRequests(PAYOUTS, 'POST')).toBe(1);

  await page.getByRole('button', { name: 'Imprimir a confirmação do pagamento' }).click();
  const form = page.getByRole('dialog', { name: 'confirmação de pagamento' });
  await form.getByLabel('nome', { exact: true }).fill('Rafael');
  await form.getByLabel('sobrenome').fill('Brandão');
  await form.getByLabel('carteira de identidade').fill('1234567890');
  await form.getByRole('button', { name: 'imprimir' }).click();
  // Ten digits are refused and nothing is printed; with an eleventh the form is accepted. The
  // printer then has two papers, one from the payment and one from here.
  await form.getByText('carteira de identidade inválida').waitFor();
  await form.getByLabel('carteira de identidade').fill('12345678901');
  await form.getByRole('button', { name: 'imprimir' }).click();
  await expect.poll(() => page.evaluate(() => window.scriptedTerminal!.printed.length), wait).toBe(2);
});

it('tells when, where and how much was paid when the answer is lost, and pays the bet when the request was lost', async () => {
  const { page, sandbox } = await till();
  // The request is cut off without having been carried out, so the bet is still unpaid and may be
  // paid with the next press.
  await sandbox.post('answers', { address: PAYOUTS, method: 'POST', carriedOut: 'never', cut: 0 });
  await start(page);
  await confirm(page).click();
  await page.getByText('Não pode ser pago').waitFor();
  expect(await whenAndWhere(page).count()).toBe(0);

  // Works on the document that is open now, so it has to come after the scan and before the
  // payment.
  await setPayoutTime(page, sandbox);
  await sandbox.post('answers', { address: PAYOUTS, method: 'POST', carriedOut: 'first', cut: 0 });
  // This time the bet is paid, but the answer is lost and the first look at the bet fails too. The
  // page can say at first only that it does not know, and asks for the check once it has learned
  // of the payment.
  await sandbox.post('answers', { address: '/op/betslips/details/', status: 500 });
  await confirm(page).click();
  await page.getByText('Não sabemos se o bilhete foi pago.').waitFor();
  await doubt(page).getByRole('button', { name: 'confirmar' }).click();
  await whenAndWhere(page).waitFor();
  // Without an answer of its own the till prints nothing.
  expect(await page.evaluate(() => window.scriptedTerminal!.printed.length)).toBe(0);
});

it('leaves it to the cashiers who hands the money over when the request of one was lost and another one has paid', async () => {
  const { page, origin, sandbox, coupon } = await till();
  const other = await cashier({ page, origin }, 'joaquim');
  await scan(other, coupon);
  // The second till has its question open before anything is paid, so it can still pay later on.
  await start(other);
  await setPayoutTime(page, sandbox);
  await sandbox.post('answers', { address: PAYOUTS, method: 'POST', carriedOut: 'never', hang: true });
  await start(page);
  await confirm(page).click();
  // The request must have reached the operator before the page is left. It is never carried out,
  // so this cashier has tried to pay but has not.
  await expect.poll(() => sandbox.countRequests(PAYOUTS, 'POST')).toBe(1);
  await page.goto('/app-config.js');

  await confirm(other).click();
  await other.getByText('FAVOR PAGAR O VALOR DE 30.80 BRL').waitFor();
  await scan(page, coupon);
  await doubt(page).waitFor();
  // To be told the amount as well would make two cashiers pay out the same 30.80 BRL.
  expect(await page.getByText('FAVOR PAGAR O VALOR DE').count()).toBe(0);
});

it('tells a cashier once that the bet was paid whose page was loaded anew before the answer', async () => {
  const { page, sandbox } = await till();
  await setPayoutTime(page, sandbox);
  await sandbox.post('answers', { address: PAYOUTS, method: 'POST', carriedOut: 'first', hang: true });
  await start(page);
  await confirm(page).click();
  await expect.poll(() => sandbox.countRequests(PAYOUTS, 'POST')).toBe(1);
  // The operator has paid, but the page that waited for the answer is gone. The new one finds a
  // paid bet and has to ask.
  await page.reload();
  await doubt(page).waitFor();
  // The question was left unanswered, and must not come back all the same.
  await page.reload();
  // Stands for a page that has finished loading, since the counts below do not wait.
  await page.getByRole('button', { name: 'Imprimir a confirmação do pagamento' }).waitFor();
  expect([await whenAndWhere(page).count(), await doubt(page).count()]).toEqual([1, 0]);
});

it('tells the amount also to a cashier who has left the page before the answer', async () => {
  const { page, sandbox } = await till();
  await sandbox.post('answers', { address: PAYOUTS, method: 'POST', hang: true });
  await start(page);
  await confirm(page).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();
  await page.getByRole('link', { name: 'Esportes' }).last().click();
  await page.waitForURL(/pre-jogos/);
  await sandbox.post('answers/release');
  // The app holds on to the payment beyond the page that began it, and tells the amount on
  // whatever page the cashier is now.
  await page.getByText('FAVOR PAGAR O VALOR DE 30.80 BRL').waitFor();
});

it('tells the slower of two cashiers when and where the bet was paid', async () => {
  const { page, origin, coupon } = await till();
  const other = await cashier({ page, origin }, 'joaquim');
  await scan(other, coupon);
  await start(other);
  // Both questions are open before either is confirmed, so the second cashier acts on a page that
  // still takes the bet for unpaid.
  await start(page);
  await confirm(page).click();
  await page.getByRole('dialog', { name: 'O bilhete foi pago' }).waitFor();
  await confirm(other).click();
  await whenAndWhere(other).waitFor();
  expect(await other.evaluate(() => window.scriptedTerminal!.printed.length)).toBe(0);
});

it('tells a cashier how a bet has ended whose coupon was scanned before', async () => {
  const machine = await kiosk();
  const { page, sandbox } = machine;
  await page.locator('button.odds:enabled').first().click();
  const answer = page.waitForResponse((response) => response.url().endsWith('/op/betslips/'));
  await bet(machine);
  // The answer to the placement gives the coupon's id for the scan and the match that has to end.
  const { uuid, bets } = (await (await answer).json()) as Bet;
  const other = await cashier(machine, 'camila');
  await scan(other, uuid);
  const details = other.locator('my-bets-details');
  await details.getByText('Aberta').first().waitFor();
  await sandbox.put('outcomes', { delay: 0 });
  // The end of the match settles the bet, now without delay. The till's page is not loaded again
  // and must show the change by itself.
  await sandbox.patch(`matches/${bets[0]!.betItems[0]!.match.id}`, { status: 'closed' });
  await details
    .getByText(/Perdida|Ganha/)
    .first()
    .waitFor();
});

it('pays the voucher of a kiosk once, whoever scans it', async () => {
  const machine = await kiosk();
  await machine.insert(50);
  await expect.poll(() => machine.money.innerText(), wait).toContain('50.00');
  await machine.money.click();
  const printed = () => machine.page.evaluate(() => window.scriptedTerminal!.printed);
  await expect.poll(async () => (await printed()).length, wait).toBe(1);
  // The voucher's code is read from the printed paper, the way a scanner would get it.
  const [voucher = ''] = await readCodes(machine.page, await printed());

  const [camila, joaquim] = [await cashier(machine, 'camila'), await cashier(machine, 'joaquim')];
  // Both cashiers get as far as the question before one of them pays, so that neither page knows
  // of the other's payment.
  for (const page of [camila, joaquim]) {
    await scan(page, voucher);
    await start(page);
    await page.getByText('Para o pagamento 50.00 BRL').waitFor();
  }
  await confirm(camila).click();
  await camila.getByRole('dialog', { name: 'O bilhete foi pago' }).waitFor();
  await confirm(joaquim).click();
  await whenAndWhere(joaquim).waitFor();
  // The one who came second gets no paper that could pass for a payment.
  expect(await joaquim.evaluate(() => window.scriptedTerminal!.printed.length)).toBe(0);
});
