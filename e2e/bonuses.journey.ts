/*
 * Journeys in a browser through the bonus and points pages. `visitor` hands over a page and the
 * sandbox behind it; a test that needs special accounts or answers prepares them there before the
 * step that asks for them, then acts on the page as a user would and compares rows, amounts or the
 * number of requests. Locators look the page up anew at each use, so one constant serves before
 * and after a change. Reads such as `count` and `allInnerTexts` don't wait, which is why a wait or
 * a poll goes before them.
 */
import type { Page } from 'playwright-core';
import { comeBackUntil } from './come-back';
import { signIn, visitor } from './visitor';

const WALLET = '/op/wallet/api/user';
const QUEUE = `${WALLET}/get-user-bonus-queue/`;
const CANCEL_WAITING = `${WALLET}/cancel-user-bonus-queue-item/`;

/** The rows below this heading. */
const rows = (page: Page, part: string) => page.locator(`${part} tbody tr`);
/**
 * A text in `hasText` may stand anywhere in the entry, so the label alone finds the entry with its
 * amount.
 */
const amount = (page: Page, label: string) => page.locator('.facts__entry', { hasText: label });

it('shows where the money stands, and moves and cancels the bonuses that wait', async () => {
  const { page } = await visitor('/br/my-bonuses', { user: 'helena' });
  // The browser keeps the address percent-encoded, so the `í` has to be encoded before the
  // comparison.
  await page.waitForURL(encodeURI('/br/meus-bonus/disponível/'));
  await amount(page, 'Salto total').getByText('268,50 BRL').waitFor();
  await amount(page, 'Bônus em espera').getByText('80,00 BRL').waitFor();
  await expect.poll(() => rows(page, 'given-bonuses').count()).toBe(2);

  const waiting = rows(page, 'enqueued-bonuses');
  const buttons = () => waiting.first().getByRole('button').allInnerTexts();
  await waiting.first().getByText('50 BRL').waitFor();
  // Nothing waits above the first row, so it has no ACIMA.
  expect(await buttons()).toEqual(['ABAIXO', 'CANCELAR']);
  // Enter instead of a click, because the focus afterwards is part of the test. The 50 BRL go from
  // the first row to the second, and 20 BRL take their place.
  await waiting.first().getByRole('button', { name: 'ABAIXO' }).press('Enter');
  await waiting.first().getByText('20 BRL').waitFor();
  // The keyboard goes with the row.
  await expect.poll(() => waiting.nth(1).locator('button:focus').count()).toBe(1);
  // By now the second row is the one that was moved: 80,00 less its 50 leaves 30,00, and two rows.
  await waiting.nth(1).getByRole('button', { name: 'CANCELAR' }).click();
  await amount(page, 'Bônus em espera').getByText('30,00 BRL').waitFor();
  await expect.poll(() => waiting.count()).toBe(2);

  await page.evaluate(() => scrollTo(0, 300));
  await page.getByRole('link', { name: 'Expired' }).click();
  await rows(page, 'expired').filter({ hasText: 'Concluído' }).waitFor();
  // Read only after the rows of the other tab have come, so that a jump to the top on the way
  // there would show.
  expect(await page.evaluate(() => scrollY)).toBeGreaterThan(0);
  expect(await rows(page, 'expired').count()).toBe(2);
  await page.getByRole('link', { name: 'Rodada grátis' }).click();
  await rows(page, 'freespin').filter({ hasText: 'Jardim das Frutas' }).waitFor();
});

