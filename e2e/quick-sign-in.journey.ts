/*
 * Checks the quick ways back in on a phone, a PIN of four digits and a fingerprint: how they are
 * set after signing in by password, what a failed try does, and what makes the device forget them.
 * The helpers hand the page on in a known state, signed in or signed out, with the dialog open or
 * not, so their order matters. The last journey goes through the same steps while it gathers what
 * the device and the addresses reveal, and searches that for the secrets.
 */
import type { Page } from 'playwright-core';
import { leaveDialogs, openSignIn, signInByPassword, signOut, userButton } from './sign-in-dialog';
import { visitor } from './visitor';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * No key confirms the PIN: the dialog goes on by itself after the last digit, so callers wait for
 * the outcome right away.
 */
async function enter(page: Page, pin: string): Promise<void> {
  // Odds behind the dialog may be called like a key.
  const pad = page.locator('pin-panel');
  for (const digit of pin) {
    await pad.getByRole('button', { name: digit, exact: true }).click();
  }
}

/** Ends signed out, where the next sign-in begins. */
async function comeAndGo(page: Page, pin: string): Promise<void> {
  // The sign-in dialog must already be open and ask for the PIN.
  await enter(page, pin);
  await userButton(page, 'Marina').waitFor();
  await leaveDialogs(page);
  await signOut(page);
  await openSignIn(page);
}

async function declineOffer(page: Page): Promise<void> {
  await page.getByText('escolha um novo método de login').waitFor();
  await press(page, 'Fechar');
}

/**
 * The last journey searches for this same code by its digits, so both places have to change
 * together.
 */
async function enterCode(page: Page): Promise<void> {
  await page.getByLabel('Token:').fill('246810');
  await page.keyboard.press('Enter');
}

/** Ends signed out, with a PIN on the device. */
async function setPin(page: Page, login: string, pin: string): Promise<void> {
  await openSignIn(page);
  await signInByPassword(page, login);
  await press(page, 'PIN');
  await page.getByText('Defina seu código PIN').waitFor();
  await enter(page, pin);
  await leaveDialogs(page);
  await signOut(page);
}

it('signs in with four digits, on no other device, until three of them were wrong', async () => {
  const { page, origin } = await visitor('/br/ajuda/', { edition: 'android' });
  await setPin(page, 'marina', '1379');

  // The second browser gets the local storage, but no cookies, and no IndexedDB either, which
  // `storageState()` leaves out unless asked. It still offers the PIN, yet must refuse the right
  // one.
  const storageState = { cookies: [], origins: (await page.context().storageState()).origins };
  const thief = await page.context().browser()!.newContext({ baseURL: origin, storageState });
  const copy = await thief.newPage();
  await copy.goto('/br/(modal:login-mobile)');
  await copy.getByText('Digite seu código PIN').waitFor();
  await copy.keyboard.type('1379');
  await copy.getByText('Código incorreto').waitFor();
  await thief.close();

  await openSignIn(page);
  // The PIN still works here after the refusal on the other device. Its success also comes before
  // the wrong tries that are counted next.
  await comeAndGo(page, '1379');
  for (const pin of ['0000', '1111']) {
    await enter(page, pin);
    await page.getByText('Código incorreto').waitFor();
  }
  // The reload falls between the second and the third wrong PIN, so the count has to outlast it.
  // The reload after the third shows that the PIN does not come back either.
  await page.reload();
  await enter(page, '2222');
  await page.getByLabel('email or username').waitFor();
  await page.reload();
  await page.getByLabel('email or username').waitFor();
});

it('takes a lost network for no wrong PIN', async () => {
  const { page } = await visitor('/br/ajuda/', { edition: 'android' });
  await setPin(page, 'marina', '1379');
  await openSignIn(page);
  await page.context().setOffline(true);
  // Three tries are as many as would use up the PIN if they counted as wrong. Signing in with it
  // afterwards shows that they did not.
  for (let times = 0; times < 3; times++) {
    await enter(page, '1379');
    await page.getByText('Desculpe! O problema não é com você').waitFor();
  }
  await page.context().setOffline(false);
  await enter(page, '1379');
  await userButton(page, 'Marina').waitFor();
});

it('signs in with the finger that the phone knows, and asks again after another one', async () => {
  const { page } = await visitor('/br/ajuda/', { edition: 'android' });
  await openSignIn(page);
  await signInByPassword(page, 'marina');
  await press(page, 'impressão digital');
  await press(page, 'Cancelar');
  await page.getByText('Scanner de impressão digital cancelado').waitFor();
  await press(page, 'tente novamente');
  await press(page, 'Dedo cadastrado');
  await leaveDialogs(page);
  await signOut(page);

  await openSignIn(page);
  // Three unknown fingers end the scan with the message of a cancelled one. Unlike three wrong
  // PINs they do not remove the quick way: the known finger still signs in after a new start.
  for (let times = 0; times < 3; times++) {
    await press(page, 'Outro dedo');
  }
  await page.getByText('Scanner de impressão digital cancelado').waitFor();
  await press(page, 'tente novamente');
  await page.getByText('Coloque o seu dedo no sensor').waitFor();
  await press(page, 'Dedo cadastrado');
  await userButton(page, 'Marina').waitFor();
  await leaveDialogs(page);
});

