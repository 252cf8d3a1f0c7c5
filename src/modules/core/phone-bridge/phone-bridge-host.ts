/** What a native shell leaves on the window. A shell may bring any part of it: nothing here is assumed to exist. */
export interface PhoneBridgeHost {
  readonly device?: PhoneDevice;
  readonly textZoom?: { usePreferredTextZoom(use: boolean): void };
  readonly attribution?: AttributionPlugin;
  readonly screen?: { keepAwake(): void };
}

export interface PhoneDevice {
  /** The maker's name of the model, with blanks. */
  readonly model?: string;
  /** "iOS" or "Android". */
  readonly platform?: string;
}

/** Tells the operator which advertisement an installation came from. */
export interface AttributionPlugin {
  initSdk(options: Readonly<Record<string, unknown>>, onSuccess: () => void, onError: () => void): void;
}

declare global {
  interface Window {
    phoneBridge?: PhoneBridgeHost;
  }
}
