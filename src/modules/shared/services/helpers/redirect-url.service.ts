import { DOCUMENT, inject, Injectable } from '@angular/core';
import { isAppPath, isWebAddress } from '@modules/shared/helpers/address';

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

  /** The phone app takes redirects from outside; a browser needs nothing for them. */
  initRedirector(): void {
    // Nothing to do here.
  }
}