it('cancels only the bonus whose question was accepted, and stays where the user has scrolled to', async () => {
  const { page, sandbox } = await visitor('/br/configurações/saldo', { user: 'helena' });
  const waiting = rows(page, 'bonus-queue');
  const cancel = (index: number) => waiting.nth(index).getByRole('button', { name: 'Cancelar este bônus' }).click();
  const dialog = page.getByRole('dialog', { name: 'Você tem certeza?' });
  await rows(page, 'expired-bonuses').first().waitFor();
  await cancel(0);
  await dialog.getByText('50,00 BRL + 50,00 BRL').waitFor();
  // Nothing scrolls here by hand: the click has brought the button into view, and the open dialog
  // must not send the page back to the top.
  const place = await page.evaluate(() => scrollY);
  expect(place).toBeGreaterThan(0);
  await dialog.getByRole('button', { name: 'Fechar' }).click();
  await cancel(1);
  // Without `exact` a name fits any button that contains it, such as the `Sim, eu quero` further
  // down.
  await dialog.getByRole('button', { name: 'Sim', exact: true }).click();
  await expect.poll(() => waiting.count()).toBe(2);
  // The second row is gone, and its neighbours keep their order.
  expect(await waiting.allInnerTexts()).toEqual([
    expect.stringContaining('100,00 BRL') as string,
    expect.stringContaining('20,00 BRL') as string,
  ]);
  // Two questions were opened, but the one left with Fechar has sent nothing.
  expect(await sandbox.countRequests(CANCEL_WAITING)).toBe(1);

  const active = rows(page, 'active-bonuses');
  await active.getByRole('button', { name: 'Cancelar este bônus' }).click();
  await dialog.getByText('15.00 BRL + 8.50 BRL').waitFor();
  await dialog.getByRole('button', { name: 'Sim, eu quero' }).click();
  await expect.poll(() => active.count()).toBe(1);
  // The cancelled bonus doesn't vanish, it turns up among the expired ones.
  await rows(page, 'expired-bonuses').filter({ hasText: 'Cancelado' }).waitFor();
});

it('keeps the page of a long queue in the address, and leads back when it is empty', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'helena' });
  // Bonuses of 1 to 11 BRL: ten fill the first page, and the one of 11 BRL is alone on the second.
  const waitingBonuses = Array.from({ length: 11 }, (_, index) => ({ bonus_amount: index + 1 }));
  await sandbox.put('accounts/helena', { bonuses: { waiting: waitingBonuses } });
  await page.goto('/br/meus-bonus/disponível?bonus-queue-page=2');
  const waiting = rows(page, 'enqueued-bonuses');
  await waiting.getByText('11 BRL').waitFor();
  // Both texts belong to a single row. As the last of the queue it has no ABAIXO, but it does have
  // ACIMA, although the bonus above it is on the other page.
  expect(await waiting.getByRole('button').allInnerTexts()).toEqual(['ACIMA', 'CANCELAR']);
  await waiting.getByRole('button', { name: 'CANCELAR' }).click();
  // The second page is empty now, and the ten rows of the first appear without a step by the user.
  await expect.poll(() => waiting.count()).toBe(10);
  expect(await waiting.last().getByRole('button').allInnerTexts()).toEqual(['ACIMA', 'CANCELAR']);
  // A kept address may name a page that has gone since. It has to end at page 1, in the rows as
  // well as in the address.
  await page.goto('/br/meus-bonus/disponível?bonus-queue-page=2');
  await expect.poll(() => waiting.count()).toBe(10);
  await page.waitForURL('**?bonus-queue-page=1');
});

it('never takes what could not load for an empty list, and offers another try', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'helena' });
  const body = { error_message: 'A carteira está em manutenção.' };
  await sandbox.post('answers', { address: QUEUE, status: 400, body });
  // The page's statistics ask for the details, too.
  await sandbox.post('answers', { address: '/op/user/user/details/', status: 500, times: 2 });
  await page.goto('/br/meus-bonus/');
  await page.getByText(body.error_message).waitFor();
  const retry = (part: string) => page.locator(part).getByRole('button', { name: 'Tentar novamente' });
  // Counted only once the error is on the page; before that the text could be missing just because
  // nothing had been drawn.
  expect(await page.getByText('nenhum bônus na fila').count()).toBe(0);
  await retry('enqueued-bonuses').click();
  await rows(page, 'enqueued-bonuses').first().waitFor();
  // Each part recovers on its own: the queue has its rows again while the details still offer
  // their button.
  await retry('profile-details').click();
  await amount(page, 'Salto total').getByText('268,50 BRL').waitFor();
});

// Three bonuses wait at first. The refusal with 400 leaves all three and shows the server's own
// words. In the second case the cancellation is carried out but answered with 502, so the app can
// only say that it doesn't know, while the list shows the two that are left.
it.each([
  [{ status: 400, body: { error_message: 'Este bônus já foi aplicado.' } }, 'Este bônus já foi aplicado.', 3],
  [{ carriedOut: 'first', status: 502 }, 'Não sabemos se a mudança foi feita.', 2],
])('after a cancellation with the answer %j says "%s", and lists the %i that wait', async (answer, text, count) => {
  const { page, sandbox } = await visitor('/br/meus-bonus/', { user: 'helena' });
  await sandbox.post('answers', { address: CANCEL_WAITING, ...answer });
  const waiting = rows(page, 'enqueued-bonuses');
  await waiting.first().getByRole('button', { name: 'CANCELAR' }).click();
  await page.getByText(text).waitFor();
  await expect.poll(() => waiting.count()).toBe(count);
});

