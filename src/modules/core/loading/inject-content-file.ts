import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { map, Observable } from 'rxjs';
import { Loader } from './loader';

/**
 * What one of the editors' files says, undefined until it has come. The component provides the `Loader`, by which
 * `load-state` offers another try:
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
      .pipe(map(read)),
  );
}
