import { getRemoteConfigValue } from '@modules/core/remote-config/remote-config-value';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';

const VERSION_KEY = 'mobileAppCSSPathVersion';
const TIMESTAMP_KEY = 'mobileAppCSSPathVersionTimestamp';
const DEFAULT_LIFETIME_IN_SECONDS = '300';

/** Stamps the address of a style sheet, so that a device keeps its copy for a while and then asks for a fresh one. */
export function cssVersionSuffix(url: string): string {
  const version = currentVersion();
  return version === 0 ? url : `${url}?css_version=${version}`;
}

function currentVersion(): number {
  const now = Date.now();
  const lifetime = getRemoteConfigValue(RemoteConfigKey.mobileAppCSSCacheControlMaxAge) || DEFAULT_LIFETIME_IN_SECONDS;
  let version = 0;
  try {
    const timestamp = storedNumber(TIMESTAMP_KEY);
    version = storedNumber(VERSION_KEY);
    // A lifetime that is no number never ends.
    if (now - timestamp > 1000 * Number(lifetime)) {
      version += 1;
      localStorage.setItem(TIMESTAMP_KEY, String(now));
      localStorage.setItem(VERSION_KEY, String(version));
    }
  } catch {
    // A device without storage takes the version reached so far.
  }
  return version;
}

function storedNumber(key: string): number {
  return Number(localStorage.getItem(key)) || 0;
}
