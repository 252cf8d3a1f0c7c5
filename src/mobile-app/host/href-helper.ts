import { Router } from '@angular/router';
import { stripTrailingSlash } from '@modules/shared/helpers/address';

/** The page of a phone shell that keeps the app's files in a folder: the app's own address follows as its fragment. */
const SHELL_PAGE = 'www/index.html';
/** Files stand beside the app's pages, but no route shows them. */
const FILE_PATH = /\.(apk|docx|pdf)$/i;

/** Reads plain links, which pages and content use beside the router's own. */
export abstract class HrefHelper {
  /** The address that the router takes for a link; nothing for one that leaves the app or leads to a file. */
  static mapUrl(anchor: HTMLAnchorElement, router: Router, inPhoneApp: boolean): string | undefined {
    const base = new URL(anchor.baseURI);
    if (anchor.protocol !== base.protocol || anchor.host !== base.host || FILE_PATH.test(anchor.pathname)) {
      return undefined;
    }
    const path = anchor.pathname + anchor.search;
    const inShellPage = path.endsWith(SHELL_PAGE);
    if (anchor.hash && (inShellPage || path === base.pathname + base.search)) {
      const fragment = stripTrailingSlash(anchor.hash.slice(1));
      const [page] = router.url.split('#');
      return inPhoneApp && fragment.includes('/') ? fragment : `${page}#${fragment}`;
    }
    return inShellPage ? '/' : stripTrailingSlash(path + anchor.hash) || '/';
  }

  /** The nearest element of a kind, from the given one upward. */
  static findParent(tagName: string, element: Element | null): Element | null {
    return element?.closest(tagName) ?? null;
  }
}

/** Elements of the web-components bundle see to their own clicks. */
export function isInsideWebComponent(element: Element | null): boolean {
  for (let one = element; one; one = one.parentElement) {
    if (/zvk-|el-sb/i.test(one.tagName)) {
      return true;
    }
  }
  return false;
}
