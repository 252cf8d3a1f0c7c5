import { DestroyRef, inject } from '@angular/core';
import { MainSiteContainerService } from './main-site-container.service';

/** No side columns while the component lives. */
export function useWholeWidth(): void {
  const container = inject(MainSiteContainerService);
  container.doHideColumns();
  inject(DestroyRef).onDestroy(() => container.doShowColumns());
}
