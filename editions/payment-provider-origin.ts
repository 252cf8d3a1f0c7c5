/** The payment provider is another company: its pages have a host of their own. */
export function paymentProviderOrigin(origin: string): string {
  return origin.replace(/^(https?:\/\/)([\w-]+\.)*localhost/, '$1provider.localhost');
}
