import { DOCUMENT, inject, Injectable } from '@angular/core';
import { isWebAddress } from '@modules/shared/helpers/address';
import { Subject } from 'rxjs';
import { CmsRouteContent } from './cms-route';

/** Brings an editors' page and its scripts into the frame around the pages. */
@Injectable({ providedIn: 'root' })
export class CmsRouterProjectorService {
  private readonly document = inject(DOCUMENT);

  /** Nothing hides the content. */
  readonly showContentAsMain$ = new Subject<CmsRouteContent | undefined>();

  addScripts(addresses: readonly string[] = []): HTMLScriptElement[] {
    const scripts = addresses.map((address) => this.createScript(address)).filter((script) => isWebAddress(script.src));
    this.document.body.append(...scripts);
    return scripts;
  }

  removeScripts(scripts: readonly HTMLScriptElement[] = []): void {
    scripts.forEach((script) => script.remove());
  }

  private createScript(address: string): HTMLScriptElement {
    const script = this.document.createElement('script');
    script.src = address;
    if (!isWebAddress(script.src)) {
      console.error('The content service names a script without a web address:', address);
    }
    return script;
  }
}
