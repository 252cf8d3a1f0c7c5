import { DestroyRef, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileIsMatchesService } from '@modules/shared/services/page/mobile-is-matches.service';

/** For the constructor of a list: the frame around the page knows of it for as long as it lives. */
export function announceMatchesList(): void {
  const service = inject(MobileIsMatchesService);
  const announce = inject(EnvironmentHelper).environment.api2Enabled
    ? (isShown: boolean) => service.setIsMatchesListApi2Active(isShown)
    : (isShown: boolean) => service.setIsMatchesListApi1Active(isShown);
  announce(true);
  inject(DestroyRef).onDestroy(() => announce(false));
}
