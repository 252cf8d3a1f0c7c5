/*
 * Checks, with a real router and empty pages, what follows a navigation and how the hosting page
 * moves the app. The first suite runs on faked time: visit goes through addresses and tells
 * whether the question about the age came up. The second suite plays the hosting page through
 * members of window and waits in real time for the router to arrive. The services under test are
 * merely created, since they listen by themselves.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { AfterNavigationService } from '@mobile-app/services/after-navigation.service';
import { AppInteropStream } from '@modules/shared/external-communication/interop-sb34-stream';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideRouterState } from '@store/router-state.providers';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { HostNavigationService } from './host-navigation.service';

const routes = [
  { path: 'br/:page', component: EmptyComponent },
  { path: 'br/:area/:page', component: EmptyComponent },
  ...['login-mobile', 'error', 'register-short'].map((path) => ({
    path,
    outlet: 'modal',
    component: EmptyComponent,
  })),
];

describe('after a navigation', () => {
  const showAgeVerificationModal = vi.fn();
  let router: Router;

  beforeEach(() => {
    // Faked before the service is created, so that visit can move on whatever timers it starts.
    vi.useFakeTimers();
    const authorization = { showAgeVerificationModal, enableGdprModalOnSamePage: vi.fn() };
    TestBed.configureTestingModule({
      providers: [
        provideRouter(routes),
        provideRouterState(),
        { provide: AuthorizationService, useValue: authorization },
      ],
    });
    router = TestBed.inject(Router);
    // Must exist before the first address is visited, or that navigation would pass unnoticed.
    TestBed.inject(AfterNavigationService);
    TestBed.createComponent(FrameComponent);
  });
  afterEach(() => vi.useRealTimers());

  // Goes to the addresses in turn and answers whether the question was asked. The traces of an
  // earlier visit are cleared first, so an answer counts for this call alone, while the router
  // stays where the last visit left it.
  async function visit(...addresses: string[]): Promise<boolean> {
    showAgeVerificationModal.mockClear();
    sessionStorage.clear();
    for (const address of addresses) {
      await router.navigateByUrl(address);
    }
    // The faked clock stands still during the loop, so several addresses fall into one moment.
    // Timers of up to 100 ms run only here.
    await vi.advanceTimersByTimeAsync(100);
    // The stored mark has to agree with the dialog: "false" when it was shown, and no entry at all
    // when it wasn't.
    expect(sessionStorage.getItem('hasBeenAgeVerificationInfoDisplayed')).toBe(
      showAgeVerificationModal.mock.calls.length > 0 ? 'false' : null,
    );
    return showAgeVerificationModal.mock.calls.length > 0;
  }

  // A fragment or a dialog on the same help page brings no question, and neither do the deposit
  // and documents pages, although they are pages of their own.
  it.each<[string, boolean]>([
    ['/br/contato', true],
    ['/br/ajuda#faq', false],
    ['/br/ajuda(modal:error)', false],
    ['/br/pagamentos/depósito', false],
    ['/br/configurações/meus-documentos', false],
  ])('from the help page to %s the question about the age may come again: %s', async (address, expected) => {
    expect(await visit('/br/ajuda')).toBe(true);
    expect(await visit(address)).toBe(expected);
  });

  // The page below is the same in both visits, so the closed dialog alone makes the difference.
  it.each([
    ['login-mobile', true],
    ['error', false],
  ])('it may after the dialog "%s" has closed: %s', async (dialog, expected) => {
    await visit(`/br/ajuda(modal:${dialog})`);
    expect(await visit('/br/ajuda')).toBe(expected);
  });

  // The contact page by itself would bring the question, as the first row above shows. Here a
  // dialog follows before the clock moves, and the answer is false.
  it('only the last of several in a row counts', async () => {
    await visit('/br/ajuda');
    expect(await visit('/br/contato', '/br/contato(modal:error)')).toBe(false);
  });

  // In the second row the name stands in the path and in the query, not in the dialog's outlet, so
  // the address must stay untouched.
  it.each([
    ['/br/ajuda(modal:register-short)', '/br/ajuda#modal-register'],
    ['/br/promocoes/register-short?from=register-short', '/br/promocoes/register-short?from=register-short'],
  ])('an old registration dialog makes way for that of the bundle: %s', async (address, end) => {
    await visit(address);
    expect(router.url).toBe(end);
  });
});

describe('the page that hosts the app', () => {
  let router: Router;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
    router = TestBed.inject(Router);
    TestBed.createComponent(FrameComponent);
    await router.navigateByUrl('/br/ajuda');
  });
  // The window outlives a test, and callbacks left on it would be called by the next test's
  // service.
  afterEach(() => {
    delete window.vo4;
    delete window.fragmentExternal;
    delete window.queryParamsExternal;
  });

  it('opens pages and dialogs of the app, and nothing else', async () => {
    const navigateTo$$ = new AppInteropStream<string>();
    const goBack$$ = new AppInteropStream<unknown>();
    TestBed.inject(HostNavigationService);
    // The streams are read from the window when the host reports ready, so they are set before the
    // event goes out.
    window.vo4 = { navigateTo$$, goBack$$ };
    window.dispatchEvent(new Event('vo4IsReady'));

    window.ngRouterNavigateByUrl?.('/br/contato');
    await vi.waitFor(() => expect(router.url).toBe('/br/contato'));
    window.ngRouterNavigateModalOutlet?.('error');
    await vi.waitFor(() => expect(router.url).toBe('/br/contato(modal:error)'));
    navigateTo$$.addData('/br/pagamentos/saque');
    await vi.waitFor(() => expect(router.url).toBe('/br/pagamentos/saque'));

    // Spied on only now, so that the three navigations above don't count.
    const navigateByUrl = vi.spyOn(router, 'navigateByUrl');
    for (const address of ['https://casino.example/', '//casino.example/', 'javascript:alert(1)']) {
      window.ngRouterNavigateByUrl?.(address);
      navigateTo$$.addData(address);
    }
    expect(navigateByUrl).not.toHaveBeenCalled();

    const back = vi.spyOn(TestBed.inject(Location), 'back').mockReturnValue();
    goBack$$.addData(undefined);
    expect(back).toHaveBeenCalledOnce();
  });

  it('is told of fragment and query, as soon as it listens', async () => {
    TestBed.inject(HostNavigationService);
    // No callback is set yet, so "b" and a=1 are reported to nobody. The service looks for the
    // callbacks anew with each value.
    await router.navigateByUrl('/br/ajuda?a=1#b');
    const fragments = (window.fragmentExternal = vi.fn());
    const queries = (window.queryParamsExternal = vi.fn());
    await router.navigateByUrl('/br/ajuda?a=2#c');
    await router.navigateByUrl('/br/ajuda?a=2');
    expect(fragments.mock.calls).toEqual([['c'], [null]]);
    // The last navigation changes the fragment alone, and an unchanged query isn't reported again.
    expect(queries.mock.calls).toEqual([[{ a: '2' }]]);
  });
});
