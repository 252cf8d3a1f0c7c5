/*
 * Checks through the helper which family a kind of app gets, also where the name misleads:
 * "mobile" gives "web".
 */
import { EnvironmentHelper } from './environment-helper';
import { AppKind, config } from './index';

describe('EnvironmentHelper', () => {
  it.each<[AppKind, string]>([
    ['tv', 'terminal'],
    ['terminal-top-display', 'terminal'],
    ['mobile-web', 'mobile'],
    ['mobile-ios-app', 'mobile'],
    ['authorization-bar', 'web'],
    ['mobile', 'web'],
  ])('puts "%s" into the family "%s"', (app, family) => {
    const helper = new EnvironmentHelper();
    // The shared record is frozen, so a changed copy takes its place.
    Object.assign(helper, { config: { ...config, app } });
    expect(helper.getAppType()).toBe(family);
  });
});
