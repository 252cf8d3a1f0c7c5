/*
 * Drives the ticket scanner of phones, kiosks and tills in a real browser against a sandboxed
 * operator. Codes reach the app in two ways: `scan` hands text to the scripted terminal in the
 * page, while `hold` puts a code before a camera given beforehand. Codes that the app prints
 * itself come back through `lastCode` and are scanned again, so that printing and reading check
 * each other. The scripted terminal lives on the page's `window`, so what it has counted starts
 * anew with each page load. Answers, waits and settings have to be scripted before the load or
 * click that meets them.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { paymentProviderOrigin } from '../editions/payment-provider-origin';
import { changeEdition } from './change-edition';
import { giveCamera, hold } from './held-codes';
import { bet, kiosk, type, wait } from './kiosk';
import { changeWaits } from './page-conditions';
import { readCodes } from './printed-codes';
import { signIn, visitor } from './visitor';

/**
 * The `uuid` goes after a `#` into the code to be scanned, and the `id` is the number looked for
 * on the page once the bet is open.
 */
interface Bet {
  readonly uuid: string;
  readonly id: number;
}

/**
 * `as const` keeps the edition a literal type instead of a plain string, also when it is spread
 * into other options.
 */
const MACHINE = { edition: 'terminal', size: '1080x1920' } as const;
/**
 * Matches the start of the dialog's name, so that whatever follows it doesn't matter.
 */
const dialog = (page: Page) => page.getByRole('dialog', { name: /^Escanear/ });

/**
 * Fetches from inside the page, so that the request goes to the app's own origin with the
 * visitor's session. The visitor must be signed in, have at least one bet, and already be on a
 * page of that origin, because the address is relative.
 */
async function firstBet(page: Page): Promise<Bet> {
  return page.evaluate(async () => {
    const answer = await fetch('/op/betslips/paginated/?limit=50', { headers: { device: 'mobile' } });
    return ((await answer.json()) as { data: [Bet] }).data[0];
  });
}

/** As the app prints it: each letter is moved on by one of the PIN's. */
function encodeSignIn(text: string, pin: string): string {
  // The PIN repeats along the text: with 1234, the fifth letter is moved by the 1 again. It is the
  // digit's character code that is added, not its value, so `c` (99) with `1` (49) gives 148.
  const codes = Array.from(text, (letter, index) => letter.charCodeAt(0) + pin.charCodeAt(index % pin.length));
  return String.fromCharCode(...codes);
}

/**
 * Waits until exactly `count` prints have been made since the page was loaded, then reads them all
 * and returns the last code, or an empty string if none was found. After a reload the count begins
 * at one again.
 */
async function lastCode(page: Page, count: number): Promise<string> {
  const printed = () => page.evaluate(() => window.scriptedTerminal!.printed);
  await expect.poll(async () => (await printed()).length, wait).toBe(count);
  return (await readCodes(page, await printed())).at(-1) ?? '';
}

/**
 * The code is passed as an argument because the function runs in the page, where the variables of
 * the test don't exist.
 */
const scan = (page: Page, code: string) => page.evaluate((text) => window.scriptedTerminal!.scan(text), code);

/** Opens the scanner, which then has the keyboard. */
async function openScanner(page: Page): Promise<Locator> {
  await page.getByRole('button', { name: 'ler código' }).click();
  return scannerField(page);
}

/**
 * Also for places where the scanner is open already. Waiting for the focus makes sure that the
 * field is ready for what is scanned or typed next.
 */
async function scannerField(page: Page): Promise<Locator> {
  const field = dialog(page).getByLabel('código do bilhete');
  await expect.poll(() => field.evaluate((input) => input === document.activeElement)).toBe(true);
  return field;
}

