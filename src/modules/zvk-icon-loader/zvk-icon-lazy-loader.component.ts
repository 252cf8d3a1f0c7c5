/*
 * Creates ZvkIconLoaderComponent once its separately loaded code arrives; its constructor then
 * registers the icons. The created component is attached to no view, since only that constructor's
 * work matters.
 */
import { ChangeDetectionStrategy, Component, createComponent, EnvironmentInjector, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LateCode } from '@modules/core/loading/late-code';

const iconsCode = new LateCode(() => import('./zvk-icon-loader.component'));

/** Fetches the images of the e-sport disciplines after the start; nothing waits for them. */
@Component({ selector: 'zvk-icon-lazy-loader', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ZvkIconLazyLoaderComponent {
  constructor() {
    // Taken here because inject() no longer works in the later callback.
    const environmentInjector = inject(EnvironmentInjector);
    iconsCode.code$
      .pipe(takeUntilDestroyed())
      .subscribe(({ ZvkIconLoaderComponent }) => createComponent(ZvkIconLoaderComponent, { environmentInjector }));
  }
}
