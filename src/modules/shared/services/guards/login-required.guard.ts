import { Injectable } from '@angular/core';
import { AuthorizationGuardService } from './authorization-guard.service';

/** Lets every signed-in user in, terminals too; anybody else is asked to sign in. */
@Injectable({ providedIn: 'root' })
export class LoginRequiredGuard extends AuthorizationGuardService {
  protected override checkIfAllowed(signedIn: boolean, address: string): boolean {
    if (!signedIn) {
      this.openLoginModal(address);
    }
    return signedIn;
  }
}
