import { inject, Signal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AppVersionService } from './app-version.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';

/** Whether a required update keeps the phone app closed. Once true, it stays so. */
export function injectIsAppBlocked(): Signal<boolean> {
  return inject(MobileGuardService).isMobileApp
    ? toSignal(inject(AppVersionService).blockApp, { requireSync: true })
    : signal(false);
}
