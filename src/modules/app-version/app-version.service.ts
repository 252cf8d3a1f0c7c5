import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { BehaviorSubject, exhaustMap, filter, fromEvent, map, Observable, startWith, take } from 'rxjs';
import { readRemoteAppVersion, RemoteAppVersion } from './remote-app-version';
import { splitVersion } from './version';

const APP_VERSION_PAGE = '/br/versao-do-app';
/** The second one downloads and installs packages. */
const UPDATE_PAGES = [APP_VERSION_PAGE, '/in-app-browser'];

/**
 * Which version runs here and which is the newest. The app that was installed from a package is closed by a new major
 * version: its user can only update.
 */
@Injectable({ providedIn: 'root' })
export class AppVersionService {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly config = inject(EnvironmentHelper).config;

  readonly VERSION = this.config.version;
  /** Installed from a package, not from a store. */
  readonly isAndroidSFTP = this.config.app === 'mobile-android-app';

  readonly localVersion = new BehaviorSubject(this.VERSION);
  readonly currentVersion = new BehaviorSubject(this.VERSION);
  readonly repository$ = new BehaviorSubject<string | null>(null);
  /** Both only ever become true. */
  readonly blockApp = new BehaviorSubject(false);
  readonly updateApp = new BehaviorSubject(false);

  constructor() {
    if (this.isAndroidSFTP) {
      this.visibilityChange()
        .pipe(
          startWith(undefined),
          exhaustMap(() => this.getAppVersion()),
          takeUntilDestroyed(),
        )
        .subscribe((version) => this.checkCurrentVersion(version));
    }
  }

  /** The newest version, once the operator's values have come; nothing while none is published. */
  getAppVersion(): Observable<RemoteAppVersion> {
    return this.remoteConfig.fetchedAndActivated$.pipe(
      filter(Boolean),
      take(1),
      map(() => readRemoteAppVersion(this.remoteConfig.getValue(RemoteConfigKey.androidAppVersion))),
      filter(isDefined),
    );
  }

  /** Whether the address is that of a page on which the user gets the newest version. */
  isUpdatePage(url: string): boolean {
    return UPDATE_PAGES.some((page) => url.startsWith(page));
  }

  /** Each time the user comes back to the app. */
  private visibilityChange(): Observable<unknown> {
    return fromEvent(this.document, 'visibilitychange').pipe(filter(() => !this.document.hidden));
  }

  private checkCurrentVersion({ updateEnabled, version, repositoryUrl }: RemoteAppVersion): void {
    if (updateEnabled === true) {
      this.currentVersion.next(version);
      this.repository$.next(repositoryUrl ?? null);
      this.compareVersions(version);
    }
  }

  private compareVersions(version: string): void {
    if (version === this.VERSION) {
      return;
    }
    if (splitVersion(this.VERSION).major < splitVersion(version).major) {
      this.block();
    } else {
      this.updateApp.next(true);
    }
  }

  private block(): void {
    if (!this.blockApp.value) {
      this.blockApp.next(true);
      this.disableBackButton();
    }
    // Whoever comes back to the app while the package loads finds it still loading.
    if (!this.isUpdatePage(this.router.url)) {
      void this.navigateToAppUpdateView();
    }
  }

  private async navigateToAppUpdateView(): Promise<void> {
    if (this.router.url.includes('modal:')) {
      await this.modalOutlet.close();
    }
    await this.router.navigateByUrl(APP_VERSION_PAGE);
  }

  /** A step back starts the app anew, and the new start blocks again. */
  private disableBackButton(): void {
    fromEvent(window, 'popstate').subscribe(() => this.document.location.reload());
  }
}
