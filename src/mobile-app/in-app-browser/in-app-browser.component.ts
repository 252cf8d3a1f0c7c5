import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, effect, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { HrefService } from '../host/href.service';
import { UniversalLinksService } from '../host/universal-links.service';
import { PackageInstallationService } from './package-installation.service';

/**
 * The page of every address that no other route takes. It downloads and installs a package that the address or the
 * latest deep link names, opens the deep link that led here outside the app, and else leads home.
 */
@Component({
  selector: 'in-app-browser',
  imports: [ModalComponent],
  templateUrl: './in-app-browser.component.html',
  styles: '.error-panel { margin: var(--kv-s4) 0 0; }',
  providers: [PackageInstallationService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InAppBrowserComponent {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly href = inject(HrefService);
  private readonly universalLinks = inject(UniversalLinksService);
  private readonly isMobileApp = inject(MobileGuardService).isMobileApp;

  protected readonly installation = inject(PackageInstallationService);
  private readonly downloadModal = viewChild(ModalComponent);

  constructor() {
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(({ url }) => this.open(this.universalLinks.lastRequestedUrl, url));
    effect(() => {
      if (this.installation.isDownloading() || this.installation.error()) {
        this.downloadModal()?.show();
      }
    });
  }

  protected leave(): void {
    this.location.back();
  }

  private open(deepLink?: string, url?: string): void {
    const packageUrl = [deepLink, url].find((address) => address?.includes('.apk'));
    if (this.isMobileApp && packageUrl) {
      void this.installation.downloadAndInstallAPK(packageUrl);
    } else if (this.isMobileApp && deepLink && deepLink === url) {
      this.openOutside(deepLink);
    } else {
      // The way back doesn't end here again.
      void this.router.navigateByUrl('/', { replaceUrl: true });
    }
  }

  private openOutside(deepLink: string): void {
    // The phone may hand the same link back to the app.
    if (deepLink !== this.href.lastOpenUrl) {
      this.href.openInAppBrowser(deepLink);
    }
    this.leave();
  }
}
