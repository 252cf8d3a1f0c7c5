/*
 * Runs the redirect services against a phone bridge whose open hands out FakeWindow objects, so
 * that a test can fire a window's events itself. Each test calls start, which sets up the bridge,
 * then the injector, then the global redirector. An address goes in through that global or through
 * redirectUrl, and the test checks the arguments of open, the location or the router's address.
 */
import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import type {
  InAppBrowserEvent,
  InAppBrowserEventName,
  InAppBrowserListener,
  InAppBrowserWindow,
} from '@modules/shared/phone-bridge/in-app-browser';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { EmptyComponent } from '@testing/frame.component';
import { MobileRedirectUrlService } from './mobile-redirect-url.service';

class FakeWindow implements InAppBrowserWindow {
  /**
   * A second listener for the same name replaces the first, unlike on a DOM event target.
   */
  private readonly listeners = new Map<InAppBrowserEventName, InAppBrowserListener>();

  addEventListener(name: InAppBrowserEventName, listener: InAppBrowserListener): void {
    this.listeners.set(name, listener);
  }

  removeEventListener(name: InAppBrowserEventName): void {
    this.listeners.delete(name);
  }

  /**
   * Fires exit synchronously, so the service has already stopped following the window when its own
   * call of close returns.
   */
  close(): void {
    this.fire('exit');
  }

  fire(name: InAppBrowserEventName, event: InAppBrowserEvent = {}): void {
    this.listeners.get(name)?.(event);
  }

  /** Whether the page may load. */
  load(url: string): boolean {
    // A page goes on loading only if the beforeload handler calls the load it was given; no call
    // means that it was held back.
    const load = vi.fn();
    this.fire('beforeload', { url, load });
    return load.mock.calls.length > 0;
  }
}

describe('Redirects', () => {
  // The injected document carries this object as its location, so a redirect writes its address
  // here instead of leaving the test page.
  const location = { href: '' };
  let windows: FakeWindow[];
  const open = vi.fn(() => {
    const opened = new FakeWindow();
    windows.push(opened);
    return opened;
  });

  const start = (platform?: string): RedirectUrlService => {
    if (platform) {
      // The bridge has to stand before the service is injected: the platform's service is chosen,
      // and its inAppBrowser read, while the fields are initialized.
      window.phoneBridge = { inAppBrowser: { open }, device: { platform, model: '', uuid: '' } };
    }
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', component: EmptyComponent }]),
        { provide: DOCUMENT, useValue: { ...document, location } },
      ],
    });
    const service = TestBed.inject(platform ? MobileRedirectUrlService : RedirectUrlService);
    service.initRedirector();
    return service;
  };

  beforeEach(() => {
    windows = [];
    location.href = '';
    // Forgets the calls but keeps the implementation, which goes on filling the new windows array.
    open.mockClear();
  });
  afterEach(() => {
    delete window.phoneBridge;
    delete window.da3ExternalRedirector;
  });

  it('leaves the app in a browser', () => {
    start();
    window.da3ExternalRedirector!('https://pay.example/');
    expect(location.href).toBe('https://pay.example/');
  });

  it.each([undefined, 'Android', 'iOS'])('opens pages only (%s)', (platform) => {
    vi.spyOn(console, 'error').mockReturnValue();
    start(platform);
    window.da3ExternalRedirector!('javascript:alert(1)', { target: '_self' });
    window.da3ExternalRedirector!('file:///sdcard/loja.html');
    expect(location.href).toBe('');
    expect(open).not.toHaveBeenCalled();
  });

  it.each([
    ['Android', 'https://pay.example/?a=b|c#d|e'],
    ['iOS', 'https://pay.example/?a=b|c#d%7Ce'],
  ])('opens outside pages above the app on %s', (platform, address) => {
    const service = start(platform);
    window.da3ExternalRedirector!('https://pay.example/?a=b|c#d|e');
    window.da3ExternalRedirector!('https://pay.example/', { target: '_system', options: 'location=no' });
    service.redirectUrl('https://pay.example/');
    // The three calls in order: the defaults of the global, its own target and options winning
    // over them, and redirectUrl, which doesn't ask for beforeload.
    expect(open.mock.calls).toEqual([
      [address, '_blank', 'location=yes,beforeload=yes'],
      ['https://pay.example/', '_system', 'location=no'],
      ['https://pay.example/', '_blank', 'location=yes'],
    ]);
    expect(location.href).toBe('');
  });

  it('takes the user back to the dialog that the outside page names', async () => {
    start('Android').redirectUrl('https://id.example/');
    const close = vi.spyOn(windows[0]!, 'close');
    // The fragment #step-2 is none of those that end the visit, so the window stays open.
    windows[0]!.fire('loadstart', { url: 'https://id.example/#step-2' });
    expect(close).not.toHaveBeenCalled();

    // The text after the # goes behind /br# as it stands, with its $ and %20 neither decoded nor
    // encoded again.
    windows[0]!.fire('loadstart', { url: 'https://korvano.example/#modal-register-authologic-status$a%20b' });
    expect(close).toHaveBeenCalled();
    const router = TestBed.inject(Router);
    await vi.waitFor(() => expect(router.url).toBe('/br#modal-register-authologic-status$a%20b'));
  });

  it.each([
    ['Android', 'hidden=yes,location=no'],
    ['iOS', undefined],
  ])('hands the second call of the identity app to the phone on %s', (platform, options) => {
    start(platform).redirectUrl('https://id.example/');
    expect(windows[0]!.load('https://id.example/step-2')).toBe(true);
    // The first call of the identity app is swallowed: the page doesn't load it, and open still
    // counts just the call for the page itself.
    expect(windows[0]!.load('mobywatel://start')).toBe(false);
    expect(open).toHaveBeenCalledTimes(1);
    // The second call is held back from the page as well, but now it reaches open with the system
    // target.
    expect(windows[0]!.load('mobywatel://start')).toBe(false);
    expect(open.mock.lastCall).toEqual(['mobywatel://start', '_system', ...(options ? [options] : [])]);
  });

  it('follows the latest window alone', async () => {
    const service = start('Android');
    service.redirectUrl('https://pay.example/1');
    service.redirectUrl('https://pay.example/2');
    // Were the first window still listened to, its exit would unfollow the second one, and the
    // paid address below would go unheard.
    windows[0]!.close();
    windows[1]!.fire('loadstart', { url: 'https://pay.example/#action=paid' });
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/br#action=paid'));
  });
});