it('opens a bet by the code that a hand scanner reads, after telling what was wrong with others', async () => {
  const { page } = await visitor('/br/ao vivo?machine=sellpoint-1', { ...MACHINE, user: 'camila' });
  await openScanner(page);
  await scan(page, '');
  await dialog(page).getByText('Código do bilhete vazio.').waitFor();
  // Listens before the scan, since a request that has already gone out would be missed.
  const looked = page.waitForRequest(/details\//);
  await scan(page, '../a?b=c/de');
  // The code is put into capitals and encoded as one segment of the path: `/` becomes %2F, `?`
  // becomes %3F and `=` becomes %3D. Otherwise the two dots and the slash would lead to another
  // address of the operator.
  expect(new URL((await looked).url()).pathname).toBe('/op/betslips/details/..%2FA%3FB%3DC%2FDE');
  await dialog(page).getByText('Código incorreto do bilhete.').waitFor();
  await dialog(page).getByRole('button', { name: 'Fechar' }).click();
  await dialog(page).waitFor({ state: 'detached' });
  await openScanner(page);
  // Counts at once, without waiting: the field has the focus by now, so a message left from the
  // last time would be there.
  expect(await dialog(page).getByText('Código incorreto do bilhete.').count()).toBe(0);

  await dialog(page).getByLabel('código do bilhete').fill('');
  await type(page, 'código do bilhete', 'abc');
  // Typed in small letters, but asked for in capitals, like a scanned code.
  const typed = page.waitForRequest(/details\/ABC$/);
  await dialog(page).getByRole('button', { name: 'próximo código' }).click();
  await typed;

  const { uuid, id } = await firstBet(page);
  // The button of the step before took the focus, and the field has to have it back before the
  // next scan.
  await scannerField(page);
  await scan(page, `#${uuid}`);
  await page.getByText(String(id)).first().waitFor();
  expect(await dialog(page).isVisible()).toBe(false);
});

it('reads a code with the camera of a phone, and lets go of the camera', async () => {
  const { page } = await visitor(undefined, { user: 'marina' });
  // Any address of the app's origin will do for the relative request in `firstBet`. This one is a
  // plain script, so the app doesn't start yet.
  await page.goto('/app-config.js');
  const { uuid, id } = await firstBet(page);
  await giveCamera(page);
  // Held up before the scanner opens, so that the camera has the code in view from the beginning.
  await hold(page, `#${uuid}`);
  await page.goto('/br/(modal:qrcode-scanner)');
  await page.getByText(String(id)).first().waitFor();
  // A track is `ended` once it has been stopped. Hiding the picture alone would leave it `live`,
  // and the camera in use.
  expect(
    await page.evaluate(() => (window as unknown as { cameraTrack: MediaStreamTrack }).cameraTrack.readyState),
  ).toBe('ended');
});

it('prints the sign-in of a cashier, who comes in with the code and its PIN alone', async () => {
  const { page, sandbox } = await visitor('/br/ao vivo?machine=sellpoint-1', { ...MACHINE, user: 'camila' });
  await giveCamera(page);
  await page.goto('/br/(modal:qr-login-generator)');
  await type(page, 'Login', 'camila');
  await type(page, 'Senha', 'sandbox');
  // Goes to the field that still has the focus, and completes the password.
  await page.keyboard.type('-1');
  // Three digits are refused. The 3 typed later is added to them and makes 0123, whose leading
  // zero has to survive.
  await type(page, 'PIN', '012');
  await page.getByRole('button', { name: 'Gerar' }).click();
  await page.getByText('O PIN deve conter exatos quatro digítos').waitFor();
  await type(page, 'PIN', '3');
  await page.getByRole('button', { name: 'Gerar' }).click();
  // Exactly one print: the refused attempt must not have printed anything.
  const code = await lastCode(page, 1);

  const header = page.locator('.header');
  await header.getByRole('button', { name: 'sair' }).click();
  await header.getByRole('button', { name: 'log in' }).waitFor();
  await hold(page, code);
  await page.getByRole('button', { name: 'ler código' }).click();
  await type(page, 'PIN', '9999');
  await page.getByRole('button', { name: 'Login', exact: true }).click();
  await page.getByText('Código PIN incorreto ou código Qr incorreto.').waitFor();
  // Fails one request for the sign-in. The right PIN is then answered with a message about the
  // missing answer, not with one about a wrong PIN, and a second Enter is enough without typing it
  // again.
  await sandbox.post('answers', { address: '/op/user/user/login/', status: 503 });
  await page.getByRole('textbox', { name: 'PIN' }).fill('0123');
  await page.keyboard.press('Enter');
  await page.getByText('Não houve resposta.').waitFor();
  await page.keyboard.press('Enter');
  await header.getByText('Camila').waitFor();
});

it('keeps a full kiosk blocked until a cashier has freed it, and nobody else', async () => {
  const machine = await kiosk();
  const { page, money } = machine;
  await giveCamera(page);
  await page.reload();
  // 200 + 200 + 100 makes 500, the amount at which the kiosk blocks itself.
  await machine.insert(200);
  await machine.insert(200);
  await machine.insert(100);
  const block = page.getByText('Limite excedido. Por favor, peça assistência a um membro da equipe.');
  await block.waitFor();
  // A step back in the history doesn't free it.
  await page.goBack();
  await page.waitForURL(/block-terminal/);
  await block.waitFor();
  const login = page.getByRole('button', { name: 'Login', exact: true });
  const pin = page.getByRole('textbox', { name: 'PIN' });
  const refusal = page.getByText('Código PIN incorreto ou código Qr incorreto.');

  // Customers hold their coupons before it. The camera still reads the cashier's code after that.
  await hold(page, '#K0000990001');
  // Exact, because the text would otherwise also be found within longer messages that begin with
  // the same words.
  await page.getByText('Código incorreto', { exact: true }).waitFor();
  // A player has an account, too.
  for (const code of ['abc', encodeSignIn('marina sandbox-1', '1234')]) {
    await hold(page, `merchant:${code}`);
    await pin.fill('1234');
    await login.click();
    await refusal.waitFor();
    // Takes the code away before the dialog is closed, so that the camera doesn't have it in view
    // again.
    await hold(page);
    await page.getByRole('button', { name: 'Fechar' }).click();
    await block.waitFor();
  }

  // The blocked screen has the scanner's field in it, so nothing has to be opened for the hand
  // scanner.
  await scannerField(page);
  await scan(page, `merchant:${encodeSignIn('camila sandbox-1', '1234')}`);
  // The wrong PIN yields another text: the first letter, 99 + 49 = 148, less the 52 of a `4` is 96
  // and no longer a `c`.
  await pin.fill('4321');
  await login.click();
  await refusal.waitFor();
  // Nor may a customer find the cashier's session there.
  await machine.sandbox.post('answers', {
    address: '/op/user/user/logout/',
    method: 'POST',
    carriedOut: 'never',
    cut: 0,
  });
  // The kiosk is freed although the logout isn't carried out at the operator, and the customer's
  // 500.00 are still there.
  await pin.fill('1234');
  await login.click();
  await pin.waitFor({ state: 'detached' });
  await expect.poll(() => money.innerText(), wait).toContain('500.00');

  // The limit is reached once more: the kiosk takes no notes, and goes on.
  await page.locator('button.odds:enabled').first().click();
  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'fazer aposta' }).click();
  await expect.poll(() => money.innerText(), wait).toContain('480.00');
  await machine.insert(20);
  await expect.poll(() => money.innerText(), wait).toContain('500.00');
  // The stake of 20 and the note of 20 have brought the balance back to 500.00. A further note is
  // handed back, which `insert` tells with `false`, and the block must not return.
  await expect.poll(() => page.evaluate(() => window.scriptedTerminal!.insert(10)), wait).toBe(false);
  expect(await block.isVisible()).toBe(false);
});

