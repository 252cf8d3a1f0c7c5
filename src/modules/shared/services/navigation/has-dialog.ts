import { PRIMARY_OUTLET, UrlTree } from '@angular/router';

/** The dialogs of the web-components bundle are named in the address's fragment: "modal-register". */
export const BUNDLE_DIALOG_PREFIX = 'modal-';

/** Whether an address opens a dialog above its page: one of the app's own, or one of the web-components bundle. */
export function hasDialog(address: UrlTree): boolean {
  return address.root.children['modal'] !== undefined || hasBundleDialog(address);
}

/** Whether two addresses differ in no more than their dialog and their query. */
export function isSamePage(address: UrlTree, other: UrlTree): boolean {
  const [page, otherPage] = [address, other].map(({ root }) => root.children[PRIMARY_OUTLET]?.toString());
  return page === otherPage;
}

export function hasBundleDialog({ fragment }: UrlTree): boolean {
  return !!fragment?.startsWith(BUNDLE_DIALOG_PREFIX);
}

/** The bar that offers a newer version of the app. It has a dialog's address, but nobody has to close it. */
export const UPDATE_BAR = 'app-update-modal';

/** Whether a dialog stands between the user and the page. */
export function isPageCovered(address: UrlTree): boolean {
  const dialog = address.root.children['modal'];
  return (!!dialog && dialog.segments[0]?.path !== UPDATE_BAR) || hasBundleDialog(address);
}
