/*
 * Renders the whole left menu for a signed-out visitor and compares the texts of its entries.
 * `listEntries` turns each entry into one string from its spans and its age mark, with the
 * country, the remote value and the editor's page as options. The cases then name entries that
 * must or must not appear.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { CustomPageEventsService } from '@modules/custom-page/custom-page-events.service';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { provideRouterState } from '@store/router-state.providers';
import { provideUser, TestUser } from '@testing/test-user';
import { BehaviorSubject, of } from 'rxjs';
import { MobileLeftMenuComponent } from './mobile-left-menu.component';

describe('the left menu', () => {
  /** The texts of its entries, each with its marks. */
  const listEntries = ({ country = 'BR', remoteValue = undefined as string | undefined, customPage = {} }) => {
    // The remote configuration has to emit on subscription, because the menu turns it into signals
    // with `requireSync`. It gives the same value for every key.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideRouterState(),
        provideUser(new TestUser().become({ status: GetInfoStatus.notLogged, country_ip: country })),
        {
          provide: RemoteConfigService,
          useValue: { fetchedAndActivated$: new BehaviorSubject(true), getValue: () => remoteValue },
        },
        { provide: CustomPageEventsService, useValue: { customPageData$: of(customPage) } },
      ],
    });
    const menu = TestBed.createComponent(MobileLeftMenuComponent);
    menu.detectChanges();
    const entries: HTMLElement[] = [...menu.nativeElement.querySelectorAll('.side-menu-list__entry')];
    return entries.map((entry) => {
      const texts = [...entry.querySelectorAll('span')].map(({ textContent }) => textContent.trim());
      // The number in a class such as "secure-link-18" is added to the texts, so that entry reads
      // "Jogo Responsável 18". Without such a class the empty part is trimmed away.
      return [...texts, /secure-link-(\d+)/.exec(entry.className)?.[1] ?? ''].join(' ').trim();
    });
  };

  // The bridge is a global that outlives the test bed. Left behind, it would make later tests run
  // as if in the phone app.
  afterEach(() => delete window.phoneBridge);

  // Each row holds the options, the entries that must be there and those that must not. Options
  // left out mean Brazil, no remote value and an empty editor's page.
  it.each<[string, Parameters<typeof listEntries>[0], readonly string[], readonly string[]]>([
    ['in Brazil', {}, ['Korvano Pot novo', 'Clube Vip', 'Pontos KR', 'Jogo Responsável 18'], []],
    ['in the United Kingdom', { country: 'GB' }, ['Pontos KR'], ['Korvano Pot novo', 'Clube Vip']],
    ['in Canada', { country: 'CA' }, ['Clube Vip', 'Jogo Responsável 19'], []],
    ['without the points', { remoteValue: 'false' }, ['Clube Vip'], ['Pontos KR']],
    ['with a value that is not exactly "false"', { remoteValue: 'FALSE' }, ['Pontos KR'], []],
    ["with an editor's page", { customPage: { name: 'Copa', active: true, isNew: true } }, ['Copa novo'], []],
    ["with an editor's page that is off", { customPage: { name: 'Copa', isNew: true } }, [], ['Copa novo']],
  ])('%s', (_, options, present, absent) => {
    const entries = listEntries(options);
    // Other entries may be present, and an empty list passes, so such a row rests on the check
    // below.
    expect(entries).toEqual(expect.arrayContaining([...present]));
    expect(entries.filter((entry) => absent.includes(entry))).toEqual([]);
  });

  it('leads to the app from a browser, and to its version in the phone app', () => {
    const links = ['Aplicativo Para Dispositivos Móveis', 'versão do aplicativo'];
    // Keeps just these two labels, so an exact match also proves that the other one is absent.
    const leadsTo = () => listEntries({}).filter((entry) => links.includes(entry));
    expect(leadsTo()).toEqual([links[0]]);
    // A test bed that has created a component can't be configured again without this.
    TestBed.resetTestingModule();
    // Set before the second menu is created, since the menu reads whether it is in the phone app
    // during construction.
    window.phoneBridge = { device: { model: 'Moto G', platform: 'Android', uuid: '1' } };
    expect(leadsTo()).toEqual([links[1]]);
  });
});
