import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { provideUser, TestUser } from '@testing/test-user';
import { Observable, of, throwError } from 'rxjs';
import { AccountActivationSmsComponent } from './account-activation-sms/account-activation-sms.component';
import { AccountActivationSmsService } from './account-activation-sms/account-activation-sms.service';
import { LoginResponse, LoginResponseStatus } from './models/login-response';
import { TwoFactorAuthenticationComponent } from './two-factor-authentication/two-factor-authentication.component';
import { userManagerRoutes } from './user-manager.routes';

type Outcome = 'given up' | 'refused' | 'another step' | 'signed in';

class UserWithCode extends TestUser {
  outcome: Outcome = 'given up';

  sendAuthorizationToken(): Observable<LoginResponse> {
    if (this.outcome === 'refused') {
      const error = { errors: { email_token: ['Não.', 'O código não confere.'] } };
      return throwError(() => new HttpErrorResponse({ status: 400, error }));
    }
    if (this.outcome === 'signed in') {
      this.become();
      return of({ status: LoginResponseStatus.SUCCESS });
    }
    return of({ run_action: 'user.sms_activate_account' });
  }

  refreshSession = vi.fn();
}

describe('a bet that waits for the sign-in', () => {
  it.each<[string, Outcome, boolean]>([
    ['two-factor-authentication', 'given up', false],
    ['two-factor-authentication', 'refused', false],
    ['two-factor-authentication', 'another step', true],
    ['two-factor-authentication', 'signed in', true],
    ['account-activation-sms', 'given up', false],
  ])('after "%s" was %s is kept: %s', async (step, outcome, isKept) => {
    vi.spyOn(window, 'scrollTo').mockReturnValue();
    const user = new UserWithCode();
    user.isLoggingFromPlaceBetButton = true;
    user.outcome = outcome;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouter([...userManagerRoutes, { path: '**', component: EmptyComponent }]),
        provideUser(user),
      ],
    });
    const frame = TestBed.createComponent(FrameComponent);
    const router = TestBed.inject(Router);
    await router.navigateByUrl(`/a(modal:${step})`);
    frame.autoDetectChanges();
    const element = frame.nativeElement as HTMLElement;
    await vi.waitFor(() => expect(element.querySelector('.is-visible')).not.toBeNull());
    if (outcome !== 'given up') {
      const field = element.querySelector<HTMLInputElement>('#token')!;
      field.value = '246810';
      field.dispatchEvent(new Event('input'));
      element.querySelector<HTMLButtonElement>('[type=submit]')!.click();
    }
    await router.navigateByUrl('/b');

    expect(user.isLoggingFromPlaceBetButton).toBe(isKept);
  });
});

describe.each([
  ['of a sign-in', TwoFactorAuthenticationComponent, 'email_token'],
  ['of an activation', AccountActivationSmsComponent, 'code'],
])('the code %s', (_, dialog, name) => {
  it('leaves a way on when nobody knows whether it was taken, beside what the field says', () => {
    const answers = [
      new HttpErrorResponse({ status: 502 }),
      new HttpErrorResponse({ status: 400, error: { errors: { [name]: ['Errado.'] } } }),
    ];
    const answer = () => throwError(() => answers.shift());
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideUser(Object.assign(new TestUser(), { sendAuthorizationToken: answer })),
        { provide: AccountActivationSmsService, useValue: { activateAccount: answer } },
      ],
    });
    const fixture = TestBed.createComponent<object>(dialog);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const field = element.querySelector('input')!;
    field.value = '246810';
    field.dispatchEvent(new Event('input'));
    const send = () => {
      element.querySelector<HTMLElement>('[type=submit]')!.click();
      fixture.detectChanges();
      const alerts = Array.from(element.querySelectorAll('[role=alert]'), ({ textContent }) => textContent?.trim());
      return alerts.filter(Boolean);
    };
    expect(send()).toEqual(['Não foi possível confirmar o código. Entre de novo na sua conta.']);
    expect(send()).toEqual(['Errado.']);
  });
});
