/** What a native phone shell offers to the page. Every member is a plug-in that a shell may lack. */
export interface PhoneBridge {
  readonly device?: PhoneDevice;
  readonly textZoom?: TextZoomPlugin;
  readonly attribution?: AttributionPlugin;
  readonly screen?: ScreenPlugin;
  readonly inAppBrowser?: InAppBrowserPlugin;
}

export interface PhoneDevice {
  readonly model: string;
  /** "iOS" or "Android". */
  readonly platform: string;
  /** Stable for the device. */
  readonly uuid: string;
}

export interface TextZoomPlugin {
  /** Whether text follows the font size that is set on the phone. */
  usePreferredTextZoom(use: boolean): void;
}

/** Tells the operator which advertisement an installation came from. */
export interface AttributionPlugin {
  initSdk(options: Readonly<Record<string, unknown>>, onSuccess: () => void, onError: () => void): void;
}

export interface ScreenPlugin {
  /** Keeps the screen on while the app is in the foreground. */
  keepAwake(): void;
}

export interface InAppBrowserPlugin {
  /** The target "_system" is the phone's own browser. */
  open(address: string, target: string): void;
}

declare global {
  interface Window {
    phoneBridge?: PhoneBridge;
  }
}

/** The shell around the page; nothing in a plain browser. */
export function phoneBridge(): PhoneBridge | undefined {
  return window.phoneBridge;
}
