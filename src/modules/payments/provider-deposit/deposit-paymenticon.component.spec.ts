/*
 * Runs the deposit page against stubbed services and checks what it calls, and in which order. The
 * helper open() builds one setting, and its stubs write each call into one shared log. The tests
 * then send window messages as the provider's page would and compare the log with the expected
 * sequence. Both the plain deposit and the card terminal, where a deposit can also sign the user
 * in, are covered.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { MatSnackBar } from '@angular/material/snack-bar';
import { provideRouter } from '@angular/router';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { EmoneyService } from '@modules/user-manager/services/emoney.service';
import { PaymentService } from '@modules/user-manager/services/payment.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { defer, Observable, of } from 'rxjs';
import { DepositPaymenticonComponent } from './deposit-paymenticon.component';

const CODE = '123';

interface Case {
  /** A terminal at which users sign in with the provider's card. */
  readonly isCardMode?: boolean;
  /**
   * The card number that the card service reports. The cases differ in whether it equals the
   * scanned code, differs from it or is missing.
   */
  readonly card?: string;
  /**
   * What the activation of the card answers; it decides between a sign-in and the notice of an
   * inactive account.
   */
  readonly status?: GetInfoStatus;
  /**
   * Takes the place of the answer to either page request, in card mode or not.
   */
  readonly page$?: Observable<object>;
}

/**
 * Builds the component for one setting. A test that calls it twice has to reset the testing module
 * in between, since the module can't be configured again once it is in use.
 */
function open({ isCardMode = false, card, status = GetInfoStatus.logged, page$ }: Case) {
  const calls: string[] = [];
  // Makes a stub that logs its call under the given name and returns the given answer, or
  // undefined without one.
  const note = <Answer>(call: string, answer?: Answer) =>
    vi.fn((...values: readonly unknown[]) => {
      // Only arguments equal to the scanned code get into the log: a request with '123' becomes
      // 'page 123', while a call with other values is logged by its bare name.
      calls.push([call, ...values.filter((value) => value === CODE)].join(' '));
      return answer as Answer;
    });
  const user = Object.assign(new TestUser().become(), {
    intervalBalanceRequest: note('balance'),
    handleLogIn: note('signed in'),
    refreshSession: note('information'),
  });
  // Partial, so that the compiler still checks the names of the stubbed methods against the real
  // service.
  const emoney: Partial<EmoneyService> = {
    getEpayCardNumber: () => card,
    getEmoneyIframeSrc: note('card page', (page$ ?? of({ iframe_src: 'https://card.test/' })) as never),
    activateEmoneyCard: note('card', of({ status })),
    emoneyLogoutVoidSession: note('void', of(undefined)),
  };
  const options = { iframe_src: 'https://plix.test/' };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideEdition({
        config: { app: isCardMode ? 'terminal' : 'mobile-web' },
        environment: {
          terminal: { emoneyCardLoginEnabled: true },
          gatewaysUrl: { eMoneyApi: 'https://card.test/api/', paymentIconApi: 'https://plix.test/api/' },
        },
      }),
      provideUser(user),
      { provide: EmoneyService, useValue: emoney },
      { provide: PaymentService, useValue: { postPaymenticonDepositMethod: note('page', page$ ?? of({ options })) } },
      { provide: MatSnackBar, useValue: { open: (text: string) => calls.push(text) } },
    ],
  });
  const navigation = TestBed.inject(NavigationService);
  vi.spyOn(navigation, 'navigateToClosedModal').mockImplementation(note('closed', Promise.resolve(true)));
  // The code has to be there before the component is created, since its ngOnInit takes the code
  // and asks for the page at once.
  navigation.setNavigationData(CODE);
  const fixture = TestBed.createComponent(DepositPaymenticonComponent);
  fixture.autoDetectChanges();
  const host: HTMLElement = fixture.nativeElement;
  // Sends a message as if from the provider's page; the default origin matches the address of the
  // page in the chosen mode. The log is emptied in place beforehand, so the result holds only what
  // this message caused, and the array that open() returned stays the same one.
  const tell = async (event: string, origin = isCardMode ? 'https://card.test' : 'https://plix.test') => {
    calls.length = 0;
    window.dispatchEvent(new MessageEvent('message', { origin, data: JSON.stringify({ event }) }));
    await fixture.whenStable();
    return calls;
  };
  return { calls, host, tell, fixture };
}

