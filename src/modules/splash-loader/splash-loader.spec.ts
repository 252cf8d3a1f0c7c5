import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Event, NavigationEnd, NavigationStart, Router } from '@angular/router';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideEdition } from '@testing/provide-edition';
import { BehaviorSubject, Subject } from 'rxjs';
import { announceToSplash } from './announce-to-splash';
import { SplashLoaderComponent } from './splash-loader.component';
import { SplashLoaderService } from './splash-loader.service';

describe('SplashLoaderComponent', () => {
  const seconds = (count: number): unknown => vi.advanceTimersByTime(count * 1000);
  let sessionChecked$: BehaviorSubject<boolean>;
  let router: { url: string; events: Subject<Event> };
  let widgets: SplashLoaderService;
  let isHidden: () => boolean;
  let text: () => string;

  const start = ({ isMobileApp = false, online = true, url = '/', api2Enabled = true } = {}): void => {
    sessionChecked$ = new BehaviorSubject(false);
    router = { url, events: new Subject() };
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(online);
    TestBed.configureTestingModule({
      providers: [
        provideEdition({ environment: { api2Enabled } }),
        { provide: AuthorizationService, useValue: { sessionChecked$ } },
        { provide: MobileGuardService, useValue: { isMobileApp } },
        { provide: Router, useValue: router },
      ],
    });
    widgets = TestBed.inject(SplashLoaderService);
    const splash = TestBed.createComponent(SplashLoaderComponent);
    splash.detectChanges();
    const overlay = splash.nativeElement.querySelector('.splash-loader');
    isHidden = () => overlay.classList.contains('is-loaded');
    text = () => overlay.textContent.trim();
  };
  const navigate = (url = '/br/', renderPage?: () => void): void => {
    router.events.next(new NavigationStart(1, url));
    router.url = url;
    router.events.next(new NavigationEnd(1, url, url));
    renderPage?.();
    TestBed.tick();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    delete window.prerenderReady;
  });
  afterEach(() => {
    history.replaceState(null, '', '/');
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('hides as soon as the session is checked when no widget has to be waited for', () => {
    start();
    expect(text()).toBe('aguarde, por favor');
    navigate();
    expect(isHidden()).toBe(false);

    sessionChecked$.next(true);
    expect(isHidden()).toBe(true);
    seconds(0.9);
    expect(window.prerenderReady).toBeUndefined();
    seconds(0.1);
    expect(window.prerenderReady).toBe(true);
  });

  it.each([
    ['/br/', true, true],
    ['/br/', false, false],
    ['/br/ajuda/', true, false],
  ])(
    'covers "%s" (second generation: %s), whose layout waits until it can be seen: %s',
    (address, api2Enabled, waits) => {
      history.replaceState(null, '', address);
      start({ api2Enabled });
      const isLaidOut = (): boolean => !document.body.classList.contains('has-hidden-page');
      expect(isLaidOut()).toBe(!waits);
      navigate();
      sessionChecked$.next(true);
      expect([isHidden(), isLaidOut()]).toEqual([true, true]);
    },
  );

  it('waits no longer for a list in whose place something else has come', () => {
    start({ isMobileApp: true });
    const list = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    navigate('/br/', () => runInInjectionContext(list, () => announceToSplash('TopFiveLive', () => false)));
    sessionChecked$.next(true);
    expect(isHidden()).toBe(false);
    list.destroy();
    expect(isHidden()).toBe(true);
  });

  it('hides for a page that had opened before', () => {
    start({ isMobileApp: true, url: '/br/versao-do-app' });
    expect(isHidden()).toBe(false);
    sessionChecked$.next(true);
    expect(isHidden()).toBe(true);
  });

  it('waits at the address "/" for the next router event elsewhere', () => {
    start({ isMobileApp: true });
    router.events.next(new NavigationStart(1, '/'));
    sessionChecked$.next(true);
    seconds(1);
    expect(isHidden()).toBe(false);

    navigate('/br/');
    expect(isHidden()).toBe(true);
  });

  it('waits for the widgets of a page that opens after the session check', () => {
    start();
    sessionChecked$.next(true);
    navigate('/br/', () => widgets.setTopFiveLiveIsInDOM(true));
    expect(isHidden()).toBe(false);

    widgets.setTopFiveLiveReady(true);
    expect(isHidden()).toBe(true);
  });

  it('waits for a widget in the page until it is ready, in the phone app without a limit', () => {
    start({ isMobileApp: true });
    widgets.setBetslipIsInDOM(true);
    navigate();
    sessionChecked$.next(true);
    seconds(600);
    expect(isHidden()).toBe(false);

    widgets.setBetslipReady(true);
    expect(isHidden()).toBe(true);
  });

  it('waits for a list that stays empty until 30 s after its last news', () => {
    start({ isMobileApp: true });
    widgets.setBetslipIsInDOM(true);
    navigate();
    sessionChecked$.next(true);
    seconds(10);
    widgets.setTopFiveIsInDOM(true);
    widgets.setBetslipReady(true);
    seconds(29.9);
    expect(isHidden()).toBe(false);

    seconds(0.1);
    expect(isHidden()).toBe(true);
  });

  it('gives up in a browser 5 s after the session check', () => {
    start();
    widgets.setBetslipIsInDOM(true);
    navigate();
    seconds(60);
    sessionChecked$.next(true);
    seconds(4.9);
    expect(isHidden()).toBe(false);

    seconds(0.1);
    expect(isHidden()).toBe(true);
    seconds(1);
    expect(window.prerenderReady).toBe(true);
  });

  it('hides when a second navigation has completed, whatever else is missing', () => {
    start();
    navigate();
    expect(isHidden()).toBe(false);
    navigate('/br/(modal:login-mobile)');
    expect(isHidden()).toBe(true);
  });

  it('asks for a connection when it was started without one', () => {
    start({ isMobileApp: true, online: false });
    expect(text()).toBe('Por favor, habilite a conexão com a internet.');
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
    navigate();
    sessionChecked$.next(true);
    expect(isHidden()).toBe(false);
  });
});
