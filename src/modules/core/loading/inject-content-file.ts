import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { map, Observable, take } from 'rxjs';
import { Loader } from './loader';

/**
 * What one of the editors' files says, undefined until it has come. It is read once: what the user has opened or typed
 * in a page, and what its scripts have made of it, stays as long as the page is open. The component provides the
 * `Loader`, by which `load-state` offers another try:
 *
 *     protected readonly description = injectContentFile((cms) => cms.getAboutUs(), readTextEntries);
 */
export function injectContentFile<Content>(
  ask: (cms: CmsService) => Observable<unknown>,
  read: (file: unknown) => Content,
): Signal<Content | undefined> {
  const cms = inject(CmsService);
  return toSignal(
    inject(Loader)
      .follow(() => ask(cms))
      .pipe(take(1), map(read)),
  );
}
