import { OfferStatusJson } from './offer-json';

/** A suspended market stays on the screen, unless the provider "bg" offers it. */
export class MarketStateApi2 {
  constructor(
    readonly isClosed: boolean,
    readonly status: OfferStatusJson,
    readonly isBgProvider: boolean,
  ) {}

  static fromJson(status: OfferStatusJson, isBgProvider: boolean): MarketStateApi2 {
    return new MarketStateApi2(status === 'closed', status, isBgProvider);
  }

  get isVisible(): boolean {
    return this.status === 'open' || (this.status === 'suspended' && !this.isBgProvider);
  }

  get isSuspended(): boolean {
    return this.status === 'suspended' || this.isClosed;
  }
}
