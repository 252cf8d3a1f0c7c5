import { Injectable } from '@angular/core';
import { phoneBridge } from '@modules/core/phone-bridge/phone-bridge';

declare global {
  interface Window {
    /** The web tag of a page that has one. */
    gtag?: (command: 'event' | 'config', name: string, parameters: Readonly<Record<string, unknown>>) => void;
  }
}

/** Reports what users do to the operator's statistics. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  /** Called once, by the frame. */
  initSubscriptions(): void {
    // Nothing is reported yet.
  }

  /** Lost where neither the phone nor the page takes events. */
  sendAnalytics(name: string, parameters: Readonly<Record<string, unknown>> = {}): void {
    phoneBridge()?.analytics?.logEvent(name, parameters);
    window.gtag?.('event', name, parameters);
  }
}
