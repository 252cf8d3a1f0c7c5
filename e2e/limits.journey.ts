/*
 * Drives the pages for limits and breaks in a browser and checks that what a player sets is what
 * the operator holds. Each journey opens a page through visitor, which also hands over the
 * sandbox; there the test moves the clock, plans answers, holds them back and counts requests. An
 * answer has to be planned before the step that sends its request, and one that hangs is let go by
 * answers/release. The two main accounts differ: helena's form has a field for each kind and
 * period, found by data-e2e, while otavio's takes an amount per kind, found by label.
 */
import type { Locator, Page } from 'playwright-core';
import { comeBackUntil } from './come-back';
import { isInSight } from './in-sight';
import { openSignIn, signInByPassword, signOut, userButton } from './sign-in-dialog';
import { signIn, type Visitor, visitor } from './visitor';

/**
 * Reading and saving share this address, so a plan or count that means only one of them has to
 * name the method, GET or POST.
 */
const LIMITS = '/op/wallet/api/user/set-limit/';
const BREAKS = '/op/user/user/time_block/';
const PAGE = '/br/configurações/jogo-responsavel';

/** One line of a parallel account, such as "Depósito", "Diário". */
const line = (page: Page, kind: string, period: string): Locator =>
  page.locator('.limits__group').filter({ hasText: kind }).getByRole('row').filter({ hasText: period });
/**
 * The name must match whole and in its case: "Estabelecer Limite" and "Estabelecer limite" are
 * different buttons here. A Locator as first argument narrows the search to one row or dialog.
 */
const press = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true }).click();

async function shutAccount(page: Page): Promise<void> {
  // This only opens the confirmation. Its button bears the same name, which is why the second
  // press searches inside the dialog.
  await page.getByRole('button', { name: 'Bloquear minha conta' }).first().click();
  await press(page.getByRole('dialog', { name: 'Pausa curta Confirmação' }), 'Bloquear minha conta');
}

/** By its button, not by the cross above it. */
const leaveError = (page: Page) => page.getByRole('dialog', { name: 'Erro' }).getByText('Fechar').click();

/**
 * Returns right after "Salvar" without waiting for the answer, so that callers can meet an error
 * or an answer that is held back; each waits for the outcome itself. The form has to be closed at
 * the start, as the first press opens it. The name is a data-e2e value: deposit_D is the daily
 * deposit, deposit_M the monthly one.
 */
async function setLimit({ page }: Visitor, name: string, amount: string): Promise<void> {
  await press(page, 'Estabelecer Limite');
  await page.locator(`[data-e2e=${name}]`).fill(amount);
  await press(page, 'Salvar');
}

it('holds a stricter limit at once, also for the next deposit, and a wider one a day later', async () => {
  const visit = await visitor(PAGE, { user: 'helena' });
  const { page, sandbox } = visit;
  await line(page, 'Depósito', 'Diário').getByText('300,00 BRL').waitFor();
  // 700 a month is refused for being less than the weekly limit. The form stays open with what was
  // typed, so the monthly field has to be emptied before the daily limits can be saved.
  await setLimit(visit, 'deposit_M', '700');
  await leaveError(page);
  await page.getByText('Menor que o limite semanal.').waitFor();
  await page.locator('[data-e2e=deposit_M]').fill('');
  await page.locator('[data-e2e=deposit_D]').fill('100');
  await page.locator('[data-e2e=lost_D]').fill('150');
  await press(page, 'Salvar');
  await line(page, 'Depósito', 'Diário').getByText('100,00 BRL').waitFor();
  await line(page, 'Perda', 'Diário').getByText('150,00 BRL').waitFor();

  // The hours add up. After 23 the loss limit in force is still 100, after 23 + 2 = 25 the wider
  // 150 has taken its place. Reloading makes the page read the limits at the new time.
  for (const [hours, limit] of [
    [23, '100,00 BRL'],
    [2, '150,00 BRL'],
  ] as const) {
    await sandbox.post('time', { seconds: hours * 3600 });
    await page.reload();
    await line(page, 'Perda', 'Diário').getByRole('cell').first().getByText(limit).waitFor();
  }

  // The daily deposit limit went from 300 down to 100 without any wait, so 101 is already too
  // much.
  await page.goto('/br/pagamentos/');
  await page.getByLabel('valor do depósito').fill('101');
  await press(page, 'depositar 101.00 BRL');
  await page.getByText('Este depósito passa do seu limite.').waitFor();
});

