import { Directive, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { navigateToExternalUrl } from '../helpers/navigate-to-external-url';
import { phoneBridge } from '../phone-bridge/phone-bridge';

type Link = RouterLink['routerLink'];

const OUTSIDE = /^(http|mailto:|tel:)/;

/** A router link, for any element but an anchor, that also takes web, mail and telephone addresses. */
@Directive({ selector: ':not(a):not(area)[zvkRouterLink]' })
export class ZvkRouterLinkDirective extends RouterLink {
  @Input() config?: { readonly target?: string };

  /** Stays when the link is taken away. */
  private outsideAddress?: string;

  @Input() set zvkRouterLink(link: Link) {
    if (link !== null) {
      const address: unknown = Array.isArray(link) ? link[0] : link;
      this.outsideAddress = typeof address === 'string' && OUTSIDE.test(address) ? address : undefined;
    }
    this.routerLink = link;
  }

  override onClick(...press: Parameters<RouterLink['onClick']>): boolean {
    if (this.outsideAddress === undefined) {
      return super.onClick(...press);
    }
    // In the phone app nothing takes the app's place.
    if (this.config?.target === '_self' && !phoneBridge()) {
      window.open(this.outsideAddress, '_self');
    } else {
      navigateToExternalUrl(this.outsideAddress);
    }
    return false;
  }
}
