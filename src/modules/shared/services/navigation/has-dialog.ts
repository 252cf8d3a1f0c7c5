import { UrlTree } from '@angular/router';

/** The dialogs of the web-components bundle are named in the address's fragment: "modal-register". */
export const BUNDLE_DIALOG_PREFIX = 'modal-';

/** Whether an address opens a dialog above its page: one of the app's own, or one of the web-components bundle. */
export function hasDialog({ root, fragment }: UrlTree): boolean {
  return root.children['modal'] !== undefined || !!fragment?.startsWith(BUNDLE_DIALOG_PREFIX);
}
