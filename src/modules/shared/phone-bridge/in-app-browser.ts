export interface InAppBrowserPlugin {
  /**
   * The target "_system" is the phone's own browser, "_blank" a window above the app, "_self" the app's own page.
   * Options are a list such as "location=yes,beforeload=yes". No window: there is nothing to follow.
   */
  open(address: string, target: string, options?: string): InAppBrowserWindow | undefined;
}

export interface InAppBrowserWindow {
  addEventListener(name: InAppBrowserEventName, listener: InAppBrowserListener): void;
  removeEventListener(name: InAppBrowserEventName, listener: InAppBrowserListener): void;
  close(): void;
}

export type InAppBrowserEventName = 'beforeload' | 'loadstart' | 'loaderror' | 'message' | 'customscheme' | 'exit';
export type InAppBrowserListener = (event: InAppBrowserEvent) => void;

export interface InAppBrowserEvent {
  /** The address that loads, or would. */
  readonly url?: string;
  /** Of "beforeload" alone, which the option "beforeload=yes" brings: a page loads only when its listener calls this. */
  load?(): void;
}
