/** Whether the address belongs to the service at `base`. An edition without that service has an empty base. */
export function isBelow(address: string, base: string): boolean {
  return base !== '' && address.startsWith(base);
}
