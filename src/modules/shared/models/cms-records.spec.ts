/*
 * Feeds JSON of the content service to the records for buttons, restrictions and search settings,
 * and checks what they hold. The cases centre on values that are absent, empty or unknown. The
 * last test adds malformed entries, which have to vanish without taking their neighbours along.
 */
import { CmsActionButton } from './cms-action-button';
import { CmsButtonJson, CmsSeoSettingsJson } from './cms-json';
import { CmsRestrictionConfigs } from './cms-restriction-configs';
import { CmsSeoSettings, getCmsSeoConfig } from './cms-seo-settings';

describe('records of the content service', () => {
  // The address is split at each "#" and only the first two parts count: "/br/ajuda#topo#2" gives
  // "/br/ajuda" and "topo". "#modal-login" has an empty path, which becomes ".".
  it.each<[CmsButtonJson, Partial<CmsActionButton>]>([
    [
      { type: 'link', payload: '/br/ajuda#topo#2', state: 'logged-in' },
      { routerLink: '/br/ajuda', routerFragment: 'topo', forLoggedIn: true },
    ],
    [
      { type: 'link', payload: '#modal-login', state: 'logged-out' },
      { routerLink: '.', routerFragment: 'modal-login', forLoggedIn: false },
    ],
    [{ type: 'link', payload: '/br/ajuda', state: 'both' }, { routerLink: '/br/ajuda' }],
    [{ type: 'link' }, {}],
    [{ type: 'optin', payload: 17 }, { optinSettings: { cssSelector: '17', id: 17 } }],
    [{ type: 'optin', payload: '#promo' }, { optinSettings: { cssSelector: '#promo', id: NaN } }],
    [{ type: 'text', payload: '/br/ajuda' }, {}],
  ])('button %j', (json, button) => {
    // `toEqual` skips undefined fields, so a case names just those that must be set, and `{}`
    // means that none is.
    expect(CmsActionButton.fromJson(json)).toEqual(button);
  });

  it('restrict nothing but what they name', () => {
    const nothing = { accessMode: false, userRoles: [], usedBonusesCode: [], depositCount: [] };
    expect(CmsRestrictionConfigs.fromJson({ loginStatus: 'both' })).toEqual(nothing);
    expect(CmsRestrictionConfigs.fromJson({ loginStatus: 'inactive' }).loginStatus).toBe(false);
  });

  it('give each page its own settings or the default ones', () => {
    const settings = CmsSeoSettings.fromJson({
      urlsConfigs: { '/br/ajuda': { title: '', jsonLd: {}, footerHtml: [{ content: '<p>Ajuda</p>' }] } },
      default: { title: 'Korvano', jsonLd: { '@type': 'Organization' } },
      footerSettings: { footerPartners: [{ iconClassName: 'shield' }] },
    });
    // The empty title and the empty `jsonLd` count as missing, yet the default title does not fill
    // in: a page with settings of its own gets nothing from the default ones.
    expect(getCmsSeoConfig('/br/ajuda', settings)).toEqual({ footerHtml: ['<p>Ajuda</p>'], footerHtmlExtended: [] });
    // Plain objects inherit a `constructor`, so a lookup in one would find something here. The map
    // finds nothing and the default applies.
    expect(getCmsSeoConfig('constructor', settings)).toMatchObject({
      title: 'Korvano',
      jsonLd: { '@type': 'Organization' },
    });
    expect(settings.footerSettings).toMatchObject({
      footerPartnersLogos: [{ iconClassName: 'shield' }],
      footerSponsorsLogos: [],
    });
  });

  it('lose only what is malformed', () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    const json = {
      urlsConfigs: { '/br/ajuda': null, '/br/vip': { footerHtml: [null, { content: '<p>VIP</p>' }] } },
      defaultConfig: { title: 'Korvano' },
    };
    const settings = CmsSeoSettings.fromJson(json as unknown as CmsSeoSettingsJson);
    expect(getCmsSeoConfig('/br/ajuda', settings).title).toBe('Korvano');
    expect(getCmsSeoConfig('/br/vip', settings).footerHtml).toEqual(['<p>VIP</p>']);
    // One call for the page that is null, one for the null among the footer texts of "/br/vip".
    expect(log).toHaveBeenCalledTimes(2);
  });
});
