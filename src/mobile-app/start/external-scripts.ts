import { AppConfig, config, environment } from '@environments';
import { elementsBundleUrl } from '@modules/shared/services/scripts/elements-bundle-url';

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

function isInPage(url: string): boolean {
  return Array.from(document.scripts).some((script) => script.src === url);
}

function appendScript(url: string): HTMLScriptElement {
  const script = document.createElement('script');
  script.src = url;
  // Whoever can't do without it sees that it is missing, and asks for it again.
  script.onerror = () => script.remove();
  return document.body.appendChild(script);
}
