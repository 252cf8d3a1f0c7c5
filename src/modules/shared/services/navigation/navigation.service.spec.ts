/*
 * Runs NavigationService on a real router and compares the address on which it ends. Each test
 * calls start once, which sets up the kind of app, the sign-in and the balance, opens a page with
 * a dialog and a query, and only then hands out the service. The later tests also look at the
 * value passed to a dialog and at the snackbar.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, Routes } from '@angular/router';
import { AppKind, Environment } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { BehaviorSubject } from 'rxjs';
import { NavigationService } from './navigation.service';

const dialogs = ['login', 'login-mobile', 'plix', 'plix-payment', 'qrcode-login-modal', 'block-terminal', 'error'];
/**
 * The wildcard gives any address below "br" an empty page, so expected pages needn't be listed.
 * Dialogs do need a route of their own in the "modal" outlet.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'br' },
  { path: 'br', children: [{ path: '**', component: EmptyComponent }] },
  { path: 'bet-detail/:id', outlet: 'modal', component: EmptyComponent },
  ...dialogs.map((path) => ({ path, outlet: 'modal', component: EmptyComponent })),
];

/**
 * What a test leaves out takes the defaults of start: the mobile web app, signed out, with a
 * balance of 0.
 */
interface World {
  readonly app?: AppKind;
  readonly signedIn?: boolean;
  readonly balance?: number;
  readonly environment?: Partial<Environment>;
}

describe('NavigationService', () => {
  let router: Router;

  async function start({ app = 'mobile-web', signedIn = false, balance = 0, environment }: World = {}) {
    const edition = new EnvironmentHelper();
    // Merged at the top level only: a nested object given by a test replaces the default one
    // entirely.
    Object.assign(edition, {
      config: { ...edition.config, app },
      environment: { ...edition.environment, ...environment },
    });
    const authorization: Partial<AuthorizationService> = {
      isLoggedIn: new BehaviorSubject<boolean | undefined>(signedIn),
      balance: new BehaviorSubject<number | null>(balance),
      isLoggedInAsTerminal: () => app === 'terminal',
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter(routes),
        { provide: EnvironmentHelper, useValue: edition },
        { provide: AuthorizationService, useValue: authorization },
      ],
    });
    router = TestBed.inject(Router);
    TestBed.createComponent(FrameComponent);
    // Starting with both a dialog and a query lets the final address show which of them a method
    // keeps.
    await router.navigateByUrl('/br/ajuda(modal:error)?a=1');
    return TestBed.inject(NavigationService);
  }

  // Home drops the query, while closing a dialog keeps it. The primary outlet takes only the path
  // from its argument: dialog, b=2 and "#c" are gone, and a=1 of the shown page stays. A bet opens
  // above the current page when signed out, but above the list of bets when signed in. With true
  // as second argument the mobile app opens a page instead, and the desktop app still a dialog.
  it.each<[string, World, (navigation: NavigationService) => Promise<unknown>]>([
    ['/br', {}, (navigation) => navigation.navigateToHome()],
    ['/br/ao vivo', {}, (navigation) => navigation.navigateToLive()],
    ['/br/pagamentos/depósito', {}, (navigation) => navigation.navigateToDeposit()],
    ['/br/promocoes/bem-vindo', {}, (navigation) => navigation.navigateToPromotionDetails('bem-vindo')],
    ['/br/contato?a=1', {}, (navigation) => navigation.navigateToPrimaryOutlet('/br/contato(modal:error)?b=2#c')],
    ['/br/ajuda?a=1', {}, (navigation) => navigation.navigateToClosedModal()],
    ['/br/ajuda(modal:login-mobile)?a=1', {}, (navigation) => navigation.navigateToLogin()],
    [
      '/br/ajuda(modal:login)?a=1&redirect=%2Fbr%2Fconta',
      { app: 'web' },
      (navigation) => navigation.navigateToLogin({ queryParams: { redirect: '/br/conta' } }),
    ],
    ['/br/ajuda(modal:bet-detail/7)?a=1', {}, (navigation) => navigation.navigateToBetDetails('7')],
    [
      '/br/minhas-apostas(modal:bet-detail/7)',
      { signedIn: true },
      (navigation) => navigation.navigateToBetDetails('7'),
    ],
    [
      '/br/minhas-apostas/7;redirectedFromScanner=true',
      {},
      async (navigation) => {
        await navigation.navigateToClosedModal();
        await navigation.navigateToBetDetails('7', true);
      },
    ],
    ['/br/ajuda(modal:bet-detail/7)?a=1', { app: 'web' }, (navigation) => navigation.navigateToBetDetails('7', true)],
  ])('ends on %s', async (end, world, navigate) => {
    await navigate(await start(world));
    // Turns escaped letters and spaces back into readable ones but leaves "%2F" alone, hence the
    // escaped redirect in the expected address.
    expect(decodeURI(router.url)).toBe(end);
  });

  // The redirect must vanish with the dialog that brought it, or the second sign-in would inherit
  // it; a=1 was there before and stays.
  it('forgets where an earlier sign-in was to lead', async () => {
    const navigation = await start();
    await navigation.navigateToLogin({ queryParams: { redirect: '/br/conta' } });
    await navigation.navigateToClosedModal();
    await navigation.navigateToLogin();
    expect(router.url).toBe('/br/ajuda(modal:login-mobile)?a=1');
  });

  // Reading the value also clears it, so the second call finds undefined.
  it('hands a value over to the dialog that it opens, once', async () => {
    const navigation = await start();
    await navigation.navigateToQrcodeLoginModal('merchant:1');
    expect([navigation.getNavigationData(), navigation.getNavigationData()]).toEqual(['merchant:1', undefined]);
  });

  // The limit itself already refuses: 100 of 100 is too much on a terminal and 99 is not. Other
  // apps have no such limit.
  it.each([
    ['terminal', 100, false],
    ['terminal', 99, true],
    ['mobile-web', 100, true],
  ] as const)('on a %s with %i of at most 100 in it offers the payment provider: %s', async (app, balance, offered) => {
    // The whole terminal object is copied, because start would otherwise lose its other settings.
    const { terminal } = new EnvironmentHelper().environment;
    const navigation = await start({ app, balance, environment: { terminal: { ...terminal, balanceLimit: 100 } } });
    const show = vi.spyOn(TestBed.inject(SnackbarService), 'show');
    expect(await navigation.navigateToPaymentIcon('code')).toBe(offered);
    // Matches the routes "plix" and "plix-payment" alike.
    expect(router.url.includes('modal:plix')).toBe(offered);
    // A refusal shows exactly one message, an offer none.
    expect(show.mock.calls.map(([{ content }]) => content)).toEqual(
      offered ? [] : [SnackContentEnum.PAYMENTICON_DISABLED],
    );
  });
});
