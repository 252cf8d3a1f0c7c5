/*
 * Brings the app up in a fixed order: the document's attributes, scripts and styles, the parts for
 * this offer and device, the application with its early services, the frame, and last the first
 * navigation and the modal container. Between the steps it gives control back to the browser.
 * Loading runs side by side where it can, while drawing waits for the styles and navigation waits
 * for the drawn frame.
 */
import { enableProdMode } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { createApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { AppKind, config, environment } from '@environments';
import { SliderRoomService } from '@modules/cms-headless/wrappers/cms-main-slider/slider-room.service';
import { languageTag } from '@modules/shared/helpers/map-lang';
import { nextTask } from '@modules/shared/helpers/next-task';
import { TopLivePackage } from '@modules/top-five/live/top-live-package.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { filter, firstValueFrom } from 'rxjs';
import { AppComponent } from '../frame/app.component';
import { createFrameServices } from '../frame/frame-services';
import { ModalContainerComponent } from '../frame/modal-container.component';
import { provideRouting } from '../routing/routing.providers';
import { DeviceParts, loadDeviceParts } from '../terminal/load-device-parts';
import { loadExternalScripts } from './external-scripts';
import { rootProviders } from './root-providers';
import { loadStartUpStyles } from './start-up-styles';

/** Starts the app, once in the life of a page. */
export async function bootstrapApp(): Promise<void> {
  await nextTask();
  describeDocument();
  if (environment.production) {
    enableProdMode();
  }
  loadExternalScripts();
  // Started here but awaited only just before the frame is drawn, so the styles load while the
  // application is being created.
  const styles = loadStartUpStyles();
  const [offer, device] = await Promise.all([loadOfferParts(), loadDeviceParts(config)]);
  // A device may bring routes and a frame of its own. Without a frame the usual one is used.
  const { routes, frame = AppComponent } = device;
  // For the same token a later provider wins, so those of the device override the offer's, and
  // both override the root's.
  const app = await createApplication({
    providers: [...rootProviders, provideRouting(routes), ...offer.providers, ...device.providers],
  });
  // Step by step, so that a slow phone can draw and answer in between.
  await nextTask();
  // Fetched only to have the service created now; the result isn't used.
  app.injector.get(AuthorizationService);
  await nextTask();
  // Devices with routes of their own skip these two early requests.
  if (!routes) {
    app.injector.get(TopLivePackage).askEarly();
    await nextTask();
    app.injector.get(SliderRoomService).askEarly();
  }
  await createFrameServices(app.injector, [...(offer.services ?? []), ...(device.services ?? [])]);
  // Nothing is drawn without them.
  await styles;
  await nextTask();
  const { injector, instance } = app.bootstrap(frame);
  // toObservable needs the injector because this code runs outside any injection context. The
  // promise resolves on the first true value, so a frame that never reports being drawn would hold
  // up everything below.
  await firstValueFrom(toObservable(instance.isDrawn, { injector }).pipe(filter(Boolean)));
  await nextTask();
  injector.get(Router).initialNavigation();
  await nextTask();
  // A second root component beside the frame, bootstrapped last so that it doesn't delay the first
  // page.
  app.bootstrap(ModalContainerComponent);
}

/** Every edition has the code of the second generation. */
async function loadOfferParts(): Promise<DeviceParts> {
  // The dynamic import lets editions on the second interface skip downloading the classic parts.
  return environment.api2Enabled ? { providers: [] } : (await import('./classic-parts')).classicParts;
}

/**
 * Kinds that are not listed get neither a screen nor a dark surface. A top display is styled like
 * a tv.
 */
const SCREENS: Readonly<Partial<Record<AppKind, string>>> = {
  terminal: 'terminal',
  'terminal-top-display': 'tv',
  tv: 'tv',
};

/** The style sheets choose their colours by the brand, and the measures by the screen. Those of shops are dark. */
function describeDocument(): void {
  const root = document.documentElement;
  // This one kind of app leaves the document's language as it finds it, but still gets the brand.
  if (config.app !== 'authorization-bar') {
    root.lang = languageTag(config.locale);
  }
  root.dataset['brand'] = config.brand;
  const screen = SCREENS[config.app];
  if (screen) {
    Object.assign(root.dataset, { screen, surface: 'dark' });
  }
}
