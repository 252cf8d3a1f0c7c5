/*
 * Chooses between the phone's and the desktop's address of the user's documents by asking
 * MobileGuardService anew at each call, keeping no answer itself.
 */
import { inject, Injectable } from '@angular/core';
import { MobileGuardService } from '../../device/mobile-guard.service';

/** Addresses that differ between phone and desktop. */
@Injectable({ providedIn: 'root' })
export class NavigationRoutesService {
  private readonly mobileGuard = inject(MobileGuardService);

  getUserDocumentsRoute(): string {
    return this.mobileGuard.isMobile
      ? '/br/configurações/meus-documentos-celular'
      : '/br/configurações/meus-documentos';
  }
}
