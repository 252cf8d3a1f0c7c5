import { DOCUMENT, inject, Injectable } from '@angular/core';
import { isAppPath, isWebAddress } from '@modules/shared/helpers/address';

interface RedirectorSettings {
  readonly target?: string;
  readonly options?: string;
}

declare global {
  interface Window {
    /** Pages and elements that aren't the app's own open outside pages by it. */
    da3ExternalRedirector?: (url: string, settings?: RedirectorSettings) => void;
  }
}

/** Leaves the app for another page. */
@Injectable({ providedIn: 'root' })
export class RedirectUrlService {
  private readonly document = inject(DOCUMENT);

  /** The browser loads the address in the app's place. */
  redirectUrl(address: string): void {
    if (isWebAddress(address) || isAppPath(address)) {
      this.document.location.href = address;
    } else {
      console.error('A redirect to an address that is no page was refused.');
    }
  }

  /** From now on whoever isn't part of the app can leave it, too. */
  initRedirector(): void {
    window.da3ExternalRedirector = (url) => this.redirectUrl(url);
  }
}
