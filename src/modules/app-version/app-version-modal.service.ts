import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { InAppBrowserService } from '@modules/shared/phone-bridge/in-app-browser.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { filter, take } from 'rxjs';
import { readRemoteAppVersion } from './remote-app-version';
import { isGreater, splitVersion } from './version';

const NAMESPACE = LocalStorageNamespace.LAST_UPDATE_VERSION_CANCEL;
const KEY = 'last-update-version-cancel';

interface Dismissal {
  /** The version that the user didn't want. */
  readonly version?: string;
  /** The operator's time stamp at the last check, as it was read. */
  readonly timestamp?: string;
}

/** Offers an update, once a start, until the user closes the offer; a raised time stamp brings it back once. */
@Injectable({ providedIn: 'root' })
export class AppVersionModalService {
  private readonly storage = inject(LocalStorageService);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly inAppBrowser = inject(InAppBrowserService);
  private readonly router = inject(Router);
  private readonly config = inject(EnvironmentHelper).config;

  /** Installed from a package. */
  readonly isAndroidSFTP = this.config.app === 'mobile-android-app';
  /** Installed from the store. */
  private readonly isAndroidGP = this.config.app === 'mobile-android-app-google-play';

  private cachedVersion = this.dismissal.version ?? '';
  private currentVersion = '';
  private updateEnabled = false;
  private repositoryUrl?: string;

  constructor() {
    if (inject(EnvironmentHelper).environment.production && (this.isAndroidSFTP || this.isAndroidGP)) {
      this.remoteConfig.fetchedAndActivated$
        .pipe(filter(Boolean), take(1), takeUntilDestroyed())
        .subscribe(() => this.checkAndroidAppVersion());
    }
  }

  /** The folder of the packages, or the app's page in the store. */
  getRepositoryUrl(): string | undefined {
    return this.repositoryUrl;
  }

  getCurrentVersion(): string {
    return this.currentVersion;
  }

  /** The user doesn't want the offered version. */
  cacheCurrentVersion(): void {
    this.cache({ version: this.currentVersion });
  }

  private checkAndroidAppVersion(): void {
    this.getRemoteAppVersion();
    if (!this.updateEnabled) {
      return;
    }
    this.cleanUpCachedVersion();
    if (this.compareAndroidAppVersion()) {
      this.handleBeforeInstallation();
      this.navigateToModal();
    }
  }

  private getRemoteAppVersion(): void {
    const { androidAppVersion, androidAppGooglePlayVersion } = RemoteConfigKey;
    const key = this.isAndroidSFTP ? androidAppVersion : androidAppGooglePlayVersion;
    const remote = readRemoteAppVersion(this.remoteConfig.getValue(key));
    if (remote && (this.isAndroidSFTP || remote.storeUrls)) {
      this.currentVersion = remote.version;
      this.updateEnabled = remote.updateEnabled === true;
      this.repositoryUrl = this.isAndroidSFTP ? remote.repositoryUrl : remote.storeUrls?.[this.config.locale];
    }
  }

  /** The device keeps the dismissed version, so that a raised time stamp counts for one start. */
  private cleanUpCachedVersion(): void {
    const timestamp = this.remoteConfig.getValue(RemoteConfigKey.mobileAppNewVersionNotificationTimestamp) ?? '';
    if (this.isRaised(timestamp) || isGreater(this.config.version, this.cachedVersion)) {
      this.cachedVersion = '';
    }
    if (timestamp) {
      this.cache({ timestamp });
    }
  }

  /** Two time stamps compare as texts. */
  private isRaised(timestamp: string): boolean {
    const known = this.dismissal.timestamp;
    return known ? timestamp > known : Number(timestamp) > 0;
  }

  private compareAndroidAppVersion(): boolean {
    const known = this.cachedVersion || this.config.version;
    return this.isAndroidSFTP ? this.isNextMinorVersion(known) : isGreater(this.currentVersion, known);
  }

  /** A new major version needs no offer: it closes the app. */
  private isNextMinorVersion(known: string): boolean {
    const [remote, own] = [splitVersion(this.currentVersion), splitVersion(known)];
    return remote.major === own.major && remote.minor > own.minor;
  }

  private handleBeforeInstallation(): void {
    this.inAppBrowser.beforeInstallation$.pipe(take(1)).subscribe(() => void this.router.navigateByUrl('/br'));
  }

  private navigateToModal(): void {
    this.redirectionQueue.addToQueue('app-update-modal', 'modal');
  }

  private get dismissal(): Dismissal {
    return this.storage.getValue<Dismissal>(NAMESPACE, KEY) ?? {};
  }

  private cache(part: Dismissal): void {
    this.storage.setValue(NAMESPACE, KEY, { ...this.dismissal, ...part });
  }
}
