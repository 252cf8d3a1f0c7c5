import { enableProdMode } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { config, environment } from '@environments';
import { AppComponent } from '../frame/app.component';
import { ModalContainerComponent } from '../frame/modal-container.component';
import { loadExternalScripts } from './external-scripts';
import { rootProviders } from './root-providers';
import { loadStartUpStyles } from './start-up-styles';

/** Starts the app, once in the life of a page. */
export async function bootstrapApp(): Promise<void> {
  setDocumentLanguage();
  if (environment.production) {
    enableProdMode();
  }
  loadExternalScripts();
  await loadStartUpStyles();
  const app = await createApplication({ providers: rootProviders });
  app.bootstrap(AppComponent);
  app.bootstrap(ModalContainerComponent);
}

/** The brand stands beside the language: the style sheets choose their colours by it. */
function setDocumentLanguage(): void {
  const root = document.documentElement;
  root.lang = config.locale;
  root.dataset['brand'] = config.brand;
}
