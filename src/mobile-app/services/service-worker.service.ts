/*
 * Registers a service worker after an optional delay, and can remove those that are installed.
 * Both ways check that the browser supports workers, and both log failures instead of passing them
 * on, so callers need no error handling of their own.
 */
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';

const PRODUCTION_DELAY = 15_000;

/** Installs the edition's service worker, if it has one. */
@Injectable({ providedIn: 'root' })
export class ServiceWorkerService {
  private readonly config = inject(EnvironmentHelper).config;
  /** The first pages have the network for themselves. */
  private readonly delayTime = inject(EnvironmentHelper).environment.production ? PRODUCTION_DELAY : 0;

  canInitSW(): boolean {
    // Only a setting of exactly true counts; one that is missing means no worker.
    return this.config.createServiceWorker === true && 'serviceWorker' in navigator;
  }

  init(): void {
    if (this.canInitSW()) {
      // Returns at once and nothing can be awaited: the outcome shows only in the console.
      setTimeout(() => void this.register(), this.delayTime);
    }
  }

  /**
   * Doesn't look at the edition's setting, so workers can also be removed where none is to be
   * created.
   */
  async unregisterSWs(): Promise<void> {
    if (!('serviceWorker' in navigator)) {
      return;
    }
    // The registrations are removed one after the other. The first that throws ends the loop and
    // leaves the rest in place.
    try {
      for (const registration of await navigator.serviceWorker.getRegistrations()) {
        console.log('Unregister SW');
        await registration.unregister();
      }
    } catch (error) {
      console.error('Service Worker unregistration failed: ', error);
    }
  }

  private async register(): Promise<void> {
    const { serviceWorkerPublicPath = '', serviceWorkerScope } = this.config;
    try {
      // A registration that already covers the page is kept, even if it was made with another
      // script path.
      if (!(await navigator.serviceWorker.getRegistration())) {
        await navigator.serviceWorker.register(serviceWorkerPublicPath, { scope: serviceWorkerScope || '/' });
        console.log('Service worker registered');
      }
    } catch (error) {
      console.error(error);
    }
  }
}
