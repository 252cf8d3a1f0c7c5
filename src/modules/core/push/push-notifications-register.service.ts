import { ErrorHandler, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isAppPath, isWebAddress } from '@modules/shared/helpers/address';
import { navigateToExternalUrl } from '@modules/shared/helpers/navigate-to-external-url';
import type { PushNotification } from '@modules/shared/phone-bridge/push-messages';
import { navigationAnswer } from '@modules/shared/services/navigation/navigation-answer';
import { keptOnDevice } from '@modules/shared/services/storage/browser-storage';
import { firstValueFrom, Subject } from 'rxjs';
import { userApiUrls } from '../api/user-api-urls';
import { HttpUserManagerService } from '../api/user-manager/http-user-manager.service';
import { PushNotificationsService } from './push-notifications.service';

/** The last token that the user API took. */
const REGISTERED_TOKEN = 'fcm_token';

/** Tells the user API where push messages reach the signed-in user, and opens the pages that they name. */
@Injectable({ providedIn: 'root' })
export class PushNotificationsRegisterService {
  private readonly pushNotifications = inject(PushNotificationsService);
  private readonly accounts = inject(HttpUserManagerService);
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly mobileGuard = inject(MobileGuardService);
  private readonly ownSite = inject(EnvironmentHelper).environment.baseUrl.mobile;
  private readonly url = userApiUrls().registerNotificationsUrl;

  readonly isAvailable$ = this.pushNotifications.isAvailable$;
  /** A message leads the user to a page of the app. */
  readonly opensPage$ = new Subject<void>();

  constructor() {
    this.pushNotifications.message$
      .pipe(takeUntilDestroyed())
      .subscribe((notification) => this.handlePushNotification(notification));
  }

  /** Never fails: the next sign-in tries again. A token that is registered for the user is not sent once more. */
  async registerToken(): Promise<void> {
    try {
      const token = await this.pushNotifications.register();
      if (token && token !== keptOnDevice.get(REGISTERED_TOKEN)) {
        const form = this.accounts.createUrlEncoding({ token });
        await firstValueFrom(this.accounts.post(this.url, form, { loadingBar: true, responseType: 'text' }));
        keptOnDevice.set(REGISTERED_TOKEN, token);
      }
    } catch (error) {
      console.log(error);
    }
  }

  /** Nobody is signed in: messages for the next user have to reach this device, and those for the last one no longer. */
  forgetToken(): void {
    keptOnDevice.delete(REGISTERED_TOKEN);
  }

  /** In a browser the service worker has led the user here already. */
  handlePushNotification(notification: PushNotification): void {
    if (this.mobileGuard.isMobileApp) {
      this.navigateTo(notification);
    }
  }

  /** Opens a page of the app by its path alone, and any other site outside. */
  navigateTo({ url }: PushNotification): void {
    if (!url || !isWebAddress(url)) {
      return;
    }
    const { hostname, pathname } = new URL(url);
    if (hostname !== new URL(this.ownSite).hostname) {
      navigateToExternalUrl(url);
    } else if (isAppPath(pathname)) {
      this.opensPage$.next();
      void navigationAnswer(this.router.navigateByUrl(pathname), this.errorHandler);
    }
  }
}
