import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { GetInfoStatus } from '@modules/user-manager/models/user-info';
import { combineLatest, first, Observable, switchMap } from 'rxjs';
import { ModalOutletService } from '../navigation/modal-outlet.service';
import { AuthorizationGuardService } from './authorization-guard.service';

/** Lets signed-in merchants in. A player stays on the page; anybody else is asked to sign in. */
@Injectable({ providedIn: 'root' })
export class MerchantAuthorizationGuardService extends AuthorizationGuardService {
  private readonly modalOutlet = inject(ModalOutletService);

  /** That somebody is signed in may be known before it is known who. */
  override canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Observable<boolean> {
    const { isLoggedIn, infoResponseSubject$ } = this.authorizationService;
    return combineLatest([isLoggedIn, infoResponseSubject$]).pipe(
      first(([signedIn, info]) => signedIn === false || info?.status === GetInfoStatus.logged),
      switchMap(() => super.canActivate(route, state)),
    );
  }

  protected override checkIfAllowed(signedIn: boolean, address: string): boolean {
    if (signedIn && this.authorizationService.isUserTypeMerchant()) {
      return true;
    }
    if (signedIn && this.authorizationService.isUserTypePlayer()) {
      void this.modalOutlet.close();
    } else {
      this.openLoginModal(address);
    }
    return false;
  }
}
