/*
 * Checks what becomes of a click on a plain link, first in a browser and then in the phone app.
 * Each test starts the router on one page, puts markup into the body and clicks it; the result
 * shows in the router's address, the link's target, or the calls to a fake in-app browser. The
 * service is never called to handle a click: creating it is enough. Scrolling to a part of a page
 * and the event for a closed window are covered as well.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import type { InAppBrowserEventName, InAppBrowserListener } from '@modules/shared/phone-bridge/in-app-browser';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { HrefService } from './href.service';

describe('HrefService', () => {
  let router: Router;

  const start = async (): Promise<void> => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'error', outlet: 'modal', component: EmptyComponent },
          { path: '**', component: EmptyComponent },
        ]),
        {
          provide: EnvironmentHelper,
          useValue: Object.assign(new EnvironmentHelper(), { resolveCmsApi: () => 'https://korvano.example/content/' }),
        },
      ],
    });
    router = TestBed.inject(Router);
    // Creating the service is what makes it follow clicks, so this comes before any of them.
    TestBed.inject(HrefService);
    TestBed.createComponent(FrameComponent);
    await router.navigateByUrl('/br/jogos');
  };

  /** Clicks the innermost element, and tells whether the browser would follow the link. */
  const click = (markup: string, init?: MouseEventInit): boolean => {
    document.body.innerHTML = markup;
    let followed = false;
    // Runs last, on the window, once the handlers further down have had their say. It notes their
    // decision, then stops the click itself so that the test page never really navigates.
    const end = (event: Event): void => {
      followed = !event.defaultPrevented;
      event.preventDefault();
    };
    window.addEventListener('click', end, { once: true });
    const link = document.querySelector('a')!;
    (link.querySelector('b') ?? link).dispatchEvent(
      new MouseEvent('click', { bubbles: true, cancelable: true, ...init }),
    );
    return followed;
  };

  describe('in a browser', () => {
    beforeEach(start);

    it('opens pages of the app by the router', async () => {
      // The slash before the fragment is dropped, and the click lands on the inner element, so the
      // link has to be found from its child.
      expect(click('<a href="/br/ajuda/#faq"><b>Ajuda</b></a>')).toBe(false);
      await vi.waitFor(() => expect(router.url).toBe('/br/ajuda#faq'));
    });

    // The part may be marked by an id or by a name. The link's hash comes percent-encoded from the
    // DOM while the markup holds plain letters, so the two match only after decoding.
    it.each(['<h2 id="apostas múltiplas">', '<a name="apostas múltiplas">'])(
      'shows the part of the page that begins with %s, also the second time',
      async (part) => {
        const scrollIntoView = vi.fn();
        Object.assign(Element.prototype, { scrollIntoView });
        // The second click leads to the address already shown, and still has to scroll. The counts
        // add up over both rounds.
        for (const times of [1, 2]) {
          click(`<a href="#apostas múltiplas"></a>${part}`);
          await vi.waitFor(() => expect(scrollIntoView).toHaveBeenCalledTimes(times));
        }
        // Each click rebuilds the body, so this is the part made in the second round.
        expect(scrollIntoView.mock.contexts).toContain(document.body.lastElementChild);
      },
    );

    // Without a target, a web page or file gets "_blank"; a target already given stays. The casino
    // link is the app's own address, but its attribute sends it to the browser. A phone number
    // gets no target.
    it.each([
      ['<a href="https://regulador.example/">', '_blank'],
      ['<a href="https://regulador.example/" target="_self">', '_self'],
      ['<a href="/mapa.pdf">', '_blank'],
      ['<a href="/br/casino/" mobilePreventOpenLink="false">', '_blank'],
      ['<a href="tel:+551140028922">', ''],
    ])('leaves %s to the browser, in the window "%s"', (markup, target) => {
      expect(click(markup)).toBe(true);
      expect(document.querySelector('a')!.target).toBe(target);
      expect(router.url).toBe('/br/jogos');
    });

    it('shows a part that comes after its page, and follows it until the user takes over', async () => {
      const scrollIntoView = vi.fn();
      Object.assign(Element.prototype, { scrollIntoView });
      const disconnect = vi.fn();
      let grow = (): void => undefined;
      // A plain function, since an arrow function can't be called with "new". The object it
      // returns takes the place of the instance, and the callback is kept so the test can report
      // growth by hand.
      const PageObserver = function (callback: () => void) {
        grow = callback;
        return { observe: () => undefined, disconnect };
      };
      vi.stubGlobal('ResizeObserver', PageObserver);
      click('<a href="/br/ajuda#faq">');
      await vi.waitFor(() => expect(router.url).toBe('/br/ajuda#faq'));
      // The part appears only after the navigation, like content that loads late.
      document.body.innerHTML = '<h2 id="faq">';
      // The page scrolls again at each growth, because what loads above the part would push it
      // away.
      for (const times of [1, 2]) {
        grow();
        expect(scrollIntoView).toHaveBeenCalledTimes(times);
      }
      expect(disconnect).not.toHaveBeenCalled();
      // Turning the wheel counts as the user taking over, which ends the observation.
      document.body.dispatchEvent(new Event('wheel', { bubbles: true }));
      expect(disconnect).toHaveBeenCalledOnce();
      vi.unstubAllGlobals();
    });

    it('only runs the handlers of a link to "#"', () => {
      const pressed = vi.fn();
      document.addEventListener('click', pressed, { once: true });
      // Handlers run, but neither the browser nor the router goes anywhere.
      expect(click('<a href="#"><b>Abrir</b></a>')).toBe(false);
      expect(pressed).toHaveBeenCalledOnce();
      expect(router.getCurrentNavigation()).toBeNull();
    });

    // A script, a link of the router, a link inside a web component and a click with Ctrl held.
    // The untouched target shows that the service stood back, where other links would get
    // "_blank".
    it.each<[string, MouseEventInit?]>([
      ['<a href="javascript:void 0">'],
      ['<a href="/br/ajuda" routerLink="/br/ajuda">'],
      ['<el-sb-menu><a href="/br/ajuda"></a></el-sb-menu>'],
      ['<a href="/br/ajuda">', { ctrlKey: true }],
    ])('takes no part in a click on %s with %o', (markup, init) => {
      expect(click(markup, init)).toBe(true);
      expect(document.querySelector('a')!.target).toBe('');
      expect(router.getCurrentNavigation()).toBeNull();
    });

    it('takes no part in a click that a component has handled', () => {
      // Capturing on the document, it runs before the click reaches the link, as if a component
      // had already dealt with it. The result of click() says nothing here, since this listener
      // prevents the default itself.
      document.addEventListener('click', (event) => event.preventDefault(), { capture: true, once: true });
      click('<a href="/br/ajuda">');
      expect(router.getCurrentNavigation()).toBeNull();
    });
  });

  describe('in the phone app', () => {
    // Holds the latest listener for each event name, so that a test can play the in-app browser's
    // part.
    const listeners = new Map<InAppBrowserEventName, InAppBrowserListener>();
    const open = vi.fn(() => ({
      addEventListener: (name: InAppBrowserEventName, listener: InAppBrowserListener) => listeners.set(name, listener),
      removeEventListener: () => undefined,
      close: () => undefined,
    }));

    beforeEach(async () => {
      // The mock is shared by these tests, and some expect exactly one call.
      open.mockClear();
      // In place before the service is created, and removed after each test so that no other test
      // finds a phone app.
      window.phoneBridge = { inAppBrowser: { open } };
      await start();
    });
    afterEach(() => delete window.phoneBridge);

    // In the last row the content API's address is cut off the front, leaving the app's path. The
    // slash before its fragment stays, unlike in the browser case.
    it.each([
      ['<a href="/br/ajuda/">', '/br/ajuda'],
      ['<a href="https://korvano.example/br/ajuda/">', '/br/ajuda'],
      ['<a href="https://korvano.example/content/br/ajuda/#faq">', '/br/ajuda/#faq'],
    ])('opens the page of %s in the app', async (markup, url) => {
      expect(click(markup)).toBe(false);
      await vi.waitFor(() => expect(router.url).toBe(url));
      expect(open).not.toHaveBeenCalled();
    });

    // Only a web page that asks for "_blank" opens there; no target, "_self" and phone numbers go
    // to "_system". URL parsing leaves "|" in a fragment alone, so the "%7C" is the service's own
    // encoding.
    it.each([
      ['<a href="https://regulador.example/#a|b">', 'https://regulador.example/#a%7Cb', '_system'],
      ['<a href="https://regulador.example/" target="_blank">', 'https://regulador.example/', '_blank'],
      ['<a href="https://regulador.example/" target="_self">', 'https://regulador.example/', '_system'],
      [
        '<a href="https://korvano.example/br/casino/" mobilePreventOpenLink="false">',
        'https://korvano.example/br/casino/',
        '_system',
      ],
      ['<a href="tel:+551140028922" target="_blank">', 'tel:+551140028922', '_system'],
    ])('opens %s outside the app', (markup, address, target) => {
      expect(click(markup)).toBe(false);
      expect(open).toHaveBeenCalledExactlyOnceWith(address, target, undefined);
      expect(TestBed.inject(HrefService).lastOpenUrl).toBe(address);
    });

    it.each(['mailto:ajuda@korvano.example', 'https://korvano.example/regras.pdf'])(
      'hands %s to the phone 2 seconds later',
      (address) => {
        // Fake timers have to be set before the click that starts the delay.
        vi.useFakeTimers();
        click(`<a href="${address}">`);
        // One millisecond short of the delay, then the last one, which pins it to exactly 2000.
        vi.advanceTimersByTime(1999);
        expect(open).not.toHaveBeenCalled();
        vi.advanceTimersByTime(1);
        expect(open).toHaveBeenCalledWith(address, '_system', 'location=yes');
        vi.useRealTimers();
      },
    );

    it('leads a package to the page that installs it, without the open dialog', async () => {
      await TestBed.inject(ModalOutletService).open('error');
      click('<a href="https://korvano.example/korvano.apk">');
      // The dialog's outlet is missing from this address, which shows that it was closed on the
      // way.
      await vi.waitFor(() => expect(router.url).toBe('/in-app-browser?url=https:%2F%2Fkorvano.example%2Fkorvano.apk'));
    });

    it('tells the page when the window above it has closed', () => {
      const closed = vi.fn();
      document.addEventListener('inAppBrowserExit', closed, { once: true });
      click('<a href="https://regulador.example/" target="_blank">');
      // Plays the closing of the window; the service passes it on as an event of the document.
      listeners.get('exit')!({});
      expect(closed).toHaveBeenCalledOnce();
    });
  });
});
