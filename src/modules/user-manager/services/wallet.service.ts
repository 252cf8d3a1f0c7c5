import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { catchError, Observable, of } from 'rxjs';

/** How the provider of bets on single players knows the user. */
export interface DstSessionInfo {
  readonly brand: string;
  readonly language: string;
  /** Only while signed in. */
  readonly jwtToken?: string;
  readonly currency?: string;
}

@Injectable({ providedIn: 'root' })
export class WalletService {
  private readonly http = inject(HttpUserManagerService);
  private readonly base = inject(EnvironmentHelper).environment.gatewaysUrl.walletApi;

  /** Null when the request fails. */
  dstGetSessionInfo(): Observable<DstSessionInfo | null> {
    return this.http
      .get<DstSessionInfo>(this.base + walletApiAddresses.playerPropsSession)
      .pipe(catchError(() => of(null)));
  }
}
