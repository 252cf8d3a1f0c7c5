import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { BehaviorSubject } from 'rxjs';
import { AuthorizationService } from './authorization.service';
import { LogInGuard } from './log-in.guard';

it.each([
  [undefined, '/a(modal:login-mobile)?b=1', '/a(modal:login-mobile)'],
  [false, '/a(modal:login-mobile)?b=1', '/a(modal:login-mobile)'],
  [true, '/a?b=1', '/a'],
])(
  'with the sign-in state %s the sign-in leads to %s at the start, and to %s later',
  async (signedIn, first, later) => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'a', component: EmptyComponent },
          { path: 'login-mobile', outlet: 'modal', component: EmptyComponent, ...guardEntry(LogInGuard) },
        ]),
        { provide: AuthorizationService, useValue: { isLoggedIn: new BehaviorSubject(signedIn) } },
      ],
    });
    const router = TestBed.inject(Router);
    TestBed.createComponent(FrameComponent);
    await router.navigateByUrl('/a(modal:login-mobile)?b=1');
    expect(router.url).toBe(first);
    await router.navigateByUrl('/a');
    await router.navigateByUrl('/a(modal:login-mobile)');
    expect(router.url).toBe(later);
  },
);
