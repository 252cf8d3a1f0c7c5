import { DestroyRef, inject } from '@angular/core';
import { MainSiteContainerService } from './main-site-container.service';

/** Gives a page the whole width for as long as it is open. */
export function injectWholeWidth(): void {
  const container = inject(MainSiteContainerService);
  container.doHideColumns();
  inject(DestroyRef).onDestroy(() => container.doShowColumns());
}
