/*
 * Creates the clock component by hand and appends it to an element outside the app's own
 * templates, preferring the first selector over the second. If neither matches, nothing is
 * created.
 */
import { ApplicationRef, createComponent, DOCUMENT, inject, Injectable } from '@angular/core';
import { LogoClockComponent } from './logo-clock.component';

const LOGO_CLOCK_PLACE_DOM_SELECTOR_PROD = '.kr-nav';
const LOGO_CLOCK_PLACE_DOM_SELECTOR_DEV = '.cover nav';

/** Puts the clock into the site's own navigation, which is no part of the app. */
@Injectable({ providedIn: 'root' })
export class LogoClockService {
  private readonly app = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);

  injectLogoClockIntoDOM(): void {
    const place =
      this.document.querySelector(LOGO_CLOCK_PLACE_DOM_SELECTOR_PROD) ??
      this.document.querySelector(LOGO_CLOCK_PLACE_DOM_SELECTOR_DEV);
    if (place) {
      const clock = createComponent(LogoClockComponent, { environmentInjector: this.app.injector });
      // A view created by hand belongs to no parent. Attaching it includes it in the app's change
      // detection, without which the time would never be drawn.
      this.app.attachView(clock.hostView);
      place.append(clock.location.nativeElement);
    }
  }
}
