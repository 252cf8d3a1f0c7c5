import { otherOrigin } from './other-origin';

/** The payment provider is another company: its pages have a host of their own. */
export function paymentProviderOrigin(origin: string): string {
  return otherOrigin(origin, 'provider');
}