it('reads limits and deposits as the page writes amounts, and shows what it has read', async () => {
  // An account with a limit for each period has them on another page.
  const { page } = await visitor('/br/configurações/meus-limites', { user: 'helena' });
  await press(page, 'Estabelecer Limite');
  const held = page.locator('[data-e2e=deposit_D]');
  // The caret goes behind the last decimal, where another 0 would be the third. The field must not
  // take it and still read 300.00.
  await held.press('End');
  await held.press('0');
  expect(await held.inputValue()).toBe('300.00');
  const field = page.locator('[data-e2e=deposit_M]');
  // Typed key by key, since fill would set the whole text at once. Halfway, at "12,5", the comma
  // could still be a decimal sign; only the point that follows shows that it parted thousands.
  // Both ways of writing must end as 12500.00.
  for (const amount of ['12,500.00', '12.500,00']) {
    await field.fill('');
    await field.pressSequentially(amount);
    expect(await field.inputValue()).toBe('12500.00');
  }
  await press(page, 'Salvar');
  await line(page, 'Depósito', 'Mensal').getByText('12.500,00 BRL').waitFor();

  await page.goto('/br/pagamentos/');
  const deposit = page.getByLabel('valor do depósito');
  // A lone comma before three digits could mean 100.5 or 100500. The button then names no amount,
  // which the exact name "depositar" checks. In "1.000,50" the two signs settle it: 1000.50.
  await deposit.fill('100,500');
  await page.getByRole('button', { name: 'depositar', exact: true }).waitFor();
  await deposit.fill('');
  await deposit.pressSequentially('1.000,50');
  await press(page, 'depositar 1000.50 BRL');
  await page.getByText('Este depósito passa do seu limite.').waitFor();
});

// The first two words of a row fill the title: how the page is left, and at which moment the
// reading of the limits stalls. The function does the leaving. Its reload waits for "commit"
// alone, because a full load could wait for answers that are still held back.
it.each([
  ['closed', 'is pressed', (page: Page) => page.close()],
  ['closed', 'is typed', (page: Page) => page.close()],
  ['loaded anew', 'is typed', (page: Page) => page.reload({ waitUntil: 'commit' })],
])(
  'holds a limit whose page is %s right after the press, also when the line stalls as it %s',
  async (_, when, leave) => {
    const { page, sandbox } = await visitor(PAGE, { user: 'helena' });
    // Opened in the same context, so that it shares the session and is still there when the first
    // page has been closed.
    const next = await page.context().newPage();
    const stall = () => sandbox.post('answers', { address: LIMITS, method: 'GET', hang: true });
    await press(page, 'Estabelecer Limite');
    if (when === 'is typed') {
      await stall();
    }
    // Listening starts before the field is filled, because filling it is what sends the reading; a
    // later start could miss it.
    const reading = page.waitForRequest((request) => request.url().includes(LIMITS));
    await page.locator('[data-e2e=deposit_D]').fill('90');
    // Here the reading that typing sets off must be answered before the stall is planned.
    // Otherwise the plan would catch that one and not the reading that follows the press.
    if (when === 'is pressed') {
      await (await reading).response();
      await stall();
    }
    await reading;
    await press(page, 'Salvar');
    await leave(page);
    // The first page can't be asked any more, so the sandbox has to tell that the change went out,
    // and once only. It must arrive while the reading is still held, as the release comes after
    // this line.
    await expect.poll(() => sandbox.countRequests(LIMITS, 'POST')).toBe(1);
    await sandbox.post('answers/release');
    await next.goto(PAGE);
    await line(next, 'Depósito', 'Diário').getByText('90,00 BRL').waitFor();
  },
);

