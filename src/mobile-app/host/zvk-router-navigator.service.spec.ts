/*
 * Drives the navigator as the bundle does, with events on the document, and checks where a real
 * router ends up. Dialogs and most named places go to a mocked navigation service instead, whose
 * calls are counted. The service has to exist before the first navigation, because it waits for
 * the end of that one before it applies fragments.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { ZvkRouterNavigatorService } from './zvk-router-navigator.service';

describe('ZvkRouterNavigatorService', () => {
  let router: Router;
  const navigation = { navigateToRegister: vi.fn(), navigateToSupport: vi.fn() };

  const send = (kind: string, payload?: string): void => {
    document.dispatchEvent(new CustomEvent('zvkRouterMessage', { detail: { kind, payload } }));
  };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'login', outlet: 'modal', component: EmptyComponent },
          { path: 'br', children: [{ path: ':page', component: EmptyComponent }] },
          { path: '', component: EmptyComponent },
        ]),
        { provide: NavigationService, useValue: navigation },
      ],
    });
    router = TestBed.inject(Router);
    TestBed.inject(ZvkRouterNavigatorService);
    TestBed.createComponent(FrameComponent);
  });

  it.each([
    ['navigateByUrl', '/br/bilhete?a=2', '/br/bilhete?a=2'],
    ['navigateToPlace', 'navigateBack---/br/pagamentos', '/br/pagamentos'],
    ['navigateToPlace', 'navigateBack---', '/'],
    ['navigateToPlace', 'betBuilderPage', '/br/betbuilder'],
    ['navigateToFragment', 'modal-register', '/br/jogos#modal-register'],
    ['navigateToFragment', 'faqfragmentPath=/br/ajuda', '/br/ajuda#faq'],
    ['clearFragment', 'preserve', '/br/jogos?a=1'],
    ['clearFragment', undefined, '/br/jogos'],
  ])('"%s" with "%s" leads to %s', async (kind, payload, url) => {
    // The start page has both a query and a fragment, so each case shows what survives: "preserve"
    // keeps "a=1" and drops "topo", while no payload drops both. A message returns no promise,
    // hence the wait for the address.
    await router.navigateByUrl('/br/jogos?a=1#topo');
    send(kind, payload);
    await vi.waitFor(() => expect(router.url).toBe(url));
  });

  it('leaves named places and dialogs to the navigation, and ignores what it does not know', () => {
    send('navigateToModal', 'register');
    expect(navigation.navigateToRegister).toHaveBeenCalledOnce();
    send('navigateToPlace', 'cmsSupportPage');
    expect(navigation.navigateToSupport).toHaveBeenCalledOnce();

    // "cmsSupportPage" is a place and not a dialog, so it does nothing here. "constructor" would
    // be found on a plain object, but a map has no such key. The last event has no detail at all.
    send('navigateToModal', 'cmsSupportPage');
    send('navigateToPlace', 'constructor');
    send('reload');
    document.dispatchEvent(new CustomEvent('zvkRouterMessage'));
    expect(navigation.navigateToSupport).toHaveBeenCalledOnce();
    expect(router.getCurrentNavigation()).toBeNull();
  });

  it('keeps the latest fragment until there is a page', async () => {
    // Neither fragment may start a navigation of its own while there is no page. After the first
    // one has ended, only the later fragment is applied.
    send('navigateToFragment', 'modal-login');
    send('navigateToFragment', 'modal-register');
    expect(router.getCurrentNavigation()).toBeNull();
    await router.navigateByUrl('/br/jogos');
    await vi.waitFor(() => expect(router.url).toBe('/br/jogos#modal-register'));
  });
});
