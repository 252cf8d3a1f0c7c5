import { computed, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { getPackageUrl } from '@modules/app-version/package-url';
import { Loader } from '@modules/core/loading/loader';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { getAppStoreUrl, getGooglePlayStoreUrl, getSftpAndroidAppUrl } from '@modules/shared/helpers/store-address';
import { CmsHeadlessStaticsRepository } from '@modules/shared/services/cms/statics/cms-headless-statics-repository.service';

/** What the page about the app offers to this device. The component provides it together with a `Loader`. */
@Injectable()
export class LandingsMobileApplicationUi {
  private readonly repository = inject(CmsHeadlessStaticsRepository);
  private readonly edition = inject(EnvironmentHelper);

  readonly landing = toSignal(inject(Loader).follow(() => this.repository.getLandingsMobileApplication()));
  readonly isAndroid = MobileGuardService.isAndroid();
  readonly isIos = MobileGuardService.isIOS();
  readonly lang = this.edition.config.locale;
  /** Both versions: at once on a device that can have neither, elsewhere when the visitor wants them. */
  readonly showAll = signal(!this.isAndroid && !this.isIos);

  /** Each is empty where it isn't offered. */
  readonly packageUrl = computed(() =>
    this.landing()?.androidMode === 'apk' && getSftpAndroidAppUrl(this.edition) ? getPackageUrl('', this.edition) : '',
  );
  readonly playStoreUrl = computed(() =>
    this.landing()?.androidMode === 'google-play-store' ? getGooglePlayStoreUrl(this.edition) : '',
  );
  readonly appStoreUrl = computed(() => (this.landing()?.iosMode === 'app-store' ? getAppStoreUrl(this.edition) : ''));

  toggleOnShowAll(): void {
    this.showAll.set(true);
  }
}
