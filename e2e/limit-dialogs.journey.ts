/*
 * Follows the dialogs about limits, reality checks and breaks, which open because of what the
 * operator says of the account. Tests first change the account in the sandbox and then load the
 * page or come back to it, so that it asks anew. Many hold back or spoil single answers, to see
 * that a dialog neither traps the user nor returns once the matter is settled. `leaveDialogs`
 * closes such a flow before the page below is looked at.
 */
import type { Page } from 'playwright-core';
import { comeBack, comeBackUntil } from './come-back';
import { leaveDialogs, openSignIn, signInByPassword } from './sign-in-dialog';
import { address, visitor } from './visitor';

const LIMITS = '/op/wallet/api/user/set-limit/';
const PAGE = '/br/configurações/jogo-responsavel';
const CONFIRMATION = '/op/wallet/api/user/confirm-limit/';
const BALANCE = '/op/wallet/api/user/get-balance/';

const dialog = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
const setLimits = (page: Page) => dialog(page, 'Jogo Responsável - Limites');
/**
 * `exact` matters for short names: "2h" would otherwise fit "12h" as well.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/**
 * Reads the deposit fields in the order of the page, an untouched one as an empty string.
 */
const amounts = (page: Page) =>
  page
    .locator('[data-e2e^=deposit_]')
    .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));

it('keeps the limits that a new player has typed until they are saved', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.put('accounts/marina', { info: { has_limits: false } });
  await page.goto('/br/jogo-responsavel/');
  await page.getByRole('heading', { name: 'Seus limites' }).waitFor();
  // Only once the page has asked for the user's data does a missing dialog mean anything.
  await expect.poll(() => sandbox.countRequests('/op/user/user/info/')).toBeGreaterThan(0);
  expect(await setLimits(page).count()).toBe(0);

  await page.goto(PAGE);
  await setLimits(page).waitFor();
  await setLimits(page).getByText('Estabelecer Limite').click();
  await page.locator('[data-e2e=deposit_W]').fill('300');
  // 200 for the month is less than 300 for the week, which the operator refuses; 900 further down
  // passes.
  await page.locator('[data-e2e=deposit_M]').fill('200');
  await press(page, 'Selecione o intervalo de verificação de realidade');
  await press(page, '2h');
  await press(page, 'Salvar');
  await dialog(page, 'Erro').getByText('Fechar').click();
  await page.getByText('Menor que o limite semanal.').waitFor();
  // The refusal has to leave the fields as typed, the untouched first one included.
  expect(await amounts(page)).toEqual(['', '300', '200']);
  await press(page, 'Selecione o intervalo de verificação de realidade');
  await press(page, '3h');
  await page.locator('[data-e2e=deposit_M]').fill('900');
  await press(page, 'Salvar');
  await dialog(page, 'Sucesso').getByText('Fechar').click();
  await leaveDialogs(page);
  // On the page below.
  await page.getByText('900,00 BRL').waitFor();
  // The later choice of 3h was saved, not the 2h sent with the refused attempt.
  await page.getByText('3 horas').waitFor();
});

it('lets a new player go whose limits were saved, though the answer was lost', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.put('accounts/marina', { info: { has_limits: false } });
  await page.goto('/br/');
  await setLimits(page).getByText('Estabelecer Limite').click();
  await page.locator('[data-e2e=deposit_W]').fill('300');
  // The limits are stored before the answer turns into a 502, so the page is told of a failure
  // that wasn't one.
  await sandbox.post('answers', { address: LIMITS, method: 'POST', carriedOut: 'first', status: 502 });
  await press(page, 'Salvar');
  await dialog(page, 'Erro').getByText('Fechar').click();
  // After the error, the dialog shows what the operator has stored, and from then on it can be
  // closed.
  await setLimits(page).getByText('300,00 BRL').first().waitFor();
  await setLimits(page).getByRole('button', { name: 'Fechar' }).click();
  await leaveDialogs(page);
});

// Each account change is what brings up the dialog named beside it.
it.each([
  ['Jogo Responsável - Limites', { info: { has_limits: false } }],
  ['Atualização importante na funcionalidade de limites', { info: { parallel_limits_popup: true } }],
  ['Confirmar Limites', { balance: { confirm_limits: [{ pk: 7, type: 'deposit', period: 'W', value: 900 }] } }],
])('keeps nobody in the dialog "%s" whose session is over', async (name, account) => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.put('accounts/marina', account);
  await page.goto('/br/');
  await dialog(page, name).waitFor();
  // The session ends at the operator while the dialog is open, so the page only finds out when it
  // asks again.
  await sandbox.delete('accounts/marina/session');
  const notice = page.getByText('Opa! Você foi desconectado por algum motivo. Quer fazer o login novamente?');
  await comeBackUntil(page, () => notice.isVisible());
});

