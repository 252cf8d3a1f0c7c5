import { isWebAddress } from '@modules/shared/helpers/address';

/** A script element for the address, which may begin with "/" or "//"; nothing for one that isn't on the web. */
export function createScript(document: Document, address: string): HTMLScriptElement | undefined {
  const script = document.createElement('script');
  script.src = address;
  if (!isWebAddress(script.src)) {
    console.error('A script has no web address:', address);
    return undefined;
  }
  return script;
}