it('leaves the other limits of a plain account as they are when one is saved', async () => {
  const { page } = await visitor(PAGE, { user: 'otavio' });
  await press(page, 'Perda');
  await page.getByText('1 dia Perda limit (BRL)').click();
  await page.getByLabel('Perda', { exact: true }).fill('200');
  // Just above the navigation.
  const save = page.getByRole('button', { name: 'Estabelecer limite' });
  // Puts the button's lower edge 70 pixels above that of the window. With a window 800 high and
  // the edge at 1000, it scrolls by 1000 - 800 + 70 = 270, which leaves the edge at 730.
  await save.evaluate((button) => window.scrollBy(0, button.getBoundingClientRect().bottom - window.innerHeight + 70));
  await save.click();
  await expect.poll(() => isInSight(page.getByText('Os novos limites foram salvos.'))).toBe(true);
  // Another period isn't stricter.
  const future = page.locator('.limits__group').filter({ hasText: 'Limites Futuros' }).locator('tbody tr');
  await future.filter({ hasText: 'Perda' }).getByText('200').waitFor();

  await page.goto('/br/configurações/meus-limites');
  const rows = page.locator('tbody tr');
  await rows.filter({ hasText: 'Aposta' }).getByText('semana', { exact: true }).waitFor();
  // Compares the third column in the order of the rows. It also fixes their number at four, so a
  // limit that got lost or doubled by the save fails here. The cells may hold more than the
  // amount.
  expect(await rows.locator('td:nth-child(3)').allInnerTexts()).toEqual(
    ['500.00', '400.00', '250.00', '120'].map((amount) => expect.stringContaining(amount) as string),
  );
  // Clearing a limit doesn't remove its row: the amount becomes 0.00.
  await press(rows.filter({ hasText: 'Aposta' }), 'limpar');
  await page.getByRole('dialog', { name: 'Sucesso' }).getByText('success').waitFor();
  await rows.filter({ hasText: 'Aposta' }).getByText('0.00', { exact: true }).waitFor();
});

it('takes back no limit that was lowered while the page stood open elsewhere', async () => {
  const visit = await visitor(PAGE, { user: 'helena' });
  const { page, sandbox } = visit;
  // The first window must have read 300.00 before the phone lowers it, or it would hold nothing
  // outdated.
  await line(page, 'Depósito', 'Diário').getByText('300,00 BRL').waitFor();
  const phone = await page.context().newPage();
  await phone.goto(PAGE);
  // Only the page is swapped, so the same steps run in the second window of this visit.
  await setLimit({ ...visit, page: phone }, 'deposit_D', '100');
  await line(phone, 'Depósito', 'Diário').getByText('100,00 BRL').waitFor();

  await press(page, 'Estabelecer Limite');
  // Holds back the reading on which the save depends, then lets it fail. Without it the page can't
  // know about the phone's 100, so it must send nothing: the count below stays at 1, the phone's
  // own POST.
  await sandbox.post('answers', { address: LIMITS, method: 'GET', hang: true, status: 503 });
  await page.locator('[data-e2e=lost_D]').fill('150');
  await press(page, 'Salvar');
  await sandbox.post('answers/release');
  await page.getByRole('dialog', { name: 'Erro' }).getByText('nada foi salvo').waitFor();
  await leaveError(page);
  expect(await sandbox.countRequests(LIMITS, 'POST')).toBe(1);
  await press(page, 'Salvar');
  await line(page, 'Perda', 'Diário').getByText('150,00 BRL').waitFor();
  // Had the save carried the old 300.00 along, it would be a wider limit and show only after a
  // day. Looking at once would prove nothing, hence the 25 hours.
  await sandbox.post('time', { seconds: 25 * 3600 });
  await page.reload();
  await line(page, 'Depósito', 'Diário').getByRole('cell').first().getByText('100,00 BRL').waitFor();
});

