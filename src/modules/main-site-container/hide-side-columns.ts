import { DestroyRef, inject } from '@angular/core';
import { MainSiteContainerService } from './main-site-container.service';

/** No side columns while the component lives. The page keeps its measure. */
export function hideSideColumns(): void {
  const container = inject(MainSiteContainerService);
  container.doHideColumns();
  inject(DestroyRef).onDestroy(() => container.doShowColumns());
}
