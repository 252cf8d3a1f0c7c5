import { DOCUMENT, inject, Injectable } from '@angular/core';
import { createScript } from '@modules/shared/services/scripts/create-script';
import { Subject } from 'rxjs';
import { CmsRouteContent } from './cms-route';

/** Brings an editors' page and its scripts into the frame around the pages. */
@Injectable({ providedIn: 'root' })
export class CmsRouterProjectorService {
  private readonly document = inject(DOCUMENT);

  /** Nothing hides the content. */
  readonly showContentAsMain$ = new Subject<CmsRouteContent | undefined>();

  addScripts(addresses?: readonly string[] | null): HTMLScriptElement[] {
    const scripts = (addresses ?? [])
      .map((address) => createScript(this.document, address))
      .filter((script) => !!script);
    this.document.body.append(...scripts);
    return scripts;
  }

  removeScripts(scripts: readonly HTMLScriptElement[] = []): void {
    scripts.forEach((script) => script.remove());
  }
}
