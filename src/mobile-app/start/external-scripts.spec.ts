import { AppConfig, Config, config, environment } from '@environments';
import { loadExternalScripts } from './external-scripts';

describe('loadExternalScripts', () => {
  const elementsBundleUrls: Config['elementsBundleUrls'] = {
    korvanocom: {
      web: { dev: 'https://dev.example/web.js', prod: 'https://prod.example/web.js' },
      mobile: { dev: 'https://dev.example/mobile.js', prod: 'https://prod.example/mobile.js' },
      'mobile-app': { dev: 'https://dev.example/app.js', prod: 'https://prod.example/app.js' },
    },
    ombrix: {},
  };
  const load = (settings: Partial<Config>, production = false) => {
    const edition: AppConfig = {
      environment: { ...environment, production },
      config: { ...config, elementsBundleUrls, ...settings },
    };
    loadExternalScripts(edition);
    return Array.from(document.body.querySelectorAll('script'), (script) => script.src);
  };

  beforeEach(() => (document.body.innerHTML = ''));
  afterEach(() => delete window.phoneBridge);

  it.each<[Partial<Config>, boolean, string[]]>([
    [{ app: 'mobile-web' }, false, ['https://dev.example/mobile.js']],
    [{ app: 'mobile-web' }, true, ['https://prod.example/mobile.js']],
    [{ app: 'web' }, false, ['https://dev.example/web.js']],
    [{ app: 'terminal' }, false, []],
    [{ app: 'authorization-bar', brand: 'ombrix' }, false, []],
  ])('takes the bundle of %o, production %s', (settings, production, scripts) => {
    expect(load(settings, production)).toEqual(scripts);
  });

  it('takes the phone app’s own bundle inside the phone bridge', () => {
    window.phoneBridge = {};
    expect(load({ app: 'web' })).toEqual(['https://dev.example/app.js']);
  });

  it('appends the content elements once, and not at all when the page brings them', () => {
    const settings: Partial<Config> = { app: 'tv', customElementsDevCmsUrl: 'https://cms.example/elements.js' };
    expect(load({ ...settings, customElementsBundleInside: true })).toEqual([]);
    load(settings);
    expect(load(settings)).toEqual(['https://cms.example/elements.js']);
  });
});