it('leaves way for other dialogs where no limits can be set', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'otavio' });
  await sandbox.put('accounts/otavio', { info: { has_limits: false } });
  await page.goto('/br/');
  await setLimits(page).getByRole('button', { name: 'Fechar' }).click();
  await leaveDialogs(page);

  const confirm_limits = [{ pk: 7, type: 'deposit', period: 'W', value: 900 }];
  await sandbox.put('accounts/otavio', { balance: { confirm_limits } });
  // With the balance held back, the question about new limits can't come yet, and the dialog for
  // setting limits has to give way by itself first.
  await sandbox.post('answers', { address: BALANCE, hang: true });
  await sandbox.post('answers', { address: LIMITS, status: 500, times: 9 });
  await page.reload();
  // More than one request shows that the page has tried again after a failure.
  await expect.poll(() => sandbox.countRequests(LIMITS)).toBeGreaterThan(1);
  await page.waitForURL((url) => !url.href.includes('modal'));
  await sandbox.post('answers/release');
  // The question arrives with the released balance, now that no other dialog is in its way.
  await dialog(page, 'Confirmar Limites').getByRole('row').filter({ hasText: '900' }).waitFor();
  await press(page, 'Finalizar');
  await leaveDialogs(page);
});

it('asks no more about changes of limits once the operator has the decision', async () => {
  const { page, sandbox } = await visitor(PAGE, { user: 'helena' });
  const question = dialog(page, 'Confirmar Limites');
  const askFor = async (value: number) => {
    // The value serves as key too, so 700 and 900 are two different questions.
    const confirm_limits = [{ pk: value, type: 'deposit', period: 'D', value }];
    await sandbox.put('accounts/helena', { balance: { confirm_limits } });
    await comeBackUntil(page, () => question.isVisible());
    return confirm_limits;
  };
  await askFor(700);
  // The decision counts although its answer is a 502: the dialog goes and the new limit appears.
  await sandbox.post('answers', { address: CONFIRMATION, carriedOut: 'first', status: 502 });
  await press(page, 'Finalizar');
  await leaveDialogs(page);
  await page.getByText('700,00 BRL').waitFor();

  // The question comes while the user is typing below it.
  await press(page, 'Estabelecer Limite');
  await page.locator('[data-e2e=lost_D]').fill('90');
  const confirm_limits = await askFor(900);
  // It is on its way when the user decides, and tells of the time before.
  await sandbox.post('answers', { address: BALANCE, hang: true, body: { balance: 5, confirm_limits } });
  // Counted beforehand, so that the poll can tell when a further balance request is under way and
  // hanging.
  const asked = await sandbox.countRequests(BALANCE);
  await expect
    .poll(() => comeBack(page).then(() => sandbox.countRequests(BALANCE)), { timeout: 15_000, interval: 500 })
    .toBeGreaterThan(asked);
  await press(page, 'Finalizar');
  await leaveDialogs(page);
  // Set up before the release, so the late answer can't be missed; `finished` then waits for its
  // whole body.
  const late = page.waitForResponse((answer) => answer.url().includes(BALANCE));
  await sandbox.post('answers/release');
  await (await late).finished();
  await page.getByText('900,00 BRL').waitFor();
  // Neither the question nor the late answer may wipe what was typed below them.
  expect(await page.locator('[data-e2e=lost_D]').inputValue()).toBe('90');
  await press(page, 'Salvar');
  await page.getByText('90,00 BRL', { exact: true }).waitFor();
  // Checked last, after the outdated answer and another save have both had the chance to bring the
  // question back.
  expect(await question.count()).toBe(0);
});

it('shows what was played once more after a reload, and shuts the account for a day', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // The figures belong together: 57 won less 85 staked gives -28.
  await sandbox.put('accounts/marina', {
    info: { can_be_block_via_reality_check_popup: true },
    balance: { reality_check: { played_hours: 2, bets: 85, wins: 57, sum: -28 } },
  });
  const check = dialog(page, 'Verificação de Realidade');
  await page.goto('/br/');
  await check.getByText('2 horas').waitFor();

  // Holds the balance over the reload, so the page first stands without the dialog and must open
  // it again when the figures come.
  await sandbox.post('answers', { address: BALANCE, hang: true });
  await page.reload();
  await page.waitForURL((url) => !url.href.includes('modal'));
  await sandbox.post('answers/release');
  await check.getByText('-28').waitFor();

  await press(page, 'Fazer uma pausa de 24 horas');
  // Only the first attempt to shut the account fails; the dialog has to stay open for the second.
  await sandbox.post('answers', { address: '/op/user/user/time_block/', status: 400 });
  await press(page, 'Bloquear minha conta');
  await page.getByText('No momento estamos com alguns problemas.').waitFor();
  await press(page, 'Bloquear minha conta');
  // The button to log in shows that the user has been signed out.
  await page.locator('.header').getByRole('button', { name: 'log in' }).waitFor();
});

it('greets a new player with the tools that protect, and then tells when limits begin anew', async () => {
  const { page, sandbox } = await visitor('/br/');
  // Both dialogs are due after signing in.
  await sandbox.put('accounts/marina', { info: { parallel_limits_popup: true }, signIn: { limits_welcome: true } });
  await openSignIn(page);
  await signInByPassword(page, 'marina');
  const notice = dialog(page, 'Atualização importante na funcionalidade de limites');
  const welcome = dialog(page, 'Bem-vindo ao Korvano');
  await notice.or(welcome).waitFor();
  // Either one may be on top. The notice is closed if it came first, otherwise the welcome can be
  // used right away.
  if (await notice.isVisible()) {
    await press(page, 'Compreendo que');
  }
  await welcome.getByText('jogo responsável').click();
  await page.waitForURL(/jogo-responsavel/);
  expect(address(page)).toBe('/br/jogo-responsavel/');
});
