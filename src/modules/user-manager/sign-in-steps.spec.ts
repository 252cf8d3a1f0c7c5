import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Observable, of, throwError } from 'rxjs';
import { EmptyComponent, FrameComponent } from '../../testing/frame.component';
import { provideUser, TestUser } from '../../testing/test-user';
import { LoginResponse, LoginResponseStatus } from './models/login-response';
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
