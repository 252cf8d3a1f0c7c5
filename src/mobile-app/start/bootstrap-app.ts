import { enableProdMode } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { config, environment } from '@environments';
import { TopLivePackage } from '@modules/top-five/live/top-live-package.service';
import { AppComponent } from '../frame/app.component';
import { createFrameServices } from '../frame/frame-services';
import { ModalContainerComponent } from '../frame/modal-container.component';
import { loadExternalScripts } from './external-scripts';
import { rootProviders } from './root-providers';
import { loadStartUpStyles } from './start-up-styles';

/** Starts the app, once in the life of a page. */
export async function bootstrapApp(): Promise<void> {
  await nextTask();
  setDocumentLanguage();
  if (environment.production) {
    enableProdMode();
  }
  loadExternalScripts();
  await loadStartUpStyles();
  const app = await createApplication({ providers: rootProviders });
  await nextTask();
  app.injector.get(TopLivePackage).askEarly();
  await createFrameServices(app.injector, nextTask);
  await nextTask();
  app.bootstrap(AppComponent);
  await nextTask();
  app.bootstrap(ModalContainerComponent);
}

/** Sooner than any timer. */
function nextTask(): Promise<void> {
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });
}

/** The brand stands beside the language: the style sheets choose their colours by it. */
function setDocumentLanguage(): void {
  const root = document.documentElement;
  root.lang = config.locale;
  root.dataset['brand'] = config.brand;
}
