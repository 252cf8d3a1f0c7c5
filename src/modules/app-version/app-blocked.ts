import { inject, Signal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { AppVersionService } from './app-version.service';

/** Whether a required update keeps the phone app closed. Once true, it stays so. */
export function injectIsAppBlocked(): Signal<boolean> {
  return inject(MobileGuardService).isMobileApp
    ? toSignal(inject(AppVersionService).blockApp, { requireSync: true })
    : signal(false);
}