describe("the payment provider's deposit", () => {
  it('shows the page for the scanned code', () => {
    const { calls, host } = open({});
    expect([calls, host.querySelector('iframe')?.src]).toEqual([[`page ${CODE}`], 'https://plix.test/']);
    TestBed.resetTestingModule();
    const terminal = open({ isCardMode: true });
    expect([terminal.calls, terminal.host.querySelector('iframe')?.src]).toEqual([
      [`card page ${CODE}`],
      'https://card.test/',
    ]);
  });

  it('waits where no such deposit is possible, and closes when the page is refused', async () => {
    // An answer without options is mapped to undefined, so there is no address and the loading
    // text stays.
    expect(open({ page$: of({}) }).host.textContent).toContain('Carregando');
    for (const [error, texts] of [
      [{ error_message: 'O código expirou.' }, ['O código expirou.']],
      [{}, []],
    ] as const) {
      TestBed.resetTestingModule();
      // The promise is rejected only on subscription; made earlier, it could be reported as an
      // unhandled rejection before the component listens.
      const page$ = defer(() => Promise.reject(new HttpErrorResponse({ status: 406, error })));
      const { calls, fixture } = open({ page$ });
      await fixture.whenStable();
      // The modal closes before the text appears, and without an error_message it closes silently.
      expect(calls).toEqual([`page ${CODE}`, 'closed', ...texts]);
    }
  });

  // The full sequence of a deposit that is also a sign-in: the card is activated first, and the
  // session information is asked for last, after closing.
  const signIn = ['card', 'signed in', 'balance', 'closed', 'information'];
  // In card mode, a card equal to the code leads to the sign-in, while card '9' against code '123'
  // voids the session and closes. Without a card, leaving only closes, yet a redirect still signs
  // in. The upper-case event in the second row shows that case doesn't matter.
  it.each<[Case, string, readonly string[]]>([
    [{}, 'session_succeeded', ['balance', 'closed']],
    [{}, 'USER_LEFT_SESSION', ['balance', 'closed']],
    [{}, 'user_redirected', ['balance', 'closed']],
    [{}, 'session_began', []],
    [{ isCardMode: true, card: CODE }, 'session_succeeded', signIn],
    [{ isCardMode: true, card: CODE }, 'user_left_session', signIn],
    [{ isCardMode: true, card: CODE }, 'user_redirected', signIn],
    [{ isCardMode: true, card: '9' }, 'session_succeeded', ['void', 'closed']],
    [{ isCardMode: true }, 'user_left_session', ['closed']],
    [{ isCardMode: true }, 'user_redirected', signIn],
  ])('for %j, the message "%s" leads to %j', async (setting, event, expected) => {
    const { tell } = open(setting);
    // The same event from a foreign origin comes first and must cause nothing; only then is it
    // sent from the right one.
    expect(await tell(event, 'https://other.test')).toEqual([]);
    expect(await tell(event)).toEqual(expected);
  });

  it('tells of an inactive account until that is read', async () => {
    const { tell, fixture, calls } = open({ isCardMode: true, card: CODE, status: GetInfoStatus.inactive });
    expect(await tell('session_succeeded')).toEqual(['card']);
    expect(document.body.textContent).toContain('Seu depósito foi anulado');
    [...document.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === 'Fechar')!.click();
    await fixture.whenStable();
    // Still the log that began with the message: closing and the refresh come only after the
    // button, and neither 'signed in' nor 'balance' ever appears.
    expect(calls).toEqual(['card', 'closed', 'information']);
  });
});
