import { isPlatformBrowser } from '@angular/common';
import { Environment, environment } from '@environments';

const LIFETIME_IN_SECONDS = 31 * 24 * 60 * 60;

/** Keeps the query parameters that the edition names, such as the campaign that led here, in cookies. */
export function cookiesFromUrlInitializer(
  document: Document,
  platformId: object,
  { cookiesFromUrlMap, cookiesDomain }: Environment = environment,
): () => Promise<void> {
  return async () => {
    if (!isPlatformBrowser(platformId)) {
      return;
    }
    const query = new URLSearchParams(document.location.search);
    const domain = cookiesDomain || document.location.hostname;
    for (const [parameter, cookie] of Object.entries(cookiesFromUrlMap ?? {})) {
      const value = query.get(parameter);
      if (value !== null) {
        document.cookie = `${cookie}=${escapeValue(value)};max-age=${LIFETIME_IN_SECONDS};path=/;domain=${domain}`;
      }
    }
  };
}

/** Only what would end the value, and so let an address write cookie attributes: whoever reads it expects it plain. */
function escapeValue(value: string): string {
  return value.replace(/[;,\s\p{Cc}]/gu, encodeURIComponent);
}
