/*
 * Renders the language switcher against a made-up configuration and compares the links it draws.
 * Each case goes through show, which builds the providers, creates the component and boils its
 * anchors down to a map from visible name or picture to address. What differs between cases is the
 * offer of the country service, the kind of app, the configured languages and the phone bridge on
 * window. A bridge has to be set before show is called, because the addresses are worked out
 * during the first rendering.
 */
import { TestBed } from '@angular/core/testing';
import { AppKind, config, GlobalLanguage } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AssetsSrcService } from '@modules/shared/assets-src/assets-src.service';
import { UserCountryService } from '@modules/user-country/user-country.service';
import { of } from 'rxjs';
import { ChangeLanguageAppComponent } from './change-language-app.component';

const globalLanguages: GlobalLanguage[] = [
  { short: 'br', description: 'Português', fullEn: 'brazil' },
  { short: 'en', description: 'English', fullEn: 'united-kingdom' },
  { short: 'me', description: 'Crnogorski', fullEn: 'montenegro' },
];

describe('ChangeLanguageAppComponent', () => {
  // The window outlives a case, so a platform set for the phone app would still be there for the
  // cases that follow.
  afterEach(() => delete window.phoneBridge);

  /** The address of each language by its name, or by its picture. */
  function show(offered: unknown, { app = 'mobile-web', langs = ['br', 'en', 'me'] } = {}): Record<string, string> {
    // A real helper with only its config replaced: the environment, and with it the base address
    // of the links, stays as it is.
    const helper = new EnvironmentHelper();
    Object.assign(helper, { config: { ...config, app: app as AppKind, langs, globalLanguages } });
    // The country service answers twice in a row, first without languages and then with the offer,
    // so the later answer has to win. Paths of pictures come back unchanged, which lets the cases
    // compare them as the component built them.
    TestBed.configureTestingModule({
      providers: [
        { provide: EnvironmentHelper, useValue: helper },
        { provide: UserCountryService, useValue: { userCountry: () => of({ languages: [] }, offered) } },
        { provide: AssetsSrcService, useValue: { resolve: (path: string) => path } },
      ],
    });
    const fixture = TestBed.createComponent(ChangeLanguageAppComponent);
    fixture.detectChanges();
    const links = Array.from<HTMLAnchorElement>(fixture.nativeElement.querySelectorAll('a'));
    // Links with neither name nor picture share the empty key and the last one wins, so a case can
    // tell only one of them apart.
    return Object.fromEntries(
      links.map((link) => [
        link.textContent.trim() || (link.querySelector('img')?.getAttribute('src') ?? ''),
        link.getAttribute('href') ?? '',
      ]),
    );
  }

  it('leads to the site of each other language, as the content service offers them', () => {
    // The current language, br, gets no link. For sr the name comes from the me entry while the
    // address keeps sr. No entry matches pl, so it has an address but no name.
    expect(show([{ languages: ['en', 'br', 'sr', 'pl'] }])).toEqual({
      English: 'http://localhost/en/',
      Crnogorski: 'http://localhost/sr/',
      '': 'http://localhost/pl/',
    });
  });

  it.each([
    ['Android', { English: 'http://localhost/en/download-mobile-app' }],
    ['iOS', { English: 'http://localhost/en/download-mobile-app', '': 'http://localhost/hu/' }],
  ])('leads from the phone app on %s to where the app is offered', (platform, links) => {
    window.phoneBridge = { device: { model: '', platform, uuid: '' } };
    // On iOS fr is in neither list of language-options.ts and is dropped; if it weren't, it would
    // take the empty key from hu. On Android hu is the one dropped.
    const languages = platform === 'iOS' ? ['br', 'en', 'hu', 'fr'] : ['br', 'en', 'hu'];
    expect(show([{ languages }])).toEqual(links);
  });

  it('shows flags alone on a desktop', () => {
    expect(show('', { app: 'web', langs: ['br', 'en'] })).toEqual({ '/img/icons/sports/united-kingdom.png': '/en' });
  });

  it('shows nothing for a single language', () => {
    expect(show('', { langs: ['en'] })).toEqual({});
  });
});