// The two users meet different steps after their password: an offer of quick ways, which is
// declined, or a code that has to be entered. Either way the PIN of the user before them must be
// gone.
it.each([
  ['rafael', declineOffer],
  ['valentina', enterCode],
])('forgets the quick ways of a user when somebody else signs in by password (%s)', async (login, goOn) => {
  const { page } = await visitor('/br/ajuda/', { edition: 'android' });
  await setPin(page, 'marina', '1379');
  await openSignIn(page);
  // This shows that the PIN worked until now, so its absence at the end comes from the other
  // user's sign-in.
  await comeAndGo(page, '1379');
  await press(page, 'utilizar outra conta');
  await signInByPassword(page, login);
  await goOn(page);
  await leaveDialogs(page);
  await signOut(page);
  await openSignIn(page);
  await page.getByLabel('email or username').waitFor();
});

it('asks for the new password once the old one, which the PIN opens, was changed', async () => {
  const { page } = await visitor('/br/ajuda/', { edition: 'android' });
  await openSignIn(page);
  await signInByPassword(page, 'jussara');
  await press(page, 'PIN');
  await enter(page, '1379');
  // The password changes only after the PIN was set, so the PIN belongs to a password that is no
  // longer valid. The next sign-in must therefore begin with the password form.
  await page.locator('#new_password').fill('nova-senha');
  await press(page, 'Salvar');
  await page.getByText('Sua senha foi alterada.').waitFor();
  await page.getByRole('dialog', { name: 'Sucesso' }).getByRole('button', { name: 'Fechar' }).last().click();
  await leaveDialogs(page);
  await signOut(page);

  await openSignIn(page);
  await signInByPassword(page, 'jussara', 'nova-senha');
  await userButton(page, 'Jussara').waitFor();
});

it('leaves neither password, PIN nor code where anybody could read them', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'android' });
  // The space, the accent and the ampersand make the encoded form of the password differ from the
  // plain one, so that each can be searched for by itself.
  const [password, pin] = ['Jabuticaba & café', '1379'];
  await sandbox.put('accounts/marina', { password });
  const traces: string[] = [];
  // The listeners stand before the first page is opened, so the addresses and console lines of the
  // start are gathered too. Of a request only the address is kept, not the body.
  page.on('console', (message) => traces.push(message.text()));
  page.on('request', (request) => traces.push(request.url()));
  page.on('framenavigated', (frame) => traces.push(frame.url()));
  // Takes one snapshot, so it has to run at each stage whose traces a later one could overwrite.
  // `storageState` covers cookies, local storage and IndexedDB; session storage and the history
  // state have to be read in the page.
  const readDevice = async (): Promise<void> => {
    traces.push(JSON.stringify(await page.context().storageState({ indexedDB: true })));
    traces.push(await page.evaluate(() => JSON.stringify([{ ...sessionStorage }, history.state])));
  };

  await page.goto('/br/ajuda/');
  await openSignIn(page);
  await signInByPassword(page, 'marina', 'errada');
  await page.getByText('O nome de usuário ou a senha estão incorretos.').waitFor();
  await signInByPassword(page, 'marina', password);
  await press(page, 'PIN');
  await enter(page, pin);
  await leaveDialogs(page);
  await readDevice();
  await signOut(page);
  await openSignIn(page);
  await enter(page, '0000');
  await page.getByText('Código incorreto').waitFor();
  await comeAndGo(page, pin);
  await press(page, 'utilizar outra conta');
  await signInByPassword(page, 'marina', password);
  await press(page, 'impressão digital');
  await press(page, 'Dedo cadastrado');
  await leaveDialogs(page);
  await readDevice();
  await signOut(page);
  await openSignIn(page);
  await press(page, 'Cancelar');
  await press(page, 'utilizar outra conta');
  await signInByPassword(page, 'valentina');
  await enterCode(page);
  await userButton(page, 'Valentina').waitFor();
  await readDevice();

  // This is the password with the PIN added to it character by character, the digits repeating
  // after the fourth. The first character, code 74, and the digit 1, code 49, give code 123. A
  // password hidden that simply would count as readable.
  const shifted = Array.from(password, (character, index) =>
    String.fromCharCode(character.charCodeAt(0) + pin.charCodeAt(index % pin.length)),
  ).join('');
  const forms = [password, encodeURIComponent(password), Buffer.from(password).toString('base64'), shifted];
  const all = traces.join('\n');
  // Comparing the list of found forms with an empty one makes a failure show which form has
  // leaked.
  expect(forms.filter((form) => all.includes(form))).toEqual([]);
  // Digits this short also turn up inside longer numbers. The pattern therefore wants no letter,
  // digit, underscore or dot on either side: "1379" in quotes is found, 21379 and 0.1379 are not.
  expect(all).not.toMatch(new RegExp(`(?<![\\w.])(${pin}|246810)(?![\\w.])`));
});