it('shows nothing of the former user to who signs in over them', async () => {
  const { page } = await visitor('/br/meus-bonus/', { user: 'helena' });
  await rows(page, 'enqueued-bonuses').first().waitFor();
  await signIn(page, 'marina');
  // Each return to the app asks who the user is, unless the last answer is fresh.
  const empty = page.getByText('No momento, você não tem nenhum bônus na fila');
  await comeBackUntil(page, () => empty.isVisible());
  // For the first user this entry says 268,50.
  await amount(page, 'Salto total').getByText('250,00 BRL').waitFor();
});

describe('the points', () => {
  const POINTS = '/op/user/user/points/';

  it('become money once, however often the button is pressed', async () => {
    const { page, sandbox } = await visitor('/br/pontos-kr/', { user: 'helena' });
    await page.getByRole('button', { name: 'Trocar Pontos' }).click();
    const dialog = page.getByRole('dialog', { name: 'Resgatar Pontos' });
    await dialog.getByText('trocar 400 pontos para 4,00 BRL?').waitFor();
    // Limited to POST, as the offer in the dialog comes from the same address.
    await sandbox.post('answers', { address: POINTS, method: 'POST', hang: true });
    const exchange = dialog.getByRole('button', { name: 'Trocar' });
    // Both clicks happen in one go inside the page, before it can draw the button as disabled.
    // Playwright's own click would wait for an enabled button and so never try the second press.
    await exchange.evaluate((button: HTMLElement) => [1, 2].forEach(() => button.click()));
    await expect.poll(() => exchange.isDisabled()).toBe(true);
    await sandbox.post('answers/release');
    await dialog.getByText('Adicionamos fundos à sua conta.').waitFor();
    // 100 points are worth 1 BRL: 400 of the 450 points give 4,00, which lifts the balance from
    // 248.5 to 252.5.
    await page.locator('.header').getByText('252.5 BRL').waitFor();
    expect(await sandbox.countRequests(POINTS, 'POST')).toBe(1);

    await dialog.getByRole('button', { name: 'Fechar' }).click();
    await page.locator('points').getByText('50 P', { exact: true }).waitFor();
    await page.getByRole('button', { name: 'Trocar Pontos' }).click();
    await dialog.getByText('Você não tem pontos suficientes (50).').waitFor();
  });

  it('ask nothing on the next page when their offer comes late', async () => {
    const { page, sandbox } = await visitor('/br/pontos-kr/', { user: 'helena' });
    await sandbox.post('answers', { address: POINTS, hang: true });
    await page.getByRole('button', { name: 'Trocar Pontos' }).click();
    await page.locator('.main-nav').getByRole('link', { name: 'Ao Vivo' }).click();
    await page.locator('match-row').first().waitFor();
    await sandbox.post('answers/release');
    // Opening a match after the release gives the late offer time to arrive, and a dialog over the
    // page would get in the way of this click.
    await page.locator('match-row').first().click();
    await page.locator('.market-entry').first().waitFor();
    expect(await page.locator('body.modal-open').count()).toBe(0);
  });

  it('have no page when the operator has switched it off', async () => {
    const { page, sandbox } = await visitor(undefined);
    await sandbox.put('remote-config', { kr_points_lp_enabled: 'false' });
    // Listening starts together with the visit, or the answer could pass unnoticed. The browser
    // has received the switched-off value before the points page is asked for.
    await Promise.all([page.waitForResponse('**/op/remote-config'), page.goto('/br/')]);
    await page.goto('/br/kr-points');
    await page.waitForURL('/br/');
    await page.locator('match-row').first().waitFor();
  });
});

it('explains the betting bonus to who signs in, and counts its time down', async () => {
  const { page } = await visitor('/br/(modal:bonus)', { user: 'rafael' });
  const dialog = page.getByRole('dialog', { name: 'bônus' });
  await dialog.getByText('50 BRL').waitFor();
  // Only the form is compared, such as `6 dias 04:15:09`, because the value changes every second.
  await dialog.getByText(/\d+ dias \d\d:\d\d:\d\d/).waitFor();
  await dialog.getByRole('button', { name: 'Fechar' }).click();
  await page.waitForURL('/br/');
});
