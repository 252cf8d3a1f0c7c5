import { inject, Injectable } from '@angular/core';
import { ModalOutletService } from '../navigation/modal-outlet.service';
import { AuthorizationGuardService } from './authorization-guard.service';

/** Lets signed-in merchants in. A player stays on the page; anybody else is asked to sign in. */
@Injectable({ providedIn: 'root' })
export class MerchantAuthorizationGuardService extends AuthorizationGuardService {
  private readonly modalOutlet = inject(ModalOutletService);

  protected override readonly needsUserType = true;

  protected override checkIfAllowed(signedIn: boolean, address: string): boolean {
    if (signedIn && this.user.isUserTypeMerchant()) {
      return true;
    }
    if (signedIn && this.user.isUserTypePlayer()) {
      void this.modalOutlet.close();
    } else {
      this.openLoginModal(address);
    }
    return false;
  }
}
