/** What a native phone shell offers to the page. Every member is a plug-in that a shell may lack. */
export interface PhoneBridge {
  readonly device?: PhoneDevice;
}

export interface PhoneDevice {
  readonly model: string;
  /** "iOS" or "Android". */
  readonly platform: string;
  /** Stable for the device. */
  readonly uuid: string;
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
