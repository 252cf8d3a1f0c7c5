/*
 * Drives the side menu the way a user does: through the texts of its links and buttons, and by
 * pressing them. The `openMenu` helper configures the test module, signs a user in if one is
 * given, and only then creates the component, so the menu finds that state at its first render.
 * The other expectations look at the classes on the document's body and at the services that a
 * press should reach. A test that opens a second menu resets the test module first, because a
 * module can't be configured again once something has been injected from it.
 */
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideRouterState } from '@store/router-state.providers';
import { of } from 'rxjs';
import { MobileMenuComponent } from './mobile-menu.component';

describe('the side menu', () => {
  // Without an argument the reader is a visitor. With one, the user's data, balance and login
  // state are put into the authorization service before the component exists. Returned are the
  // fixture and two helpers that look the entries up anew at every call.
  const openMenu = (user?: { type: UserType; isFullRegistered?: boolean }) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClientTesting(), provideRouter([]), provideRouterState()],
    });
    if (user) {
      const authorization = TestBed.inject(AuthorizationService);
      const info = { user_type: user.type, login: 'marina', is_full_data: user.isFullRegistered };
      authorization.holdUser(info);
      authorization.holdBalance({ balance: 250, currency: 'BRL', bonus_balance: '12.50', bonus_multiplier: 2 });
      authorization.infoResponseSubject$.next(info);
      authorization.isLoggedIn.next(true);
    }
    const menu = TestBed.createComponent(MobileMenuComponent);
    menu.componentInstance.toggleMenu();
    const element: HTMLElement = menu.nativeElement;
    // Runs of white space count as one space, so line breaks in a template and the spaces around a
    // mark don't matter: "Minhas Apostas" followed by " Cash-out " reads "Minhas Apostas
    // Cash-out".
    const text = (entry: Element) => entry.textContent.replace(/\s+/g, ' ').trim();
    // Change detection runs before the lookup, so a change made after opening is seen by the next
    // call.
    const find = (): Element[] => {
      menu.detectChanges();
      return [...element.querySelectorAll('a, button')];
    };
    return {
      menu,
      entries: () => find().map(text),
      // A name that isn't in the menu leaves nothing to click, and the resulting error fails the
      // test.
      press: (name: string) => (find().find((entry) => text(entry) === name) as HTMLElement).click(),
    };
  };
  const bodyClasses = () => document.body.className;

  afterEach(() => {
    vi.restoreAllMocks();
    TestBed.resetTestingModule();
    // The bridge sits on the global window, which resetting the test module doesn't touch; left
    // there, it would make later tests run as the phone app.
    delete window.phoneBridge;
  });

  it('keeps the page below in place while it is open, and lets go of it when it goes', () => {
    const { menu } = openMenu();
    const { componentInstance } = menu;
    expect(bodyClasses()).toBe('disable-scroll mobile-menu');
    // Another kind replaces the open one, so the menu stays open and the classes stay. Asking for
    // the same kind a second time closes it.
    componentInstance.toggleMenu('account');
    expect(bodyClasses()).toBe('disable-scroll mobile-menu');
    componentInstance.toggleMenu('account');
    expect(bodyClasses()).toBe('');
    // Opened again so that the destruction below has classes to remove.
    componentInstance.toggleMenu();
    menu.destroy();
    expect(bodyClasses()).toBe('');
  });

  it('differs for visitors, players and cashiers', () => {
    const visitor = openMenu().entries();
    expect(visitor).toEqual(expect.arrayContaining(['entrar', 'log in', 'cadastre-se', 'esportes virtuais']));
    expect(visitor).not.toContain('códigos promocionais');
    TestBed.resetTestingModule();

    const player = openMenu({ type: UserType.player });
    // The bonus arrives as the text "12.50" and is shown as 12.5. This player has no
    // `isFullRegistered`, which is why the entry for completing the registration is expected.
    expect(player.entries()).toEqual(
      expect.arrayContaining(['saldo: 250BRL + 12.5BRL (X2)', 'Cadastro Completo', 'códigos promocionais']),
    );
    // One bet that can be cashed out is enough for the mark; the menu that is already open has to
    // pick it up.
    TestBed.inject(MyBetsService).earlyCashoutCount$.next(1);
    expect(player.entries()).toContain('Minhas Apostas Cash-out');
    TestBed.resetTestingModule();

    const cashier = openMenu({ type: UserType.merchant, isFullRegistered: true }).entries();
    expect(cashier).not.toContain('esportes virtuais');
    expect(cashier).not.toContain('Cadastro Completo');
  });

  it("shows the editors' entries that lead somewhere", () => {
    // Neither the null nor the item without an address may break the menu or appear in it; the
    // last item is the one that leads somewhere.
    const file = [null, { name: 'Sem página' }, { name: 'Copa', url: '/br/pre-jogos?leagues=5', icon: '/copa.svg' }];
    // The spy sits on the prototype because the component asks for the menu while it is being
    // created inside `openMenu`.
    vi.spyOn(CmsService.prototype, 'getMenu').mockReturnValueOnce(of(file));
    const { menu, entries } = openMenu();
    expect(entries()).not.toContain('Sem página');
    const copa = menu.nativeElement.querySelector('a[href="/br/pre-jogos?leagues=5"]');
    expect([copa?.textContent.trim(), copa?.querySelector('img').getAttribute('src')]).toEqual(['Copa', '/copa.svg']);
  });

  it("opens a player's bets in the betslip, and a cashier's on their page", () => {
    const player = openMenu({ type: UserType.player });
    // Destructuring copies the value as it is before the press, so the next expectation can
    // compare it with the value afterwards.
    const { betslipActive } = TestBed.inject(ToggleService);
    player.press('Apostas no Boletim');
    expect(TestBed.inject(ToggleService).betslipActive).toBe(!betslipActive);
    expect(TestBed.inject(BetslipMyBetsService).isBetslipMyBetsVisible$.value).toBe(true);
    expect(bodyClasses()).toBe('');
    TestBed.resetTestingModule();

    const cashier = openMenu({ type: UserType.merchant });
    // Replaced before the press, so the test sees the request to navigate without a real
    // navigation taking place.
    const navigateToMyBets = vi.spyOn(TestBed.inject(NavigationService), 'navigateToMyBets').mockResolvedValue(true);
    cashier.press('Apostas no Boletim');
    expect(navigateToMyBets).toHaveBeenCalledOnce();
  });

  it('leads to the app from a browser, and to its version in the phone app', () => {
    const links = ['Aplicativo Para Dispositivos Móveis', 'versão do aplicativo', 'verificar aposta'];
    const shown = () =>
      openMenu()
        .entries()
        .filter((entry) => links.includes(entry));
    expect(shown()).toEqual([links[0], links[2]]);
    TestBed.resetTestingModule();
    // Has to be set before the menu is created, because the component reads whether it runs in the
    // app once, in a field.
    window.phoneBridge = { device: { model: 'Moto G', platform: 'Android', uuid: '1' } };
    // The expected order is that of the menu, where the bet check stands before the version, not
    // that of `links`.
    expect(shown()).toEqual([links[2], links[1]]);
  });
});
