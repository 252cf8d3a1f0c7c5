/*
 * Drives both sign-in dialogs through the real user-manager routes, with a fake authorization
 * service in place of sign-in requests. The helper open() shows the dialog in the "modal" outlet
 * over the page /a, and the tests press the form's own buttons. A test decides when and how the
 * sign-in ends, through answer() or by failing request$ itself. The checks read the bet flag on
 * the fake, the router's address and the arguments that reached logIn.
 */
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { BehaviorSubject, of, Subject } from 'rxjs';
import { AuthorizationService } from '../services/authorization.service';
import { userManagerRoutes } from '../user-manager.routes';

type Step = 'none' | 'signed in' | 'next step' | 'unknown answer' | 'refused';

class FakeAuthorization {
  readonly isLoggedIn = new BehaviorSubject(false);
  readonly loginFailed$ = new Subject<void>();
  readonly signedInElsewhere$ = new Subject<void>();
  /**
   * Not readonly, because a Subject that has failed is finished: a test that signs in again must
   * put a new one here. logIn reads the field at each call.
   */
  request$ = new Subject<boolean>();
  readonly logIn = vi.fn((_login: string, _password: string) => this.request$);
  readonly getIsPayAndPlayRegisterEnabled = () => of(true);
  readonly getUserCountryIP = () => of('BR');
  readonly getUserInfoData = () => of({ status: 'logged' });
  readonly refreshSession = vi.fn();
  readonly showAgeVerificationModal = vi.fn();
  /**
   * Starts as true, so a test can tell a bet that was kept from one that was forgotten.
   */
  isLoggingFromPlaceBetButton = true;

  answer(step: Step): void {
    if (step === 'refused') {
      this.request$.error(new HttpErrorResponse({ status: 406, error: { error_message: 'Não.' } }));
      return;
    }
    if (step === 'signed in') {
      this.isLoggedIn.next(true);
    } else if (step === 'unknown answer') {
      this.loginFailed$.next();
    }
    // "next step" and "unknown answer" both emit false here; the loginFailed$ signal sent just
    // before is all that tells them apart.
    this.request$.next(step === 'signed in');
  }
}

describe.each(['login-mobile', 'login'])('the dialog "%s"', (dialog) => {
  async function open(query = '') {
    vi.spyOn(window, 'scrollTo').mockReturnValue();
    const authorization = new FakeAuthorization();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouter([...userManagerRoutes, { path: '**', component: EmptyComponent }]),
        { provide: AuthorizationService, useValue: authorization },
      ],
    });
    const frame = TestBed.createComponent(FrameComponent);
    const router = TestBed.inject(Router);
    await router.navigateByUrl(`/a(modal:${dialog})${query}`);
    frame.autoDetectChanges();
    const element = frame.nativeElement as HTMLElement;
    const find = <T extends HTMLElement>(selector: string) => element.querySelector<T>(selector)!;
    // The "!" in find only quiets the type checker: the result is null until the dialog shows, so
    // nothing may be pressed before this.
    await vi.waitFor(() => expect(find('.is-visible')).not.toBeNull());
    const signIn = () => find<HTMLButtonElement>('[type=submit]').click();
    const close = () => find<HTMLButtonElement>('.btn-close').click();
    return { authorization, router, element, find, signIn, close };
  }

  it.each<[Step, boolean]>([
    ['none', false],
    ['refused', false],
    ['unknown answer', false],
    ['next step', true],
    ['signed in', true],
  ])('after the outcome "%s" keeps a bet that waits for the sign-in: %s', async (step, isKept) => {
    const { authorization, router, signIn } = await open();
    if (step !== 'none') {
      signIn();
      authorization.answer(step);
    }
    await router.navigateByUrl('/b');

    expect(authorization.isLoggingFromPlaceBetButton).toBe(isKept);
  });

  it('lets a sign-in that the user has turned away from come to its end, without the bet', async () => {
    const { authorization, router, signIn, close } = await open('?redirect=%2Fc');
    signIn();
    close();
    await vi.waitFor(() => expect(router.url).toBe('/a'));

    // The subscription has outlived the dialog, whose closing has already taken the address back
    // to /a.
    expect(authorization.request$.observed).toBe(true);
    authorization.answer('signed in');
    expect(authorization.isLoggingFromPlaceBetButton).toBe(false);
  });

  it('asks what the account needs only when it has gone', async () => {
    const { authorization, router, signIn } = await open('?redirect=%2Fc%2F&autoLoggedOut=true&a=1');
    const addresses: string[] = [];
    authorization.refreshSession.mockImplementation(() => addresses.push(router.url));
    signIn();
    authorization.answer('signed in');

    await vi.waitFor(() => expect(router.url).toBe('/c'));
    // One entry means one refresh. "login" refreshes while still on /a, with the outlet, redirect
    // and autoLoggedOut gone but a=1 left; "login-mobile" does so when already on /c.
    expect(addresses).toEqual([dialog === 'login' ? '/a?a=1' : '/c']);
  });

  it('sends what was typed, the empty form too, once for several presses, and shows the password', async () => {
    const { authorization, find, signIn } = await open();
    signIn();
    find('form').dispatchEvent(new Event('submit'));
    const first$ = authorization.request$;
    // Swapped before the old request fails, so the next press gets a live one. The submit event
    // above came while the first was pending and must add no call.
    authorization.request$ = new Subject();
    first$.error(new Error('No answer'));
    const password = find<HTMLInputElement>('#password');
    password.value = ' secret ';
    password.dispatchEvent(new Event('input'));
    signIn();
    expect(authorization.logIn.mock.calls).toEqual([
      ['', ''],
      ['', ' secret '],
    ]);

    for (const type of ['text', 'password']) {
      find('[aria-label="Mostrar senha"]').click();
      await vi.waitFor(() => expect(password.type).toBe(type));
    }
  });
});
