import type { InAppBrowserEvent, InAppBrowserEventName } from '@modules/shared/phone-bridge/in-app-browser';
import type { PhoneShare } from '@modules/shared/phone-bridge/phone-bridge';
import type { PushNotification } from '@modules/shared/phone-bridge/push-messages';

declare global {
  interface Window {
    /** Steers the phone around the app, where the edition runs in one. */
    scriptedPhone?: ScriptedPhone;
  }
}

export interface ScriptedPhone {
  /** "pause", "resume" or "backbutton". */
  fire(event: string): void;
  /** Opens the app with a web address, as a link in another app does. */
  openLink(url: string): void;
  /** Opens the app with a push message that came while it was in the background. */
  openNotification(notification: PushNotification): void;
  /** Whether the phone knows a finger. Its dialog asks which one touches the sensor. */
  hasFinger: boolean;
  /** The window above the app. */
  readonly browser?: ScriptedBrowser;
  /** The files in the app's private folder. */
  readonly files: ReadonlyMap<string, Blob>;
  /** The packages that were handed over for installation, by file name. */
  readonly installedPackages: readonly string[];
  /** What was passed on through the phone's sheet for sharing. */
  readonly shared: readonly PhoneShare[];
  /** While a text stands here, that plug-in fails with it. */
  readonly failures: { files?: string; packageInstaller?: string; sharing?: string };
  /** The app has closed itself. */
  readonly isAppClosed: boolean;
}

export interface ScriptedBrowser {
  readonly address: string;
  readonly target: string;
  readonly options: string;
  /** Loads a page, as a click in the window does. */
  load(url: string): void;
  fire(name: InAppBrowserEventName, event?: InAppBrowserEvent): void;
  close(): void;
}
