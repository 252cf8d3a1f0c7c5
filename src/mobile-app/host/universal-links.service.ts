import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Params, Router } from '@angular/router';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { PushNotificationsRegisterService } from '@modules/core/push/push-notifications-register.service';
import { MobileTopService } from '@modules/main-site-container/mobile-top.service';
import type { DeepLink } from '@modules/shared/phone-bridge/phone-bridge';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';

/** Shows the page of a web link that opened the phone app, and nothing above it; so for that of a push message. */
@Injectable({ providedIn: 'root' })
export class UniversalLinksService {
  private readonly router = inject(Router);
  private readonly header = inject(MobileTopService);
  private readonly betslip = inject(ToggleService);

  /** The query parameters that a link may hand to the app. */
  private readonly allowedParams: readonly string[] = ['bonus_id'];

  /** The whole text of the latest link. */
  lastRequestedUrl?: string;

  constructor() {
    phoneBridge()?.deepLinks?.onLink((link) => void this.handleDeepLink(link));
    inject(PushNotificationsRegisterService)
      .opensPage$.pipe(takeUntilDestroyed())
      .subscribe(() => this.uncoverPage());
  }

  async handleDeepLink({ url }: DeepLink): Promise<void> {
    try {
      const { pathname, hash } = new URL(url);
      this.lastRequestedUrl = url;
      const page = this.router.parseUrl(pathname + hash);
      page.queryParams = { ...this.generateQueryParams(url), url };
      this.uncoverPage();
      await this.router.navigateByUrl(page);
    } catch (error) {
      console.error(error);
    }
  }

  generateQueryParams(url: string): Params {
    const params = [...new URL(url).searchParams];
    return Object.fromEntries(params.filter(([name]) => this.allowedParams.includes(name)));
  }

  /** The user may have left the app with a menu or the betslip open, which would hide the page. */
  private uncoverPage(): void {
    this.header.closeMenu$.next();
    this.betslip.toggle(false);
  }
}
