/*
 * Offers push messages over one of two channels: web push through the service worker or, where the
 * browser lacks it, a phone plug-in. The constructor attaches the listeners and announces
 * availability, at once for the plug-in, but for the web only after a worker controls the page.
 * `register` asks for permission before it fetches the token, and incoming notices reach followers
 * through `message$` and `foregroundMessage$`.
 */
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import type { PushMessagesPlugin, PushNotification } from '@modules/shared/phone-bridge/push-messages';
import { BehaviorSubject, Subject } from 'rxjs';
import { getFirebaseConfig } from './firebase-app';
import { pushNotificationsHelpers } from './push-notifications-helpers';
import { WEB_PUSH_CLIENT } from './web-push-client';

/** What the service worker tells its pages. */
interface WorkerMessage {
  readonly action?: string;
  readonly notification?: PushNotification;
}

/** Push messages, by the browser's service worker or by the phone's plug-in. */
@Injectable({ providedIn: 'root' })
export class PushNotificationsService {
  private readonly helper = inject(EnvironmentHelper);
  private readonly webClient = inject(WEB_PUSH_CLIENT);
  private readonly isWeb = pushNotificationsHelpers.isWebPushSupported();
  /**
   * Web push wins where both exist, so the plug-in is set only without it, and later code can tell
   * the channel by this field.
   */
  private readonly phonePlugin = this.isWeb ? undefined : pushNotificationsHelpers.getPhoneMessagingPlugin();

  readonly isAvailable$ = new BehaviorSubject(false);
  readonly permission$ = new BehaviorSubject<NotificationPermission>(
    'Notification' in window ? Notification.permission : 'default',
  );
  /** The notices that the user opens. */
  readonly message$ = new Subject<PushNotification>();
  /** The notices that come while the app is in the foreground. */
  readonly foregroundMessage$ = new Subject<PushNotification>();

  constructor() {
    this.followServiceWorker();
    if (this.isWeb) {
      void this.introducePageToWorker();
    } else if (this.phonePlugin) {
      this.followPhone(this.phonePlugin);
    }
  }

  /** Asks the user for permission. The token is where messages reach the device; nothing where none can. */
  async register(): Promise<string | undefined> {
    if (!this.isWeb && !this.phonePlugin) {
      return undefined;
    }
    console.log('Requesting permission...');
    // A refusal in the browser throws here, so neither the granted state nor a token request
    // follows.
    await (this.phonePlugin ? this.phonePlugin.requestPermission() : this.requestWebPermission());
    this.permission$.next('granted');
    console.log('Notification permission granted.');
    return this.phonePlugin
      ? this.phonePlugin.getToken()
      : this.webClient.getToken(await navigator.serviceWorker.ready);
  }

  async unregister(): Promise<void> {
    if (this.isWeb) {
      await this.webClient.deleteToken();
    } else {
      await this.phonePlugin?.revokeToken();
    }
  }

  private async requestWebPermission(): Promise<void> {
    const permission = await Notification.requestPermission();
    if (permission !== 'granted') {
      // Followers learn of the refusal before the caller gets the error; a dismissed prompt gives
      // default, not denied.
      this.permission$.next(permission);
      throw new Error('Unable to get permission to notify.');
    }
  }

  private followServiceWorker(): void {
    if ('serviceWorker' in navigator) {
      navigator.serviceWorker.addEventListener('message', ({ data }: MessageEvent<WorkerMessage | null>) => {
        // Data may be null or belong to another action; only a click that carries its notice
        // passes.
        if (data?.action === 'PUSH_NOTIFICATION_CLICK' && data.notification) {
          this.message$.next(data.notification);
        }
      });
    }
  }

  private async introducePageToWorker(): Promise<void> {
    const { locale } = this.helper.config;
    // Without a controller the optional call below would send nothing, and the worker would miss
    // its configuration while the page announced itself as available.
    await pushNotificationsHelpers.waitForServiceWorkerController();
    navigator.serviceWorker.controller?.postMessage({
      action: 'INITIALIZE_FCM',
      locale: locale === 'sr' ? 'me' : locale,
      firebaseConfig: getFirebaseConfig(this.helper),
    });
    this.isAvailable$.next(true);
  }

  private followPhone(plugin: PushMessagesPlugin): void {
    this.isAvailable$.next(true);
    plugin.onBackgroundMessage((notification) => {
      console.log('onBackgroundMessage', notification);
      this.message$.next(notification);
    });
    // Foreground notices keep to a stream of their own, so they don't pass for ones the user has
    // opened.
    plugin.onForegroundMessage((notification) => {
      console.log('onForegroundMessage', notification);
      this.foregroundMessage$.next(notification);
    });
  }
}
