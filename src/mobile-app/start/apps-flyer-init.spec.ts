/*
 * Checks which options reach the plug-in on each kind of phone, and that disabled, incomplete or
 * failing set-ups do no harm.
 */
import { AppsFlyerInit } from './apps-flyer-init';

describe('AppsFlyerInit', () => {
  const settings = { enabled: true, config: { devKey: 'key', appId: '123' } };
  const initSdk = vi.fn();

  beforeEach(() => {
    initSdk.mockReset();
    // Has to be set before an instance is created, because the plug-in is picked up during
    // construction.
    window.phoneBridge = { attribution: { initSdk } };
  });
  afterEach(() => {
    delete window.phoneBridge;
    vi.restoreAllMocks();
  });

  it.each([
    ['Mozilla/5.0 (Linux; Android 15) Chrome/140', { devKey: 'key' }],
    ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)', { devKey: 'key', appId: '123' }],
  ])('starts on %s with %o', (userAgent, options) => {
    // The platform is told from the user agent: the Android one must lose the appId, the iPhone
    // keeps it.
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
    new AppsFlyerInit(settings).initSdk();
    expect(initSdk.mock.lastCall?.[0]).toEqual(options);
    // Both cases share one settings object, so removing the appId from it directly would spoil the
    // iPhone case that follows.
    expect(settings.config.appId).toBe('123');
  });

  it('starts only when the edition wants it, and survives a plug-in that fails', () => {
    new AppsFlyerInit({ ...settings, enabled: false }).initSdk();
    // Enabled but without a config, which must count as not wanted.
    new AppsFlyerInit({ enabled: true }).initSdk();
    expect(initSdk).not.toHaveBeenCalled();

    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    initSdk.mockImplementation(() => {
      throw new Error('not ready');
    });
    expect(() => new AppsFlyerInit(settings).initSdk()).not.toThrow();
  });
});
