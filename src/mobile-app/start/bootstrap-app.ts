import { enableProdMode } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { config, environment } from '@environments';
import { TopLivePackage } from '@modules/top-five/live/top-live-package.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { AppComponent } from '../frame/app.component';
import { ModalContainerComponent } from '../frame/modal-container.component';
import { HeaderManagerService } from '../services/header-manager.service';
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
  // Step by step, so that a slow phone can draw and answer in between. What is created here comes first in any case.
  await nextTask();
  app.injector.get(AuthorizationService);
  app.injector.get(TopLivePackage).askEarly();
  await nextTask();
  app.injector.get(HeaderManagerService);
  await nextTask();
  app.bootstrap(AppComponent);
  await nextTask();
  app.bootstrap(ModalContainerComponent);
}

function nextTask(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve));
}

/** The brand stands beside the language: the style sheets choose their colours by it. */
function setDocumentLanguage(): void {
  const root = document.documentElement;
  root.lang = config.locale;
  root.dataset['brand'] = config.brand;
}
