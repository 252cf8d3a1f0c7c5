/*
 * Chooses the best way to get the app when the button is pressed. The template prefers the
 * browser's prompt; without one, `onGetApp` opens the address kept in `appUrl`, or goes to the
 * page about the app if that isn't a web address. The address is the store's where the platform
 * has one, else that of the Android package built from the remote configuration. Both ways report
 * the press through `clickEvent`.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { PwaService } from '@modules/pwa/pwa.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { isWebAddress } from '@modules/shared/helpers/address';
import { navigateToExternalUrl } from '@modules/shared/helpers/navigate-to-external-url';
import { getAppStoreUrl, getGooglePlayStoreUrl } from '@modules/shared/helpers/store-address';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { map, Observable } from 'rxjs';
import { getAppPackageAddress } from './app-package-address';

/** Installs the app: with the browser's own prompt, from the device's store, as a package, or from the page about it. */
@Component({
  selector: 'app-install-entry',
  imports: [ZvkIconComponent],
  template: `
    <button type="button" class="side-menu-list__entry" (click)="pwaAvailable() ? onAddToHomeScreen() : onGetApp()">
      <zvk-icon
        class="pwa-icon"
        name="mobile-app"
        [class.apple]="isIOS && !pwaAvailable()"
        [class.android]="isAndroid || pwaAvailable()"
      />
      <span class="side-menu-list__title">Instalar</span>
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppInstallEntryComponent {
  private readonly router = inject(Router);
  private readonly pwa = inject(PwaService);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly edition = inject(EnvironmentHelper);

  /** The user has acted on the entry. */
  readonly clickEvent = output<void>();

  /**
   * Undefined until the service emits, which the template treats as having no prompt.
   */
  protected readonly pwaAvailable = toSignal(this.pwa.pwaAvailable$);
  protected readonly isIOS = MobileGuardService.isIOS();
  protected readonly isAndroid = MobileGuardService.isAndroid();
  /**
   * The call runs during construction and reads the platform, the edition and the remote
   * configuration, so those fields have to stand above this one. Until the first emission the
   * address is empty and a press leads to the page about the app.
   */
  private readonly appUrl = toSignal(this.getMobileAppUrl(), { initialValue: '' });

  protected onAddToHomeScreen(): void {
    this.pwa.addToHomeScreen();
    this.clickEvent.emit();
  }

  protected onGetApp(): void {
    const appUrl = this.appUrl();
    // Part of the address comes from published JSON and could be text of any kind. A folder of
    // "javascript:alert(1)//" still yields a non-empty string, so a test for emptiness wouldn't be
    // enough.
    if (isWebAddress(appUrl)) {
      navigateToExternalUrl(appUrl);
    } else {
      void this.router.navigateByUrl('/br/download-app-dispositivos-moveis');
    }
    this.clickEvent.emit();
  }

  private getMobileAppUrl(): Observable<string> {
    const storeUrl = this.getStoreAppUrl();
    // The emitted value is ignored, and each emission reads the configuration again, so a newly
    // published folder replaces the old one. The store's address is worked out once and, unless
    // empty, spares the look at the package.
    return this.remoteConfig.fetchedAndActivated$.pipe(map(() => storeUrl || this.getSFTPAppUrl()));
  }

  private getStoreAppUrl(): string {
    if (this.isIOS) {
      return getAppStoreUrl(this.edition);
    }
    // Empty on a device that is neither, and also where the edition has no store address, so the
    // package gets its turn.
    return this.isAndroid ? getGooglePlayStoreUrl(this.edition) : '';
  }

  private getSFTPAppUrl(): string {
    // An iOS device can't install an Android package. Other devices, desktops included, are
    // offered it.
    return this.isIOS
      ? ''
      : getAppPackageAddress(this.remoteConfig.getValue(RemoteConfigKey.androidAppVersion), this.edition);
  }
}
