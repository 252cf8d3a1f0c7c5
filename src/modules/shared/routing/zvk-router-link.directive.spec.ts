/*
 * Presses a button that carries the directive and watches both ways a link can go: out through
 * window.open or the phone's browser, or on to the router. Each test sets up its own screen and
 * changes link and target between presses. The spy on window.open is shared by them.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { EmptyComponent } from '@testing/frame.component';
import { ZvkRouterLinkDirective } from './zvk-router-link.directive';

@Component({
  imports: [ZvkRouterLinkDirective],
  template: `<button [zvkRouterLink]="link" [config]="{ target }" fragment="regras">Ver</button>`,
})
class Screen {
  link: string | string[] | null = null;
  target?: string;
}

describe('ZvkRouterLinkDirective', () => {
  const open = vi.spyOn(window, 'open');

  function setUp() {
    // Calls from an earlier test would be counted here if they were not cleared. The null answer
    // stands in for a real window.
    open.mockClear().mockReturnValue(null);
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: EmptyComponent }])] });
    const fixture = TestBed.createComponent(Screen);
    // Fields not named in the change keep their earlier values. Change detection has to run before
    // the click, or the directive would still hold the old link.
    const press = (change: Partial<Screen>) => {
      Object.assign(fixture.componentInstance, change);
      fixture.changeDetectorRef.detectChanges();
      fixture.nativeElement.querySelector('button').click();
    };
    return { press, router: TestBed.inject(Router) };
  }

  it('opens outside addresses in a window, and keeps the last one when the link goes', () => {
    const { press } = setUp();
    press({ link: 'https://example.com/' });
    press({ link: ['mailto:ajuda@example.com'], target: '_self' });
    // A null link leaves the remembered mail address in place, so only the target differs from the
    // press before.
    press({ link: null, target: '_blank' });
    expect(open.mock.calls.map(([address, target]) => [address, target])).toEqual([
      ['https://example.com/', '_blank'],
      ['mailto:ajuda@example.com', '_self'],
      ['mailto:ajuda@example.com', '_blank'],
    ]);
  });

  it("leaves the phone app where it is, for the phone's own browser", () => {
    const { press } = setUp();
    const openOutside = vi.fn();
    window.phoneBridge = { inAppBrowser: { open: openOutside } };
    press({ link: 'https://example.com/', target: '_self' });
    // Removed before the expectations, so that a failing one can't leave the bridge to the next
    // test.
    delete window.phoneBridge;
    expect(openOutside).toHaveBeenCalledExactlyOnceWith('https://example.com/', '_system');
    expect(open).not.toHaveBeenCalled();
  });

  it('leaves pages of the app to the router', async () => {
    const { press, router } = setUp();
    press({ link: 'tel:123' });
    // A page of the app clears the remembered telephone address, and the press reaches the router.
    // That leaves one call of window.open, from "tel:123".
    press({ link: ['/br/ajuda'] });
    await vi.waitFor(() => expect(router.url).toBe('/br/ajuda#regras'));
    expect(open).toHaveBeenCalledOnce();
  });
});
