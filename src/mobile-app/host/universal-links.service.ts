import { inject, Injectable } from '@angular/core';
import { Params, Router } from '@angular/router';
import type { DeepLink } from '@modules/shared/phone-bridge/phone-bridge';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';

/** Shows the page of a web link that opened the phone app. */
@Injectable({ providedIn: 'root' })
export class UniversalLinksService {
  private readonly router = inject(Router);

  /** The query parameters that a link may hand to the app. */
  private readonly allowedParams: readonly string[] = ['bonus_id'];

  /** The whole text of the latest link. */
  lastRequestedUrl?: string;

  constructor() {
    phoneBridge()?.deepLinks?.onLink((link) => void this.handleDeepLink(link));
  }

  async handleDeepLink({ url }: DeepLink): Promise<void> {
    try {
      const { pathname, hash } = new URL(url);
      this.lastRequestedUrl = url;
      const page = this.router.parseUrl(pathname + hash);
      page.queryParams = { ...this.generateQueryParams(url), url };
      await this.router.navigateByUrl(page);
    } catch (error) {
      console.error(error);
    }
  }

  generateQueryParams(url: string): Params {
    const params = [...new URL(url).searchParams];
    return Object.fromEntries(params.filter(([name]) => this.allowedParams.includes(name)));
  }
}
