import { UrlTree } from '@angular/router';

/** The dialogs of the web-components bundle are named in the address's fragment: "modal-register". */
export const BUNDLE_DIALOG_PREFIX = 'modal-';

/** Whether an address opens a dialog above its page: one of the app's own, or one of the web-components bundle. */
export function hasDialog(address: UrlTree): boolean {
  return address.root.children['modal'] !== undefined || hasBundleDialog(address);
}

export function hasBundleDialog({ fragment }: UrlTree): boolean {
  return !!fragment?.startsWith(BUNDLE_DIALOG_PREFIX);
}
