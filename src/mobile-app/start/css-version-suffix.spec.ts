/*
 * Plays several starts of the app at given seconds and checks the version each one puts on the
 * address. Storage carries over between the starts of one test and is cleared before the next.
 */
import { cssVersionSuffix } from './css-version-suffix';

describe('cssVersionSuffix', () => {
  const starts = (lifetime: string | undefined, ...seconds: number[]) => {
    if (lifetime !== undefined) {
      // Without a lifetime nothing is stored, so the default of 300 seconds applies.
      localStorage.setItem(
        'remoteConfig',
        JSON.stringify({ mobile_app_css_cache_control_max_age: { _source: 'remote', _value: lifetime } }),
      );
    }
    return seconds.map((second) => {
      vi.setSystemTime(new Date('2026-10-18T12:00:00Z').getTime() + second * 1000);
      return cssVersionSuffix('/base.css').replace('/base.css', '');
    });
  };

  beforeEach(() => {
    localStorage.clear();
    vi.useFakeTimers();
  });
  afterEach(() => vi.useRealTimers());

  // The first start finds no timestamp, which counts as 0, so the version moves to 1 straight
  // away. The lifetime must be exceeded, not just reached: 300 seconds still give 1, and 301 give
  // 2.
  it.each<[string, string | undefined, number[], string[]]>([
    ['moves on when 300 seconds have passed', undefined, [0, 100, 300, 301], ['1', '1', '1', '2']],
    ['takes an empty lifetime for none', '', [0, 100], ['1', '1']],
    ['follows the remote lifetime', '50', [0, 50, 51], ['1', '1', '2']],
    ['moves on at every start without a lifetime', '0', [0, 1, 2], ['1', '2', '3']],
  ])('%s', (_, lifetime, seconds, versions) => {
    expect(starts(lifetime, ...seconds)).toEqual(versions.map((version) => `?css_version=${version}`));
  });

  it('leaves the address alone while no version was ever counted', () => {
    // "soon" turns into NaN, and no comparison with it holds. The version stays 0, for which no
    // suffix is added.
    expect(starts('soon', 0, 1000)).toEqual(['', '']);
  });

  it('does without storage', () => {
    // The version is raised before the write fails, so both starts count from 0 to 1 and neither
    // remembers it.
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new Error('full');
    });
    expect(starts(undefined, 0, 1000)).toEqual(['?css_version=1', '?css_version=1']);
    vi.restoreAllMocks();
  });
});
