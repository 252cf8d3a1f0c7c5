/*
 * Plays the operator's server to a kiosk, a till and a cashier's phone. Each test starts one
 * service and answers its open requests in the order the sign-in sends them: user info, token,
 * terminal authorization, then user info again. Fake timers and a subject for the network state
 * bring retries about. Answers fail or stay away, or somebody signs in or out between them, and
 * the tests check who counts as logged in afterwards.
 */
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NetworkConnectionService } from '@modules/shared/device/network-connection.service';
import { provideSettings } from '@testing/betslip';
import { Subject } from 'rxjs';
import { LoginResponseStatus } from '../../models/login-response';
import { AuthorizationService } from '../authorization.service';
import { MobileTerminalAuthorizationService } from './mobile-terminal-authorization.service';
import { TerminalAuthorizationService } from './terminal-authorization.service';

const TOKEN = '/auth/terminal/generate-token/';
const AUTH = '/auth/terminal/';
const INFO = '/user/info/';

describe('at a machine', () => {
  const isConnected$ = new Subject<boolean>();
  let server: HttpTestingController;

  // The base class resolves to the same instance as the concrete service, so whatever injects
  // AuthorizationService shares the state that the test looks at.
  const start = <T extends AuthorizationService>(type: new () => T): T => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClientTesting(),
        provideSettings({ terminal: { autoAuthentication: true } }),
        { provide: NetworkConnectionService, useValue: { isConnected$ } },
        { provide: AuthorizationService, useExisting: type },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    return TestBed.inject(type);
  };
  /** All that are open, which are answered with this. */
  const answer = async (address: string, body: object | string): Promise<TestRequest[]> => {
    await settle();
    // Matching also takes the requests off the open list, so an empty result means that none was
    // sent since the last look. The end of the address tells AUTH from TOKEN, which begins with
    // the same path.
    const requests = server.match(({ url }) => url.endsWith(address));
    // Flushing a cancelled request would throw.
    requests.filter(({ cancelled }) => !cancelled).forEach((request) => request.flush(body));
    await settle();
    return requests;
  };
  // Advancing by nothing still runs pending promises and timers that are due, so the request that
  // follows an answer is out before the next step looks for it.
  const settle = () => vi.advanceTimersByTimeAsync(0);
  // The order matters, as each request goes out only after the answer to the one before. A step
  // that finds nothing open passes silently, so the tests have to check the outcome.
  const letIn = async (type: string, login = 'loja-1'): Promise<TestRequest[]> => {
    await answer(TOKEN, '"token"');
    const requests = await answer(AUTH, { type: 'terminal', name: 'loja-1' });
    await answer(INFO, { status: 'logged', user_type: type, login, session: 's', last_login_at: '1' });
    return requests;
  };

  beforeEach(() => {
    vi.useFakeTimers();
    // Without "sellpoint" in its serial number the machine is a kiosk. The number is read at each
    // call, so a test can change it later.
    window.TerminalSerialNumber = () => 'loja-1';
    window.TerminalSignedId = (token) => ({ signature: 'signed', signed_data: String(token) });
  });
  afterEach(() => {
    vi.useRealTimers();
    delete window.TerminalSerialNumber;
    delete window.TerminalSignedId;
  });

  it('a kiosk signs itself in once, however often it is told that nobody is signed in', async () => {
    const authorization = start(TerminalAuthorizationService);
    await answer(INFO, { status: 'not_logged' });
    // Each report leads to a forced sign-in through returnToWork while the first sign-in is still
    // unfinished, yet only one AUTH request may come of them.
    isConnected$.next(true);
    isConnected$.next(true);
    const requests = await letIn('t');
    expect(requests.map(({ request }) => request.body)).toEqual([
      { terminal_signed_id: { signature: 'signed', signed_data: '"token"' } },
    ]);
    expect([authorization.isLoggedInAsTerminal(), authorization.terminalAuthResponse?.name]).toEqual([true, 'loja-1']);
  });

  it('a kiosk tries again when the operator has left it without an answer', async () => {
    const authorization = start(TerminalAuthorizationService);
    await answer(INFO, { status: 'not_logged' });
    await answer(TOKEN, '"token"');
    const [silent] = server.match(({ url }) => url.endsWith(AUTH));
    await vi.advanceTimersByTimeAsync(30_000);
    expect([silent?.cancelled, authorization.isLogging]).toEqual([true, false]);
    await vi.advanceTimersByTimeAsync(60_000);
    // Nobody has been signed in yet and userType is null, so handleSignedOutAnswer starts the
    // sign-in afresh instead of logging out.
    await answer(INFO, { status: 'not_logged' });
    await letIn('t');
    expect(authorization.isLoggedInAsTerminal()).toBe(true);
  });

  it('a till never signs itself in, and offers its cashier to do so', async () => {
    window.TerminalSerialNumber = () => 'my-sellpoint-3';
    const authorization = start(TerminalAuthorizationService);
    const buttons: boolean[] = [];
    authorization.canShowLoginButton.subscribe((isShown) => buttons.push(isShown));
    await answer(INFO, { status: 'not_logged' });
    isConnected$.next(true);
    // Even the forced sign-in after the network's return asks for no token, because
    // checkTerminalAutoLogin is false for a till's serial number.
    expect(await answer(TOKEN, '')).toEqual([]);
    expect([authorization.isLoggedIn.value, buttons.at(-1)]).toEqual([false, true]);

    // Somebody has signed in: the till has to belong to the shop before they count as its cashier.
    void authorization.refreshSession(false, true);
    await answer(INFO, { status: 'logged', user_type: 'm', login: 'camila' });
    expect(authorization.isLoggedInAsMerchant()).toBe(false);
    await letIn('m', 'camila');
    expect([authorization.isLoggedInAsMerchant(), buttons.at(-1)]).toEqual([true, false]);
  });

  it('who signs out or in while the machine is being let in is not replaced by the answer', async () => {
    window.TerminalSerialNumber = () => 'my-sellpoint-3';
    const authorization = start(TerminalAuthorizationService);
    await answer(INFO, { status: 'logged', user_type: 'm', login: 'camila' });
    // From here on the AUTH request is under way, so the sign-out below comes before its answer.
    await answer(TOKEN, '"token"');
    authorization.handleLogout();
    await letIn('m', 'camila');
    expect([authorization.isLoggedIn.value, authorization.userType]).toEqual([false, null]);

    // As a kiosk the machine signs itself in when the network returns, which sets up the second
    // race: a player signs in between the token and the AUTH answer.
    window.TerminalSerialNumber = () => 'loja-1';
    isConnected$.next(true);
    await answer(TOKEN, '"token"');
    authorization.handleLogIn({ status: LoginResponseStatus.SUCCESS, user: 'marina' });
    await letIn('p', 'marina');
    expect(authorization.isLoggedInAsPlayer()).toBe(true);

    // The next customer needn't wait for what was asked for the one before.
    authorization.handleLogout();
    // Each handleLogout starts the automatic sign-in. The first one is already past its token when
    // the second sign-out comes.
    await answer(TOKEN, '"token"');
    authorization.handleLogout();
    await letIn('t');
    expect(authorization.isLoggedInAsTerminal()).toBe(true);
  });

  it('nothing is left of a player whose session has ended', async () => {
    const authorization = start(TerminalAuthorizationService);
    await answer(INFO, { status: 'logged', user_type: 'p', login: 'marina', first_name: 'Marina' });
    expect(authorization.isLoggedInAsPlayer()).toBe(true);
    expect(await answer(TOKEN, '')).toEqual([]);
    const gone = vi.fn();
    authorization.userGone$.subscribe(gone);
    void authorization.refreshSession(false, true);
    // This answer meets a user who is logged in, so handleSignedOutAnswer goes through
    // handleLogout, which also starts the kiosk's own sign-in.
    await answer(INFO, { status: 'not_logged' });
    expect([gone.mock.calls.length, authorization.firstName, authorization.userType]).toEqual([1, '', null]);
    await letIn('t');
    expect(authorization.isLoggedInAsTerminal()).toBe(true);
  });

  it('nothing is left of a player for who signs in after a loss of the network', async () => {
    const authorization = start(TerminalAuthorizationService);
    await answer(INFO, { status: 'logged', user_type: 'p', login: 'marina', first_name: 'Marina' });
    await answer('/get-balance/', { balance: 100 });
    isConnected$.next(false);
    // The loss ends the login but keeps the user's data, as returnToWork needs the user type to
    // look for the session again. The next person's login has to clear it.
    expect([authorization.isLoggedIn.value, authorization.balance.value]).toEqual([false, 100]);
    authorization.handleLogIn({ status: LoginResponseStatus.SUCCESS, user: 'rafael' });
    expect([authorization.username, authorization.firstName, authorization.balance.value]).toEqual([
      'rafael',
      '',
      null,
    ]);
  });

  it('goes on a few seconds after the return of a network that fails at first', async () => {
    const authorization = start(TerminalAuthorizationService);
    const lose = async (address: string) => {
      await settle();
      server.match(({ url }) => url.endsWith(address)).forEach((request) => request.error(new ProgressEvent('error')));
    };
    // The loss has to come first: it sets isLoggedIn to false, without which takeWhile would end
    // the retries at their first tick.
    const reconnect = () => [false, true].forEach((isConnected) => isConnected$.next(isConnected));
    await answer(INFO, { status: 'not_logged' });
    await letIn('t');
    reconnect();
    await lose(TOKEN);
    // The first try comes at once and the next after RETURN_INTERVAL, 5000 ms, as long as nobody
    // is logged in.
    await vi.advanceTimersByTimeAsync(5000);
    await letIn('t');
    expect(authorization.isLoggedInAsTerminal()).toBe(true);

    authorization.handleLogIn({ status: LoginResponseStatus.SUCCESS, user: 'marina' });
    const marina = { status: 'logged', user_type: 'p', login: 'marina' };
    await answer(INFO, marina);
    await vi.advanceTimersByTimeAsync(5000);
    reconnect();
    await lose(INFO);
    await lose(INFO);
    expect(authorization.isLoggedInAsPlayer()).toBe(false);
    // userType still says player, so the next tick asks for the user info instead of signing the
    // kiosk in.
    await vi.advanceTimersByTimeAsync(5000);
    await answer(INFO, marina);
    expect(authorization.isLoggedInAsPlayer()).toBe(true);
  });

  it("a cashier's phone that nobody has mapped leads to the page where that is done", async () => {
    const navigate = vi.spyOn(Router.prototype, 'navigateByUrl').mockResolvedValue(true);
    const authorization = start(MobileTerminalAuthorizationService);
    const sign = vi
      .spyOn(authorization, 'generateSignedId')
      .mockResolvedValue({ signature: 'phone', signed_data: 'data' });
    await answer(INFO, { status: 'logged', user_type: 'm', login: 'camila', restore_password: true });
    expect(sign).not.toHaveBeenCalled();

    // The user is already known as a merchant, so the same answer calls for no signature until
    // forceNeedsTerminalAuth is set.
    void authorization.refreshSession(false, true);
    await answer(INFO, { status: 'logged', user_type: 'm', login: 'camila' });
    expect(sign).not.toHaveBeenCalled();
    authorization.forceNeedsTerminalAuth = true;
    const ask = async (): Promise<TestRequest> => {
      void authorization.refreshSession(false, true);
      await answer(INFO, { status: 'logged', user_type: 'm', login: 'camila' });
      await answer(TOKEN, '"token"');
      return server.expectOne(({ url }) => url.endsWith(AUTH));
    };
    // A lost connection is no refusal, so the phone stays where it is. The 400 below is one.
    (await ask()).error(new ProgressEvent('error'));
    await settle();
    expect(navigate).not.toHaveBeenCalled();
    (await ask()).flush({ detail: 'unknown' }, { status: 400, statusText: '' });
    await settle();
    expect(navigate).toHaveBeenCalledWith('/en/mapping-settings');
    expect(authorization.terminalAuthErrorResponse$.value).toEqual({ detail: 'unknown' });
    navigate.mockRestore();
  });
});
