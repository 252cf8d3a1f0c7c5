export interface PushMessagesPlugin {
  /** The handler gets the notices that came while the app was in the background, once the user opens them. */
  onBackgroundMessage(handler: (notification: PushNotification) => void): void;
  onForegroundMessage(handler: (notification: PushNotification) => void): void;
  /** Fails when the user refuses. */
  requestPermission(): Promise<void>;
  /** Where push messages reach this device. */
  getToken(): Promise<string>;
  revokeToken(): Promise<void>;
  /** The number on the app's icon; 0 removes it. */
  setBadge(count: number): Promise<void>;
}

/** What the operator has sent. Further fields differ by platform. */
export interface PushNotification {
  /** The address to open. */
  readonly url?: string;
  readonly title?: string;
  readonly gcm?: { readonly title?: string };
  readonly aps?: { readonly alert?: { readonly title?: string } };
}