it('takes back nothing on plain accounts either, where an amount and its period are one limit', async () => {
  const { page, sandbox } = await visitor(PAGE, { user: 'otavio' });
  // Waits until the form has its amounts, so that they are outdated once the phone has saved.
  await page.getByLabel('Aposta', { exact: true }).waitFor();
  const phone = await page.context().newPage();
  await phone.goto(PAGE);
  await press(phone, 'Depósito');
  await phone.getByLabel('Depósito', { exact: true }).fill('');
  // Here the comma is a decimal sign: 12,5 is shown as 12.50 at the end.
  await phone.getByLabel('Depósito', { exact: true }).pressSequentially('12,5');
  await press(phone, 'Estabelecer limite');
  await phone.getByText('Os novos limites foram salvos.').waitFor();

  // Saves without touching a field. What the page read before the phone's change must not go out
  // as a wish to raise the limit again, which would show after the 25 hours below.
  await press(page, 'Estabelecer limite');
  await page.getByText('Os novos limites foram salvos.').waitFor();
  await sandbox.post('time', { seconds: 25 * 3600 });
  await page.goto('/br/configurações/meus-limites');
  await page.locator('tbody tr').filter({ hasText: 'Depósito' }).getByText('12.50', { exact: true }).waitFor();
});

it('keeps a raise that waits when another follows, and says of none that it is saved before it is', async () => {
  const { page, sandbox } = await visitor(PAGE, { user: 'otavio' });
  // Picks the kind first, since the amount field bears that kind as its label. It doesn't wait for
  // the outcome, as the callers do.
  const raise = async (kind: string, amount: string) => {
    await press(page, kind);
    await page.getByLabel(kind, { exact: true }).fill(amount);
    await press(page, 'Estabelecer limite');
  };
  const saved = page.getByText('Os novos limites foram salvos.');
  await raise('Aposta', '700');
  await saved.waitFor();
  // Refuses the next save. By then the message of the first one must be gone, or it would seem to
  // speak for the second.
  await sandbox.post('answers', { address: LIMITS, method: 'POST', status: 400 });
  await press(page, 'Estabelecer limite');
  await page.getByText('Não foi possível salvar os limites.').waitFor();
  expect(await saved.count()).toBe(0);
  await raise('Perda', '900');
  await saved.waitFor();

  await sandbox.post('time', { seconds: 25 * 3600 });
  await page.goto('/br/configurações/meus-limites');
  const rows = page.locator('tbody tr');
  // Both raises are due after 25 hours. The 700 for "Aposta" was still waiting when the 900 for
  // "Perda" was saved, and must not have been dropped by it.
  await rows.filter({ hasText: 'Perda' }).getByText('900.00', { exact: true }).waitFor();
  await rows.filter({ hasText: 'Aposta' }).getByText('700.00', { exact: true }).waitFor();
});

it('keeps the typed limits until those of the operator can be read', async () => {
  const visit = await visitor(PAGE, { user: 'helena' });
  const { page, sandbox } = visit;
  // The change is not carried out, and its answer is held until the next plan is made.
  await sandbox.post('answers', { address: LIMITS, method: 'POST', carriedOut: 'never', hang: true, status: 502 });
  await setLimit(visit, 'deposit_D', '100');
  // The failing GET may be planned only once the POST is under way. A reading sent before the save
  // would otherwise use up the plan.
  await expect.poll(() => sandbox.countRequests(LIMITS, 'POST')).toBe(1);
  await sandbox.post('answers', { address: LIMITS, method: 'GET', status: 502 });
  await sandbox.post('answers/release');
  await leaveError(page);
  await page.getByText('Não foi possível carregar seus limites.').waitFor();
  // Neither the save nor the reading after it has worked, so the typed 100 exists nowhere but in
  // this field. The next press sends it without any typing.
  expect(await page.locator('[data-e2e=deposit_D]').inputValue()).toBe('100');
  await press(page, 'Salvar');
  await line(page, 'Depósito', 'Diário').getByText('100,00 BRL').waitFor();
  await page.getByText('Não foi possível carregar seus limites.').waitFor({ state: 'detached' });
});

