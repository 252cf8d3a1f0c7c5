/*
 * Puts script elements under a parent and hands them to the caller, who gives the same list back
 * for removal. The service itself keeps no record of them.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { createScript } from './create-script';

/** Adds the scripts that a page's content names, and removes them when the page closes. */
@Injectable({ providedIn: 'root' })
export class ScriptManagerService {
  private readonly document = inject(DOCUMENT);

  addScripts(
    addresses: readonly string[] | undefined,
    parent: Element = this.document.body,
  ): HTMLScriptElement[] | undefined {
    // Refused addresses drop out, so the result can be shorter than the list and its positions
    // needn't match.
    return addresses?.map((address) => this.addScriptUrl(address, parent)).filter(isDefined);
  }

  addScriptUrl(address: string, parent: Element): HTMLScriptElement | undefined {
    const script = createScript(this.document, address);
    if (script) {
      script.type = 'text/javascript';
      script.async = true;
      parent.append(script);
    }
    return script;
  }

  cleanScripts(scripts: readonly HTMLScriptElement[] | undefined, parent: Element = this.document.body): void {
    // Needs the parent that was given to `addScripts`: a script that sits elsewhere by now, or
    // nowhere, is left alone.
    scripts?.filter((script) => script.parentElement === parent).forEach((script) => script.remove());
  }
}
