/*
 * Signs in without a password through a virtual authenticator, and checks a refused finger, a user
 * who leaves midway, and answers that are replayed or come from another host. `visitorWithFinger`
 * does the shared preparation: it adds the authenticator, registers a key after one sign-in by
 * password, signs out and leaves the sign-in dialog open. The tests then switch the authenticator
 * through `Finger` and press the button that verifies. A switch lasts until it is set again, so
 * each test that turns one off turns it back on before it needs a success.
 */
import type { CDPSession, Page, Route } from 'playwright-core';
import { leaveDialogs, openSignIn, signInByPassword, signOut, userButton } from './sign-in-dialog';
import { visitor, Visitor } from './visitor';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const verify = (page: Page) => press(page, 'Toque para verificar sua identidade');
const form = (page: Page) => page.getByLabel('email or username');

/** The finger of the browser's user, and the sensor that waits for it. */
class Finger {
  /**
   * Private, because an instance needs the id that `of` receives from the browser after enabling
   * WebAuthn on the session.
   */
  private constructor(
    private readonly session: CDPSession,
    private readonly authenticatorId: string,
  ) {}

  static async of(page: Page): Promise<Finger> {
    const session = await page.context().newCDPSession(page);
    await session.send('WebAuthn.enable');
    // Built into the device and able to keep keys itself. It begins verified and touches by
    // itself, so a plain success needs no further call.
    const { authenticatorId } = await session.send('WebAuthn.addVirtualAuthenticator', {
      options: {
        protocol: 'ctap2',
        transport: 'internal',
        hasResidentKey: true,
        hasUserVerification: true,
        isUserVerified: true,
        automaticPresenceSimulation: true,
      },
    });
    return new Finger(session, authenticatorId);
  }

  /**
   * With false the sensor is touched but the user's verification fails, like a wrong finger.
   */
  async fits(isUserVerified: boolean): Promise<void> {
    const { authenticatorId } = this;
    await this.session.send('WebAuthn.setUserVerified', { authenticatorId, isUserVerified });
  }

  /**
   * With false a request stays open, since nobody touches the sensor; with true it is answered at
   * once.
   */
  async touches(enabled: boolean): Promise<void> {
    const { authenticatorId } = this;
    await this.session.send('WebAuthn.setAutomaticPresenceSimulation', { authenticatorId, enabled });
  }
}

/**
 * Begins and ends signed out; what remains is the key in the authenticator, which the next sign-in
 * uses.
 */
async function setUp(page: Page): Promise<void> {
  await openSignIn(page);
  await signInByPassword(page, 'marina');
  await press(page, 'impressão digital');
  await press(page, 'ativar login sem senha');
  await leaveDialogs(page);
  await signOut(page);
}

async function visitorWithFinger(): Promise<Visitor & { finger: Finger }> {
  const visit = await visitor();
  // The authenticator has to exist before `setUp` registers a key with it.
  const finger = await Finger.of(visit.page);
  await visit.page.goto('/br/ajuda/');
  await setUp(visit.page);
  await openSignIn(visit.page);
  return { ...visit, finger };
}

it('signs in with the finger that the browser knows, also when it was set up anew after a password', async () => {
  const { page, finger } = await visitorWithFinger();
  await finger.fits(false);
  await verify(page);
  await page.getByText('Escaneamento cancelado ou não permitido').waitFor();
  await finger.fits(true);
  await verify(page);
  await userButton(page, 'Marina').waitFor();
  await leaveDialogs(page);
  await signOut(page);

  // Second round: the same user comes in by password and registers once more on the same device.
  // The last sign-in shows that the finger still works afterwards.
  await openSignIn(page);
  await press(page, 'utilizar outra conta');
  await signInByPassword(page, 'marina');
  await press(page, 'impressão digital');
  await press(page, 'ativar login sem senha');
  await leaveDialogs(page);
  await signOut(page);
  await openSignIn(page);
  await verify(page);
  await userButton(page, 'Marina').waitFor();
});