it('shows the limits that the operator holds when nobody knows whether a change was saved', async () => {
  const visit = await visitor(PAGE, { user: 'helena' });
  const { page, sandbox } = visit;
  // Carries the change out and still answers 502, so that the page can't tell whether it was
  // saved. It is planned anew before each of the three saves, one for each form.
  const loseAnswer = () =>
    sandbox.post('answers', { address: LIMITS, method: 'POST', carriedOut: 'first', status: 502 });
  await loseAnswer();
  await setLimit(visit, 'deposit_D', '100');
  await page.getByRole('dialog', { name: 'Erro' }).getByText('Não sabemos se os limites foram salvos.').waitFor();
  await leaveError(page);
  await line(page, 'Depósito', 'Diário').getByText('100,00 BRL').waitFor();

  await signIn(page, 'otavio');
  await page.goto(PAGE);
  await loseAnswer();
  await page.getByLabel('Aposta', { exact: true }).fill('450');
  await press(page, 'Estabelecer limite');
  await page.getByText('Não sabemos se os limites foram salvos.').waitFor();
  await page.locator('.limits__group').filter({ hasText: 'Limites Ativados' }).getByText('/450').waitFor();

  await page.goto('/br/configurações/meus-limites');
  await loseAnswer();
  await page.getByLabel('Tipo de limite').selectOption('Perda');
  await page.getByLabel('Período').selectOption('semana');
  await page.getByLabel('Valor').fill('120.5');
  await press(page, 'Estabelecer limite');
  await page.getByText('Não sabemos se o limite foi salvo.').waitFor();
  await page.getByRole('cell', { name: '120.50' }).waitFor();
});

it("says that limits and breaks can't be loaded, never that there are none", async () => {
  // Names no page yet, so that both failures are planned before the limits and breaks are first
  // asked for.
  const { page, sandbox } = await visitor(undefined, { user: 'helena' });
  await sandbox.post('answers', { address: LIMITS, status: 500 });
  await sandbox.post('answers', { address: BREAKS, status: 500 });
  await page.goto(PAGE);
  // The second failure is there only when both readings have failed. Checking earlier that
  // "ilimitado" is absent could pass merely because nothing had been drawn.
  await page.locator('load-failed').nth(1).waitFor();
  expect(await page.getByText('ilimitado').count()).toBe(0);
  for (const [text, sign] of [
    ['Não foi possível carregar seus limites.', 'Estabelecer Limite'],
    ['Não foi possível carregar os períodos de pausa.', 'Bloquear minha conta'],
  ] as const) {
    const failure = page.locator('load-failed').filter({ hasText: text });
    expect(await page.getByRole('button', { name: sign }).count()).toBe(0);
    // Each failure has its own button to try again, hence the search inside the one with this
    // text. The part's usual button comes back only when its reading succeeds.
    await press(failure, 'Tentar novamente');
    await page.getByRole('button', { name: sign }).first().waitFor();
  }
});

