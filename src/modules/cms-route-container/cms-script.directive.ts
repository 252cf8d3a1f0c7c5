import { Directive, effect, inject, input } from '@angular/core';
import { CmsRouterProjectorService } from './cms-router-projector.service';

/** Runs the scripts of an editors' page for as long as its content stands. */
@Directive({ selector: '[cmsScript]' })
export class CmsScriptDirective {
  readonly urls = input<readonly string[] | null>();

  constructor() {
    const projector = inject(CmsRouterProjectorService);
    effect((onCleanup) => {
      const scripts = projector.addScripts(this.urls());
      onCleanup(() => projector.removeScripts(scripts));
    });
  }
}
