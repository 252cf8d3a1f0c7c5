import { DestroyRef, inject } from '@angular/core';
import { MobileIsMatchesService } from '@modules/shared/services/page/mobile-is-matches.service';

/** For the constructor of a list: the frame around the page knows of it for as long as it lives. */
export function announceMatchesList(): void {
  const service = inject(MobileIsMatchesService);
  service.setIsMatchesListApi2Active(true);
  inject(DestroyRef).onDestroy(() => service.setIsMatchesListApi2Active(false));
}