it('ends the visit with a break that the operator has taken, and names its end to whoever comes back', async () => {
  const { page, sandbox } = await visitor(PAGE, { user: 'helena' });
  // A second window of the same session, signed in before the break ends that session.
  const other = await page.context().newPage();
  await other.goto('/br/ajuda/');
  await userButton(other, 'Helena').waitFor();
  const dialog = page.getByRole('dialog', { name: 'Pausa curta Confirmação' });
  await page.getByText('1 semana', { exact: true }).click();
  await page.getByRole('button', { name: 'Bloquear minha conta' }).first().click();
  // Closing the confirmation must send nothing, which the count of 0 proves.
  await press(dialog, 'fechar');
  expect(await sandbox.countRequests(BREAKS, 'POST')).toBe(0);

  // A refused break leaves the player signed in: the header still shows the name, and the account
  // can be shut by a second attempt.
  await sandbox.post('answers', { address: BREAKS, method: 'POST', status: 400 });
  await shutAccount(page);
  await page.getByText('Não foi possível bloquear sua conta. Tente novamente.').waitFor();
  await page.locator('.header').getByText('Helena').waitFor();

  await shutAccount(page);
  // Compares only the letters before the "ç", since the path of a URL holds that one
  // percent-encoded.
  await page.waitForURL((url) => !url.pathname.includes('configura'));
  await openSignIn(page);
  await signInByPassword(page, 'helena');
  await page.getByText(/Sua conta está em pausa até \d\d\/\d\d\/\d{4}, \d\d:\d\d/).waitFor();

  // Nobody has asked the other window to sign in again.
  await openSignIn(other);
  expect(await other.getByText('Opa! Você foi desconectado').count()).toBe(0);
});

it('tells whoever shuts the account what became of it, also when the answer comes late or never', async () => {
  const { page, sandbox } = await visitor(PAGE, { user: 'helena' });
  const signInButton = page.locator('.header').getByRole('button', { name: 'log in' });
  // The operator takes the break at once but its answer is held. The page has to find out by
  // itself that the session is over, and show "log in" before the release.
  await sandbox.post('answers', { address: BREAKS, method: 'POST', carriedOut: 'first', hang: true });
  await shutAccount(page);
  await expect.poll(() => sandbox.countRequests(BREAKS, 'POST')).toBe(1);
  await comeBackUntil(page, () => signInButton.isVisible());
  await sandbox.post('answers/release');
  await page.getByText('Sua conta está bloqueada').waitFor();
  expect(await page.getByText('Opa! Você foi desconectado').count()).toBe(0);

  // helena's account is on a break by now, so the second half needs another one.
  await signIn(page, 'marina');
  await page.goto(PAGE);
  // Taken again, but this time no answer comes at all. The page can only say that it doesn't know.
  await sandbox.post('answers', { address: BREAKS, method: 'POST', carriedOut: 'first', cut: 0 });
  await shutAccount(page);
  await page.getByText('Não sabemos se sua conta foi bloqueada.').waitFor();
  await signInButton.waitFor();
});

it('asks to sign in again when a session ends after a break that never reached the operator', async () => {
  const { page, sandbox } = await visitor(PAGE, { user: 'helena' });
  await sandbox.post('answers', { address: BREAKS, method: 'POST', carriedOut: 'never', cut: 0 });
  // Listens before the account is shut, as the check may follow at once.
  const checked = page.waitForResponse(/check-session/);
  await shutAccount(page);
  await page.getByText('Não sabemos se sua conta foi bloqueada.').waitFor();
  // The break was never taken, so this check finds the session alive. It must be over before the
  // session is deleted; only then does the notice stem from a later check.
  await (await checked).finished();
  await sandbox.delete('accounts/helena/session');
  const notice = page.getByText('Opa! Você foi desconectado');
  await comeBackUntil(page, () => notice.isVisible());
});

it('signs out nobody who has signed in before a break is answered', async () => {
  const { page, sandbox } = await visitor(PAGE, { user: 'helena' });
  await sandbox.post('answers', { address: BREAKS, method: 'POST', hang: true, body: {} });
  // Breaks are also read from this address, so the method has to tell the answer to the POST
  // apart.
  const answered = page.waitForResponse(
    (answer) => answer.request().method() === 'POST' && answer.url().includes(BREAKS),
  );
  await shutAccount(page);
  await signOut(page);
  await openSignIn(page);
  await signInByPassword(page, 'marina');
  await userButton(page, 'Marina').waitFor();
  await sandbox.post('answers/release');
  // Waits for the whole body, so that the late answer to helena's break has reached the page while
  // marina is signed in. Signing out afterwards takes someone who still is.
  await (await answered).finished();
  await signOut(page);
});