it('signs nobody in whose finger comes after the user has left', async () => {
  const { page, finger } = await visitorWithFinger();
  for (const wayOut of ['pular facilitador de login', 'utilizar outra conta', 'Fechar']) {
    await finger.touches(false);
    // The wait begins before the press, or a quick response could be missed. Once it is there, the
    // browser can ask for the finger, and that is when the user leaves.
    const question = page.waitForResponse('**/signinRequest/');
    await verify(page);
    await question;
    await press(page, wayOut);
    // This way out leads to the password form and not out of the dialog, so it takes one more
    // press to close.
    if (wayOut === 'utilizar outra conta') {
      await form(page).waitFor();
      await press(page, 'Fechar');
    }
    await leaveDialogs(page);
    await finger.touches(true);
    await openSignIn(page);
  }
  await page.reload();
  // Somebody who had been signed in by a late finger would no longer be asked this.
  await page.getByText('Toque para verificar sua identidade').waitFor();
});

it('is refused by the operator when it is sent twice, to another host, or by a device that knows nobody', async () => {
  const { page, origin, finger } = await visitorWithFinger();
  const isResponse = '**/signinResponse/';
  /** Sends what the app would have sent, from a page of the given host. */
  const send = async (host: string, body: Buffer, type: string): Promise<string> => {
    // The request has to be sent from a page of that host, because the browser takes the cookies
    // and the origin from the page.
    const other = await page.context().newPage();
    await other.goto(`${host}/br/ajuda/`);
    const answer = await other.evaluate(
      async ([bytes, type]) => {
        const token = /csrftoken=([^;]*)/.exec(document.cookie)?.[1] ?? '';
        const languages = { 'content-language': 'pt', 'x-translation-lang': 'pt', 'accept-language': 'pl-PL,pt' };
        const headers = { ...languages, 'x-csrftoken': token, device: 'mobile', 'content-type': type };
        const body = Uint8Array.from(atob(bytes), (character) => character.charCodeAt(0));
        const url = '/op/user/webauthnapi/signinResponse/';
        return (await fetch(url, { method: 'POST', headers, body })).text();
      },
      [body.toString('base64'), type] as const,
    );
    await other.close();
    return answer;
  };
  /** Keeps the app's answer from the operator. */
  const catchAnswer = async () => {
    const caught = page.waitForRequest(isResponse);
    // Holds for one request of this page only, so what `send` posts from its own page reaches the
    // operator.
    await page.route(isResponse, (route) => route.abort(), { times: 1 });
    await verify(page);
    const request = await caught;
    await page.getByText('Desculpe! O problema não é com você').waitFor();
    return { body: request.postDataBuffer()!, type: request.headers()['content-type']! };
  };

  const elsewhere = await catchAnswer();
  // The answer is unused so far, but it was made for the page's own host; sent from
  // `classic.localhost`, it must fail for that reason.
  expect(await send(origin.replace('localhost', 'classic.localhost'), elsewhere.body, elsewhere.type)).toContain(
    'fail',
  );

  const askForNobody = async (route: Route): Promise<void> => {
    const response = await route.fetch();
    // With `discouraged` the browser lets an unverified finger through instead of cancelling as in
    // the first test, so the refusal has to come from the operator.
    await route.fulfill({ response, json: { ...(await response.json()), userVerification: 'discouraged' } });
  };
  await page.route('**/signinRequest/', askForNobody, { times: 1 });
  await finger.fits(false);
  await verify(page);
  await page.getByText('Não foi possível confirmar sua identidade.').waitFor();
  await finger.fits(true);

  const once = await catchAnswer();
  // The success shows that `send` builds a valid request, so the failure above was due to the
  // host. The same bytes fail the second time because they are used up.
  expect(await send(origin, once.body, once.type)).toContain('success');
  expect(await send(origin, once.body, once.type)).toContain('fail');
});
