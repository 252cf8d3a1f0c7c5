import { AppConfig, config, environment } from '@environments';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';

const EMBEDDING_PAGE_SCRIPTS = ['runtime', 'polyfills', 'scripts', 'vendor', 'main'];

/** Appends the scripts that the edition names. Nothing waits for them, and the app does without those that fail. */
export function loadExternalScripts(edition: AppConfig = { environment, config }): void {
  const contentElements = contentElementsUrl(edition);
  if (contentElements && !isInPage(contentElements)) {
    appendScript(contentElements);
  }
  if (edition.config.devWithVo4) {
    for (const name of EMBEDDING_PAGE_SCRIPTS) {
      // They build on each other, so they run in this order.
      appendScript(`/js-vo4/${name}.js`).async = false;
    }
  }
  const bundle = elementsBundleUrl(edition);
  if (bundle) {
    appendScript(bundle);
  }
}

function contentElementsUrl({ environment, config }: AppConfig): string | undefined {
  if (config.customElementsBundleInside) {
    return undefined;
  }
  return environment.production ? config.customElementsProdCmsUrl : config.customElementsDevCmsUrl;
}

function elementsBundleUrl({ environment, config }: AppConfig): string | undefined {
  const platform = config.app.includes('mobile') ? 'mobile' : config.app;
  const key = MobileGuardService.isMobileApp() ? 'mobile-app' : platform;
  return config.elementsBundleUrls[config.brand]?.[key]?.[environment.production ? 'prod' : 'dev'];
}

function isInPage(url: string): boolean {
  return Array.from(document.scripts).some((script) => script.src === url);
}

function appendScript(url: string): HTMLScriptElement {
  const script = document.createElement('script');
  script.src = url;
  return document.body.appendChild(script);
}
