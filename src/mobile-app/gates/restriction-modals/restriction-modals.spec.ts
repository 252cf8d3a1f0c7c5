/*
 * Opens the dialogs through their real routes and presses their buttons by name, then checks the
 * address, the marks in the session storage, the waiting bet and the betslip. The helper open
 * builds the router, a stub account and the frame for each test. Extra providers come last in the
 * list, so they override the earlier ones.
 */
import { provideHttpClient } from '@angular/common/http';
import { DOCUMENT, EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { BehaviorSubject, of, Subject } from 'rxjs';
import { restrictionModalRoutes } from '../restriction-modals.routes';

describe('the dialogs of restricted accounts', () => {
  beforeEach(() => vi.spyOn(window, 'scrollTo').mockReturnValue());
  // The dialogs mark seen notices here, and a mark left behind would be read by the next case.
  afterEach(() => sessionStorage.clear());

  async function open(dialog: string, ...providers: (Provider | EnvironmentProviders)[]) {
    const account = {
      // Emits null before the user, so a dialog has to bear the time in which no name is known.
      getUserInfoData: () => of(null, { first_name: 'Marina' }),
      getUserCountry: () => new BehaviorSubject('NL'),
      checkPlaceBetAfterLogin$: new Subject<void>(),
    };
    const placeBet = vi.fn();
    // A Subject replays nothing, so the spy must listen before any button is pressed.
    account.checkPlaceBetAfterLogin$.subscribe(placeBet);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouter([...restrictionModalRoutes, { path: '**', component: EmptyComponent }]),
        { provide: AuthorizationService, useValue: account },
        ...providers,
      ],
    });
    const frame = TestBed.createComponent(FrameComponent);
    const router = TestBed.inject(Router);
    // Page /a stays in the primary outlet and the dialog opens beside it, which is why closing
    // leads back to /a. The catch-all route accepts the target pages.
    await router.navigateByUrl(`/a(modal:${dialog})`);
    frame.autoDetectChanges();
    const element = frame.nativeElement as HTMLElement;
    // A label for screen readers takes precedence over the text, which is how the close button is
    // found as 'Fechar'. A name that no button has makes the click throw.
    const press = (name: string) =>
      Array.from(element.querySelectorAll('button'))
        .find((button) => (button.ariaLabel ?? button.textContent.trim()) === name)!
        .click();
    // The router keeps its address percent-encoded, with ç as %C3%A7, so it is decoded for the
    // comparison.
    const leadsTo = (address: string) => vi.waitFor(() => expect(decodeURI(router.url)).toBe(address));
    return { element, press, leadsTo, placeBet };
  }

  it.each([
    ['Fechar', '/a', false],
    ['meus documentos', '/br/configurações/meus-documentos', true],
  ])('place a waiting bet after the question for the age: %s', async (name, address, isShown) => {
    const { press, leadsTo, placeBet } = await open('age-verification');
    press(name);
    await leadsTo(address);
    // On the way to the documents the address changes before the signal for the bet is sent, hence
    // a second wait.
    await vi.waitFor(() => expect(placeBet).toHaveBeenCalledOnce());
    expect(sessionStorage.getItem('hasBeenAgeVerificationInfoDisplayed') === 'true').toBe(isShown);
  });

  it("ask for documents in the words of the user's market, by name", async () => {
    const { element, press, leadsTo } = await open('restriction-info');
    expect(element.textContent).toContain('Caro Marina,');
    expect(element.textContent).toContain('leis holandesas');
    press('ok');
    // Checked without waiting, so the mark has to be set in the click itself, ahead of any
    // navigation.
    expect(sessionStorage.getItem('hasBeenRestrictionInfoDisplayed')).toBe('true');
    await leadsTo('/br/configurações/meus-documentos');
  });

  it('close the betslip on the way to a deposit', async () => {
    const { press, leadsTo } = await open('gameplay-blocked');
    const betslip = TestBed.inject(ToggleService);
    // Opened first, so that the closed state at the end can only come from the dialog.
    betslip.toggle(true);
    press('depósito via trustly');
    await leadsTo('/br/pagamentos');
    expect(betslip.betslipActive).toBe(false);
  });

  it('load the documents page anew in the authorization bar, which has no pages', async () => {
    const replace = vi.fn();
    // Passes for the document, with a location that merely records replace. Methods are bound to
    // the real document, since native ones refuse a proxy as their this.
    const page = new Proxy(document, {
      get: (target, key) => {
        const value: unknown = key === 'location' ? { replace } : Reflect.get(target, key, target);
        return typeof value === 'function' ? value.bind(target) : value;
      },
    });
    const edition = new EnvironmentHelper();
    // The spread makes a new config object, so the app name changes for this test alone.
    Object.assign(edition, { config: { ...edition.config, app: 'authorization-bar' } });
    const { press } = await open(
      'restricted-streams',
      { provide: DOCUMENT, useValue: page },
      { provide: EnvironmentHelper, useValue: edition },
    );
    press('meus documentos');
    // The call's arguments are an array of one address, which String turns into that address.
    expect(decodeURI(String(replace.mock.lastCall))).toContain('/br/configurações/meus-documentos-celular');
  });
});
