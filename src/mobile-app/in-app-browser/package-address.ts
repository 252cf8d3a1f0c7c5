import { isWebAddress } from '@modules/shared/helpers/address';

/** Whether a package from this address may be installed: it comes from one of the known hosts, and safely. */
export function isTrustedPackageAddress(address: string, knownAddresses: readonly string[]): boolean {
  if (!isWebAddress(address)) {
    return false;
  }
  const { protocol, hostname, host } = new URL(address);
  const isSafe = protocol === 'https:' || /(^|\.)localhost$/.test(hostname);
  return isSafe && knownAddresses.some((known) => isWebAddress(known) && new URL(known).host === host);
}
