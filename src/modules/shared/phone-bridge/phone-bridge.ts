import type { AnalyticsPlugin } from './analytics';
import type { InAppBrowserPlugin } from './in-app-browser';
import type { FilesPlugin } from './phone-files';
import type { PushMessagesPlugin } from './push-messages';
import type { FingerprintPlugin, KeychainPlugin } from './sensors';

/**
 * What a native phone shell offers to the page. Every member is a plug-in that a shell may lack. The shell also fires
 * events on the document: "deviceready" once its plug-ins can be used, then "pause", "resume" and "backbutton".
 */
export interface PhoneBridge {
  readonly device?: PhoneDevice;
  readonly textZoom?: TextZoomPlugin;
  readonly attribution?: AttributionPlugin;
  readonly screen?: ScreenPlugin;
  readonly immersiveScreen?: ImmersiveScreenPlugin;
  readonly app?: AppPlugin;
  readonly deepLinks?: DeepLinksPlugin;
  readonly keyboard?: KeyboardPlugin;
  readonly permissions?: PermissionsPlugin;
  readonly inAppBrowser?: InAppBrowserPlugin;
  readonly files?: FilesPlugin;
  readonly packageInstaller?: PackageInstallerPlugin;
  readonly pushMessages?: PushMessagesPlugin;
  readonly sharing?: SharingPlugin;
  readonly analytics?: AnalyticsPlugin;
  readonly bluetoothPrinter?: BluetoothPrinterPlugin;
  /** On Android. */
  readonly fingerprint?: FingerprintPlugin;
  /** On iOS. */
  readonly keychain?: KeychainPlugin;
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

/** Gives the page the whole screen of an Android phone, without the system's bars. */
export interface ImmersiveScreenPlugin {
  isSupported(): Promise<boolean>;
  isImmersiveModeSupported(): Promise<boolean>;
  immersiveMode(): Promise<void>;
  showSystemUI(): Promise<void>;
}

export interface AppPlugin {
  close(): void;
}

export interface DeepLink {
  /** The whole address that opened the app. */
  readonly url: string;
}

export interface DeepLinksPlugin {
  /** The listener also gets the link that started the app. */
  onLink(listener: (link: DeepLink) => void): void;
}

export interface KeyboardPlugin {
  /** Whether the page scrolls back to its top when the keyboard hides. */
  automaticScrollToTopOnHiding: boolean;
}

export interface PermissionsPlugin {
  /** Asks the user where needed; false when refused. */
  request(permission: 'camera' | 'microphone'): Promise<boolean>;
}

export interface PackageInstallerPlugin {
  /** Installs a package from the app's private folder. */
  install(fileName: string): Promise<void>;
}

export interface BluetoothPrinterPlugin {
  /** The names of the printers that the phone knows. */
  list(): Promise<readonly string[]>;
  connect(name: string): Promise<void>;
}

/** Opens the phone's own sheet for sharing. */
export interface SharingPlugin {
  /** Fails when nothing was shared. */
  share(content: PhoneShare): Promise<void>;
}

export interface PhoneShare {
  readonly url?: string;
  readonly message?: string;
  readonly subject?: string;
  /** Each as "df:", its name, ";" and its data URL. */
  readonly files?: readonly string[];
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
