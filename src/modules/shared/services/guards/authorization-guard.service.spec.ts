import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, Routes } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { provideRouterState } from '@store/router-state.providers';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { FailedNavigationService } from '../navigation/failed-navigation.service';
import { AuthorizationGuardService } from './authorization-guard.service';
import { MerchantAuthorizationGuardService } from './merchant-authorization-guard.service';

const canActivate = [AuthorizationGuardService];
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'br' },
  {
    path: 'br',
    children: [
      { path: '', pathMatch: 'full', component: EmptyComponent },
      { path: 'ajuda', component: EmptyComponent },
      { path: 'minhas-apostas', component: EmptyComponent, data: { subPage: 'my-bets' }, canActivate },
      { path: 'pagamentos', component: EmptyComponent, data: { subPage: 'payments' }, canActivate },
      { path: 'carteira', component: EmptyComponent, canActivate },
    ],
  },
  { path: 'login', outlet: 'modal', component: EmptyComponent },
  { path: 'login-mobile', outlet: 'modal', component: EmptyComponent },
  { path: 'error', outlet: 'modal', component: EmptyComponent },
  { path: 'scanner', outlet: 'modal', component: EmptyComponent, canActivate: [MerchantAuthorizationGuardService] },
];

const serverFailure = { status: 503, statusText: 'Service Unavailable' };

describe('guarded routes', () => {
  let router: Router;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideRouter(routes), provideRouterState()],
    });
  });

  function start(): void {
    router = TestBed.inject(Router);
    TestBed.createComponent(FrameComponent);
  }

  /** Its guards don't open the sign-in dialog on a terminal. */
  function useEdition(app: string): void {
    const edition = new EnvironmentHelper();
    Object.assign(edition, {
      environment: { ...edition.environment, terminal: { authorizationGuardModalLoginActive: false } },
      config: { ...edition.config, app },
    });
    TestBed.overrideProvider(EnvironmentHelper, { useValue: edition });
  }

  function answerUserInfo(info: object): void {
    TestBed.inject(HttpTestingController)
      .expectOne((request) => request.url.endsWith('/user/info/'))
      .flush(info);
  }

  it('keep a first visit waiting until the sign-in state is known, then ask to sign in above the home page', async () => {
    start();
    void router.navigateByUrl('/br/minhas-apostas?a=1');
    await vi.waitFor(() => answerUserInfo({ status: 'not_logged' }));
    await vi.waitFor(() => expect(router.url).toBe('/br(modal:login-mobile)?redirect=%2Fbr%2Fminhas-apostas%3Fa%3D1'));
  });

  it('tell a first visitor when the user service is out of reach, and open the page once it answers', async () => {
    vi.useFakeTimers({ shouldAdvanceTime: true, advanceTimeDelta: 200 });
    start();
    void router.navigateByUrl('/br/minhas-apostas');
    const http = TestBed.inject(HttpTestingController);
    await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/check-session/')).flush(null, serverFailure));
    const { unreachablePage } = TestBed.inject(FailedNavigationService);
    expect(unreachablePage()).toBeUndefined();
    await vi.waitFor(() => expect(unreachablePage()).toBe('/br/minhas-apostas'));
    answerUserInfo({ status: 'logged', user_type: 'p' });
    await vi.waitFor(() => expect(router.url).toBe('/br/minhas-apostas'));
    expect(unreachablePage()).toBeUndefined();
    vi.useRealTimers();
  });

  it.each([
    ['visitor', '/br/carteira', '/br/ajuda(modal:login-mobile)?redirect=%2Fbr%2Fcarteira'],
    ['visitor', '/br/pagamentos', '/br/pagamentos'],
    ['visitor', '/br/ajuda(modal:scanner)', '/br/ajuda(modal:login-mobile)?redirect=%2Fbr%2Fajuda(modal:scanner)'],
    ['p', '/br/minhas-apostas', '/br/minhas-apostas'],
    ['p', '/br/ajuda(modal:scanner)', '/br/ajuda'],
    ['m', '/br/ajuda(modal:scanner)', '/br/ajuda(modal:scanner)'],
    ['t', '/br/minhas-apostas', '/br'],
    ['t', '/br/carteira', '/br/ajuda(modal:login-mobile)?redirect=%2Fbr%2Fcarteira'],
  ])('lead a user of type "%s" from the help page and a dialog to %s: %s', async (type, address, end) => {
    start();
    await router.navigateByUrl('/br/ajuda(modal:error)');
    void router.navigateByUrl(address);
    if (address !== '/br/pagamentos') {
      await vi.waitFor(() =>
        answerUserInfo(type === 'visitor' ? { status: 'not_logged' } : { status: 'logged', user_type: type }),
      );
    }
    await vi.waitFor(() => expect(router.url).toBe(end));
  });

  it.each([
    ['let a cashier in', 'm', 'mobile', '/br/ajuda(modal:scanner)', '/br/ajuda(modal:scanner)'],
    ['send a terminal home', 't', 'terminal', '/br/minhas-apostas', '/br'],
  ])('%s who is known to be signed in before it is known who it is', async (_, type, app, address, end) => {
    useEdition(app);
    start();
    void router.navigateByUrl(address);
    const http = TestBed.inject(HttpTestingController);
    await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/check-session/')).flush({ status: 'logged' }));
    answerUserInfo({ status: 'logged', user_type: type });
    await vi.waitFor(() => expect(router.url).toBe(end));
  });

  it('take the way from the e-sport section along to the sign-in', async () => {
    start();
    await router.navigateByUrl('/br/ajuda?fromEsport');
    void router.navigateByUrl('/br/carteira');
    await vi.waitFor(() => answerUserInfo({ status: 'not_logged' }));
    await vi.waitFor(() => expect(router.url).toContain('?fromEsport=true&redirect=%2Fbr%2Fcarteira'));
  });

  it('send a visitor home where a terminal has no sign-in dialog', async () => {
    useEdition('terminal');
    start();
    await router.navigateByUrl('/br/ajuda');
    void router.navigateByUrl('/br/carteira');
    await vi.waitFor(() => answerUserInfo({ status: 'not_logged' }));
    await vi.waitFor(() => expect(router.url).toBe('/br'));
  });
});
