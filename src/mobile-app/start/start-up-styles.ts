import { config, environment } from '@environments';
import { cssVersionSuffix } from './css-version-suffix';

const RETRY_AFTER = 1000;

/** Loads the edition's start-up style sheets one after the other; a sheet that can't be had holds up the start. */
export async function loadStartUpStyles(): Promise<void> {
  const requested = requestedSheets();
  for (const url of requested.length > 0 ? requested : startUpSheets()) {
    await loadStylesheetWithRetry(url);
  }
}

/** What `preload.ts` has asked for. Another stamp might name a newer version, which would be loaded all over again. */
function requestedSheets(): string[] {
  return Array.from(document.querySelectorAll<HTMLLinkElement>('link[rel=preload][as=style]'), ({ href }) => href);
}

export function startUpSheets(): string[] {
  const sheets = config.customEnvironment.mobileOnStartupCSS;
  const paths = sheets?.[environment.production ? 'production' : 'development'] ?? [];
  return paths.map((path) => cssVersionSuffix(applyCssVersion(path)));
}

export function applyCssVersion(path: string): string {
  return path.replace('{{cssVersion}}', () => config.cssVersion ?? '');
}

export async function loadStylesheetWithRetry(url: string): Promise<void> {
  for (;;) {
    try {
      return await loadStylesheet(url);
    } catch (error) {
      console.error(error);
      console.log(`Retry load ${url}`);
      await new Promise((resolve) => setTimeout(resolve, RETRY_AFTER));
    }
  }
}

/** The sheet stands before the page's own styles, which therefore win over it. */
export function loadStylesheet(url: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const link = document.createElement('link');
    link.rel = 'stylesheet';
    link.type = 'text/css';
    link.media = 'all';
    link.href = url;
    link.onload = () => resolve();
    link.onerror = reject;
    document.head.insertBefore(link, document.head.querySelector('style'));
  });
}
