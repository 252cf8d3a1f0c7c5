/*
 * Runs the initializer on a fake document and compares the cookies it writes, in the order of the
 * map and not of the address.
 */
import { Environment, environment } from '@environments';
import { cookiesFromUrlInitializer } from './cookies-from-url.initializer';

describe('cookiesFromUrlInitializer', () => {
  const cookiesAfter = async (search: string, settings: Partial<Environment> = {}) => {
    const written: string[] = [];
    const page = {
      location: { search, hostname: 'korvano.example' },
      // A real document merges cookies when read back and hides their attributes. This setter
      // keeps each text exactly as written.
      set cookie(text: string) {
        written.push(text);
      },
    } as unknown as Document;
    const cookiesFromUrlMap = { btag: 'affiliate', ref: 'referrer' };
    await cookiesFromUrlInitializer(page, 'browser' as unknown as object, {
      ...environment,
      cookiesFromUrlMap,
      ...settings,
    })();
    return written;
  };

  // In the first case the first of two equal parameters wins, an empty one is still kept, and one
  // outside the map is ignored. The third shows "+" read as a space and written as %20, while "="
  // stays plain. In the fourth %25 is decoded to "%" and left so.
  it.each<[string, Partial<Environment>, string[]]>([
    ['?ref=&btag=a&btag=b&other=1', {}, ['affiliate=a;domain=korvano.example', 'referrer=;domain=korvano.example']],
    ['?btag=1', { cookiesDomain: '.example' }, ['affiliate=1;domain=.example']],
    ['?btag=a%3Bdomain=evil,+%0A1', {}, ['affiliate=a%3Bdomain=evil%2C%20%0A1;domain=korvano.example']],
    ['?btag=a/b=c@d%25', {}, ['affiliate=a/b=c@d%;domain=korvano.example']],
    ['?btag=1', { cookiesFromUrlMap: undefined }, []],
  ])('keeps what the map names of "%s" with %o', async (search, settings, cookies) => {
    const written = await cookiesAfter(search, settings);
    // The lifetime, 31 days or 2678400 seconds, is the same for all cookies, so it is cut out to
    // keep the table short.
    expect(written.map((text) => text.replace(';max-age=2678400;path=/', ''))).toEqual(cookies);
  });
});
