import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isWebAddress, parseAddress } from '@modules/shared/helpers/address';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { fromEvent, take } from 'rxjs';
import { findClickedLink, leadsNowhere } from './find-clicked-link';
import { HrefHelper } from './href-helper';
import { showPart } from './show-part';

const SYSTEM_BROWSER_DELAY = 2000;

/** Follows the plain links of pages and content: in the app when it can, else without replacing the app. */
@Injectable({ providedIn: 'root' })
export class HrefService {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly environmentHelper = inject(EnvironmentHelper);
  private readonly inPhoneApp = inject(MobileGuardService).isMobileApp;
  /** Where the authorization bar stands, the page's links are the page's: only those of the app's dialogs count. */
  private readonly ownElements = this.environmentHelper.config.app === 'authorization-bar' ? '.sb-modal' : 'body';

  /** The last address that was opened outside the app. */
  lastOpenUrl?: string;

  constructor() {
    fromEvent<MouseEvent>(this.document, 'click')
      .pipe(takeUntilDestroyed())
      .subscribe((click) => this.follow(click));
    // The browser has looked for the part before the app has drawn anything.
    this.router.events
      .pipe(filterNavigationEnd, take(1), takeUntilDestroyed())
      .subscribe(({ urlAfterRedirects }) => this.showPartOf(urlAfterRedirects));
  }

  tryNavigateWithinRouter(url: string | undefined): boolean {
    if (!url || isWebAddress(url)) {
      return false;
    }
    this.navigation.blockNavigateTo404$.next(true);
    void this.openPage(url);
    return true;
  }

  /** In the phone app, where `prevent` and `target` are the link's "mobilePreventOpenLink" and "target". */
  openUrl(url: string, prevent: string | null, target: string | null): void {
    const address = parseAddress(url);
    if (!address) {
      return;
    }
    const { href, protocol } = address;
    if (href.includes('.apk')) {
      void this.openDownloadView(href);
    } else if (/mailto:|\.pdf|\.docx/.test(href)) {
      setTimeout(() => this.openInAppBrowser(href, '_system', 'location=yes'), SYSTEM_BROWSER_DELAY);
    } else if (!/^(https?|file):$/.test(protocol)) {
      // Another app of the phone takes it, as the telephone takes a number.
      this.openInAppBrowser(href);
    } else if (prevent !== 'false' && this.isSameSite(address)) {
      void this.openPage(this.toAppUrl(href));
    } else {
      // The app's own window is not for other sites: they would find the phone's plug-ins there.
      const isOwnWindow = !target || /^_(self|parent|top)$/i.test(target);
      this.openInAppBrowser(href.replaceAll('|', '%7C'), isOwnWindow ? '_system' : target);
    }
  }

  openInAppBrowser(url: string, target = '_system', options?: string): void {
    const inAppBrowser = phoneBridge()?.inAppBrowser;
    if (!inAppBrowser) {
      console.error('InAppBrowser plugin is not installed');
      return;
    }
    this.lastOpenUrl = url;
    try {
      const browser = inAppBrowser.open(url, target, options);
      browser?.addEventListener('loaderror', (event) => console.error('InAppBrowser error:', event));
      browser?.addEventListener('exit', () => this.document.dispatchEvent(new Event('inAppBrowserExit')));
    } catch (error) {
      console.error('InAppBrowser error:', error);
    }
  }

  private follow(click: MouseEvent): void {
    const link = findClickedLink(click);
    if (!link?.closest(this.ownElements)) {
      return;
    }
    if (leadsNowhere(link)) {
      click.preventDefault();
      return;
    }
    const prevent = link.getAttribute('mobilePreventOpenLink');
    const url = prevent === 'false' ? undefined : HrefHelper.mapUrl(link, this.router, this.inPhoneApp);
    if (this.tryNavigateWithinRouter(url)) {
      click.preventDefault();
    } else if (this.inPhoneApp) {
      click.preventDefault();
      this.openUrl(url ?? link.href, prevent, link.getAttribute('target'));
    } else if (isWebAddress(link.href)) {
      // The browser looks for the target after the last listener.
      link.target ||= '_blank';
    }
  }

  /** Like a browser, it also shows the part of the page that the address names. */
  private async openPage(url: string): Promise<void> {
    await this.router.navigateByUrl(url);
    this.showPartOf(url);
  }

  private showPartOf(url: string): void {
    const part = this.router.parseUrl(url).fragment;
    if (part) {
      showPart(this.document, this.router, part);
    }
  }

  /** The page that downloads and installs a package. */
  private async openDownloadView(url: string): Promise<void> {
    if (this.router.url.includes('modal:')) {
      await this.modalOutlet.close();
    }
    await this.router.navigate(['/in-app-browser'], { queryParams: { url } });
  }

  private isSameSite({ host }: URL): boolean {
    return !host.includes('.') || host === parseAddress(this.environmentHelper.resolveCmsApi())?.host;
  }

  /** The pages of the content service's host are the app's own. */
  private toAppUrl(href: string): string {
    return href
      .replace(this.document.baseURI, '')
      .replace(/^.*?www\/(index\.html)?/, '')
      .replace(this.environmentHelper.resolveCmsApi(), '')
      .replace(/^\w+:\/\/[^/?#]*/, '')
      .replace(/^\/?#(?=\/)/, '')
      .replace(/\/$/, '');
  }
}
