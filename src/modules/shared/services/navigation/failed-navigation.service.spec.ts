import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { mapToCanMatch, provideRouter, Router, UrlSerializer } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { TrailingSlashUrlSerializer } from '@mobile-app/routing/trailing-slash-url-serializer';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { NEVER, Observable, of, Subject, throwError } from 'rxjs';
import { CmsHeadlessRepository } from '../cms/cms-headless-repository.service';
import { UnknownAddressGuard } from '../guards/unknown-address.guard';
import { keptInSession } from '../storage/browser-storage';
import { RedirectUrlService } from '../helpers/redirect-url.service';
import { FailedNavigationService } from './failed-navigation.service';
import { isCodeMissing } from './load-code';
import { BY_ITSELF, NewReleaseService } from './new-release.service';
import { UnfinishedWork } from './unfinished-work.service';

const redirections = {
  '/antiga/': '/br/nova#regras',
  '/br/quebrada/': '/br/nova',
  '/volta/': '/ida',
  '/ida/': '/volta',
  '/fora/': 'https://casino.example/br/nova?x=1',
};
const customExternalRedirectionMap = { '/casino/': 'https://casino.example/' };
const formerCode = new TypeError('Failed to fetch dynamically imported module: http://localhost/former-A1.js');

describe('a navigation that leads nowhere', () => {
  const redirectUrl = vi.fn();
  const loadHome = vi.fn<() => Promise<[]>>();
  const loadAfterTunnel = vi.fn<() => Promise<AppRoutes>>();
  let router: Router;
  let failedNavigation: FailedNavigationService;

  function start(answer: Observable<Readonly<Record<string, string>>> = of(redirections), headless = true): void {
    redirectUrl.mockClear();
    loadHome.mockReset().mockResolvedValue([]);
    vi.spyOn(console, 'log').mockReturnValue();
    const edition = new EnvironmentHelper();
    const environment = { ...edition.environment, cmsHeadlessApiEnabled: headless, customExternalRedirectionMap };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: '', pathMatch: 'full', redirectTo: 'br' },
          { path: 'br', pathMatch: 'full', loadChildren: loadHome },
          { path: 'br/ajuda', component: EmptyComponent },
          {
            path: 'br/nova',
            component: EmptyComponent,
            canMatch: [() => TestBed.inject(NewReleaseService).mayOpenPage()],
          },
          { path: 'br/quebrada', loadChildren: () => Promise.reject(new Error('no connection')) },
          { path: 'broken', outlet: 'modal', loadChildren: () => Promise.reject(new Error('no connection')) },
          { path: 'br/former', loadChildren: () => Promise.reject(formerCode) },
          { path: 'br/tunnel', loadChildren: loadAfterTunnel },
          { path: 'former', outlet: 'modal', loadChildren: () => Promise.reject(formerCode) },
          { path: '**', component: EmptyComponent, canMatch: mapToCanMatch([UnknownAddressGuard]) },
        ]),
        { provide: UrlSerializer, useClass: TrailingSlashUrlSerializer },
        { provide: EnvironmentHelper, useValue: Object.assign(edition, { environment }) },
        { provide: CmsHeadlessRepository, useValue: { getRedirectionsMap: () => answer } },
        { provide: RedirectUrlService, useValue: { redirectUrl } },
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      ],
    });
    router = TestBed.inject(Router);
    failedNavigation = TestBed.inject(FailedNavigationService);
    TestBed.createComponent(FrameComponent).autoDetectChanges();
  }

  /** Where the user is once everything has come to rest. */
  async function visit(address: string): Promise<string> {
    await router.navigateByUrl(address).catch(() => undefined);
    await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
    return router.url;
  }

  it.each([
    ['/antiga?a=1&a=2#b', '/br/nova?a=2#regras'],
    ['/fora', '/br/nova/'],
    ['/br/quebrada?a=1', '/br/nova?a=1'],
    ['/casino', '/br/ajuda/'],
    ['/nada', '/nada/'],
    ['/ida', '/ida/'],
  ])('leads from %s to %s', async (address, end) => {
    start();
    await visit('/br/ajuda');
    expect(await visit(address)).toBe(end);
    expect(redirectUrl.mock.calls).toEqual(address === '/casino' ? [['https://casino.example/']] : []);
  });

  it.each([
    ['another content service', of(redirections), false],
    ['a map that fails', throwError(() => new Error('down')), true],
  ])('leads home with %s', async (_, answer, headless) => {
    start(answer, headless);
    expect(await visit('/antiga')).toBe('/antiga/');
    expect(await visit('/br/quebrada')).toBe('/br/');
  });

  it('does not wait for ever for the map', async () => {
    vi.useFakeTimers();
    start(NEVER);
    const opened = router.navigateByUrl('/antiga');
    await vi.advanceTimersByTimeAsync(5000);
    expect(await opened).toBe(true);
    vi.useRealTimers();
  });

  it('does not call a user back who has gone elsewhere while it asked', async () => {
    const answer = new Subject<typeof redirections>();
    start(answer);
    await visit('/br/ajuda');
    await visit('/br/quebrada');
    await visit('/br/nova');
    expect(answer.observed).toBe(false);
  });

  it('leaves the user on the page when the caller says so, and once only', async () => {
    start();
    await visit('/br/ajuda');
    for (const address of ['/nada', '/br/quebrada-tambem']) {
      failedNavigation.blockNavigateTo404$.next(true);
      expect(await visit(address)).toBe('/br/ajuda/');
      expect(failedNavigation.blockNavigateTo404$.value).toBe(false);
    }
    failedNavigation.blockNavigateTo404$.next(true);
    await visit('/br/nova');
    expect(await visit('/nada')).toBe('/nada/');
  });

  it('keeps the page when only a dialog above it fails', async () => {
    start();
    await visit('/br/ajuda');
    expect(await visit('/br/ajuda(modal:broken)')).toBe('/br/ajuda/');
  });

  it('tells when not even the home page opens, instead of trying on', async () => {
    start(of({}));
    loadHome.mockRejectedValue(new Error('no connection'));
    await visit('/br/quebrada');
    await vi.waitFor(() => expect(failedNavigation.isHomeFailed()).toBe(true));
    expect(loadHome).toHaveBeenCalledOnce();
    await visit('/br/ajuda');
    expect(failedNavigation.isHomeFailed()).toBe(false);
  });

  it('keeps the address of a first page that finds no connection for another try', async () => {
    vi.stubGlobal('fetch', vi.fn().mockRejectedValue(new TypeError()));
    start(of({}));
    await visit('/br/former?a=1');
    await vi.waitFor(() => expect(failedNavigation.unreachablePage()).toBe('/br/former?a=1'));
    failedNavigation.tryAgain();
    expect(router.currentNavigation()?.initialUrl.toString()).toContain('/br/former');
    await visit('/br/ajuda');
    expect(failedNavigation.unreachablePage()).toBeUndefined();
    vi.unstubAllGlobals();
  });

  describe('for want of its code', () => {
    const fetchPage = vi.fn();

    beforeEach(() => {
      ['lastStartForPage', 'lastStartForParts'].forEach((key) => keptInSession.delete(key));
      fetchPage.mockReset().mockResolvedValue({ ok: true });
      vi.stubGlobal('fetch', fetchPage);
    });
    afterEach(() => {
      vi.unstubAllGlobals();
      vi.restoreAllMocks();
    });

    it('opens the page if that was out of reach for a moment only', async () => {
      start();
      loadAfterTunnel.mockRejectedValueOnce(formerCode).mockResolvedValue([{ path: '', component: EmptyComponent }]);
      await visit('/br/ajuda');
      await visit('/br/tunnel');
      await vi.waitFor(() => expect(router.url).toBe('/br/tunnel/'));
      expect(redirectUrl).not.toHaveBeenCalled();
    });

    const justNow = () => keptInSession.set('lastStartForPage', `${Date.now()} /br/former/`);
    const refuse = () =>
      vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
        throw new DOMException('full', 'QuotaExceededError');
      });

    it.each<[string, string, (() => unknown) | undefined, string | undefined]>([
      ['for a page', '/br/former?a=1', justNow, '/br/former?a=1'],
      ['for a dialog', '/br/ajuda(modal:former)', undefined, '/br/ajuda(modal:former)/'],
      ['not while the server is away', '/br/former', () => fetchPage.mockResolvedValue({ ok: false }), undefined],
      ['not again and again', '/br/former', justNow, undefined],
      ['not where it could not tell that it has just done so', '/br/former', refuse, undefined],
    ])('starts the app anew, %s', async (_, address, prepare, target) => {
      vi.spyOn(performance, 'now').mockReturnValue(5000);
      start(of({}));
      const notice = vi.spyOn(TestBed.inject(SnackbarService), 'show');
      prepare?.();
      await visit('/br/ajuda');
      await visit(address);
      const told = target ? redirectUrl : notice;
      await vi.waitFor(() => expect(told.mock.calls).toEqual([[target ?? { content: 'connection-problem' }]]));
      expect([router.url, redirectUrl.mock.calls.length]).toEqual(['/br/ajuda/', target ? 1 : 0]);
    });

    it('waits for the next page when nobody has asked for the dialog, and for a bet that is on its way', async () => {
      start();
      const answer$ = new Subject<void>();
      TestBed.inject(UnfinishedWork).follow(answer$).subscribe();
      await visit('/br/ajuda');
      const opened = router.navigateByUrl('/br/ajuda(modal:former)', { info: BY_ITSELF });
      await expect(opened).rejects.toBe(formerCode);
      await vi.waitFor(() => expect(fetchPage).toHaveBeenCalledTimes(1));
      answer$.complete();
      await vi.waitFor(() => expect(isCodeMissing()).toBe(true));
      await visit('/br/ajuda?a=1');
      expect(redirectUrl).not.toHaveBeenCalled();
      void router.navigateByUrl('/br/nova');
      await vi.waitFor(() => expect(redirectUrl.mock.calls).toEqual([['/br/nova/']]));
      expect(router.url).toBe('/br/ajuda?a=1');
    });
  });
});