it('locks nobody out of a phone whose address names the screen of a full kiosk', async () => {
  const { page } = await visitor('/br/(modal:block-terminal)');
  await page.waitForURL(/\/br\/?$/);
});

it('leaves the bet that a customer has scanned at a kiosk when nobody touches the screen any more', async () => {
  const machine = await kiosk();
  const { page } = machine;
  // Comes before the reload, so that the app starts with the changed waits.
  await changeWaits(page, 60_000, 5000);
  await page.reload();
  await page.locator('button.odds:enabled').first().click();
  await bet(machine);
  const code = await lastCode(page, 1);
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first().click();
  await openScanner(page);
  await scan(page, code);
  const details = page.locator('my-bets-details-list');
  await details.waitFor();
  // Nothing is touched between the two waits, so the details have to go by themselves.
  await details.waitFor({ state: 'detached' });
});

it('exchanges the ticket of a kiosk for the coupon of the bet at a till alone, and says when it is late', async () => {
  const machine = await kiosk();
  const { page } = machine;
  // Changes the edition's settings, which count from the next load on. With 600,000 the ticket
  // stays valid throughout, with 1 it is late by the time it is read again.
  const exchangeWithin = (preBetLiveTime: number) =>
    changeEdition(page, { merchant: { couponMerchantConfirmation: { enabled: true, preBetLiveTime } } });
  await exchangeWithin(600_000);
  await giveCamera(page);
  await page.reload();
  await page.locator('button.odds:enabled').first().click();
  await bet(machine);
  const ticket = await lastCode(page, 1);
  // A ticket is told from a coupon by its beginning: `POS:` here, `#` for the coupon printed
  // later.
  expect(ticket).toMatch(/^POS:/);
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first().click();
  await openScanner(page);
  await scan(page, ticket);
  await page.getByText('NÃO É A CONFIRMAÇÃO DA APOSTA').waitFor();

  await signIn(page, 'camila');
  await page.goto('/br/ao vivo?machine=sellpoint-1');
  const field = await openScanner(page);
  // Small letters must do as well, as somebody may type the code by hand.
  await field.fill(ticket.toLowerCase());
  await dialog(page).getByRole('button', { name: 'próximo código' }).click();
  const isLoaded = page.getByText('Os dados da aposta foram carregados com êxito.');
  await isLoaded.waitFor();
  // The till itself signs in before its cashier counts as there.
  const { sandbox } = machine;
  await sandbox.post('answers', { address: '/op/classic/_api/v1/auth/terminal/', method: 'POST', delay: 4000 });
  // The code isn't scanned again after the reload, so the page has to load the bet anew by itself,
  // even while the till's own sign-in takes four seconds.
  await page.reload();
  await isLoaded.waitFor();
  await page.getByRole('button', { name: 'Imprimir Bilhete' }).click();
  // A `#` and eleven letters or digits, such as #K0000990001.
  expect(await lastCode(page, 1)).toMatch(/^#\w{11}$/);
  await page.getByRole('button', { name: 'Bilhete impresso' }).click();

  await exchangeWithin(1);
  await page.reload();
  await hold(page, ticket);
  await page.getByRole('button', { name: 'ler código' }).click();
  await page.getByText('Este bilhete está expirado.').waitFor();
  // Being late is told to the cashier, but the coupon can still be printed.
  await page.getByRole('button', { name: 'Imprimir Bilhete' }).waitFor();
});

it('places a betslip at a till that was put together at a kiosk', async () => {
  const { page } = await kiosk();
  const matches = page.locator('match-row').filter({ has: page.locator('button.odds:enabled') });
  // The two odds come from different matches, which gives the betslip two rows to count later.
  await matches.nth(0).locator('button.odds:enabled').first().click();
  await matches.nth(1).locator('button.odds:enabled').first().click();
  await page.getByRole('button', { name: '50.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'imprimir sem apostar' }).click();
  const code = await lastCode(page, 1);

  await signIn(page, 'camila');
  // The till is opened in the same browser, whose storage still has the kiosk's betslip. Without
  // this the two rows could come from there instead of from the code.
  await page.evaluate(() => localStorage.removeItem('betslip'));
  await page.goto('/br/ao vivo?machine=sellpoint-1');
  await openScanner(page);
  await scan(page, code);
  await expect.poll(() => page.locator('bet-row').count(), wait).toBe(2);
  const drawerOpenings = () => page.evaluate(() => window.scriptedTerminal!.drawerOpenings);
  const place = page.getByRole('button', { name: 'fazer aposta' });
  await place.click();
  // Placing waits until the cashier has the money. Closing the question must leave the drawer
  // shut, and confirming it opens the drawer once.
  const question = page.getByRole('dialog', { name: 'Favor coletar a soma 50.00 BRL' });
  await question.getByRole('button', { name: 'fechar', exact: true }).click();
  await question.waitFor({ state: 'hidden' });
  expect(await drawerOpenings()).toBe(0);
  await place.click();
  await page.getByRole('button', { name: 'recebido' }).click();
  // Waiting for the print first makes sure that the bet is through before the openings are
  // counted.
  expect(await lastCode(page, 1)).toMatch(/^#\w{11}$/);
  expect(await drawerOpenings()).toBe(1);
});

it("takes the codes of others: the payment provider's card, a customer's webcash, and money that counts once", async () => {
  const { page, sandbox, origin } = await visitor(undefined, MACHINE);
  // Has to come before the page is opened, which is why the visitor starts without an address.
  await changeEdition(page, {
    terminal: { emoneyCardLoginEnabled: true },
    gatewaysUrl: { eMoneyApi: `${paymentProviderOrigin(origin)}/` },
  });
  await page.goto('/br/ao vivo');
  const header = page.locator('.header');
  await openScanner(page);
  await scan(page, `LOGIN:${'A1'.repeat(12)}`);
  const provider = page.frameLocator('iframe[title=PLIX]');
  await provider.getByLabel('Resultado').selectOption('logged');
  await provider.getByRole('button', { name: 'Concluir' }).click();
  await header.getByText('Marina').waitFor();
  expect(await sandbox.countRequests('/op/user/paymenticon/terminal/activate-loyalty-card/')).toBe(1);

  const balance = header.locator('.user-balance');
  await balance.getByText('250.00 BRL').waitFor();
  await openScanner(page);
  // Worth 50: the balance goes from 250.00 to 300.00. The same code is refused the second time.
  await scan(page, 'wlx-50');
  await balance.getByText('300.00 BRL').waitFor();
  await openScanner(page);
  await scan(page, 'wlx-50');
  await dialog(page).getByText('O código já foi usado ou não existe.').waitFor();
  // The scanner stays open after a refusal, so the next code needs no opening.
  await scan(page, 'webcash-rafael');
  await header.getByText('Rafael').waitFor();
  // The card belonged to the customer before. Its number must not stay in the storage once
  // somebody else has signed in.
  expect(await page.evaluate(() => localStorage.getItem('terminalEpayCardNumber'))).toBeNull();
});
