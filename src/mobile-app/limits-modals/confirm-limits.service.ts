import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { Observable, shareReplay } from 'rxjs';

type Identifiers = readonly (string | number)[];

/** Tells the operator which changes of limits the user wants. */
@Injectable({ providedIn: 'root' })
export class ConfirmLimitsService {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly url = inject(EnvironmentHelper).environment.gatewaysUrl.walletApi + walletApiAddresses.confirmLimit;

  /** Also when the page is left. */
  confirmLimits(confirm: Identifiers, cancel: Identifiers): Observable<unknown> {
    const json = JSON.stringify({ confirm: confirm.map(Number), cancel: cancel.map(Number) });
    return this.accounts.post(this.url, this.accounts.createUrlEncoding({ json })).pipe(shareReplay(1));
  }
}
