import { PlatformLocation } from '@angular/common';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { BUNDLE_DIALOG_PREFIX } from '@modules/shared/services/navigation/has-dialog';

/**
 * The address of an app inside a page of somebody else's. It stays in here, so that the page keeps its own. Only the
 * dialogs of the web-components bundle show: it finds their names in the page's fragment, which comes back after them.
 */
@Injectable()
export class HiddenLocation extends PlatformLocation {
  private readonly window = inject(DOCUMENT).defaultView!;
  private address = new URL('/', this.window.location.origin);
  private state: unknown = null;
  /** The page's own, while a dialog stands in its place. */
  private pageFragment = '';

  get href(): string {
    return this.address.href;
  }

  get protocol(): string {
    return this.address.protocol;
  }

  get hostname(): string {
    return this.address.hostname;
  }

  get port(): string {
    return this.address.port;
  }

  get pathname(): string {
    return this.address.pathname;
  }

  get search(): string {
    return this.address.search;
  }

  get hash(): string {
    return dialogIn(this.window.location.hash);
  }

  getBaseHrefFromDOM(): string {
    return '/';
  }

  getState(): unknown {
    return this.state;
  }

  pushState(state: unknown, _title: string, url: string): void {
    this.write('pushState', state, url);
  }

  replaceState(state: unknown, _title: string, url: string): void {
    this.write('replaceState', state, url);
  }

  forward(): void {
    // The page's history is the page's.
  }

  back(): void {
    // As above.
  }

  /** Steps between pages are none of the app's, but one may close a dialog of the bundle, or open it again. */
  onPopState(listener: (event: PopStateEvent) => void): () => void {
    const follow = (event: PopStateEvent) => {
      if (this.hash !== dialogIn(this.address.hash)) {
        listener(event);
      }
    };
    this.window.addEventListener('popstate', follow);
    return () => this.window.removeEventListener('popstate', follow);
  }

  onHashChange(): () => void {
    return () => undefined;
  }

  private write(kind: 'pushState' | 'replaceState', state: unknown, url: string): void {
    this.state = state;
    this.address = new URL(url, this.address);
    const dialog = dialogIn(this.address.hash);
    if (dialog === this.hash) {
      return;
    }
    const { history, location } = this.window;
    if (!this.hash) {
      this.pageFragment = location.hash;
    }
    history[kind](history.state, '', location.pathname + location.search + (dialog || this.pageFragment));
  }
}

function dialogIn(hash: string): string {
  return hash.startsWith(`#${BUNDLE_DIALOG_PREFIX}`) ? hash : '';
}
