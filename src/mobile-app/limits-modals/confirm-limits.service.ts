import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { ResponsibleGamingToolsService } from '@modules/responsible-gaming-tools/responsible-gaming-tools.service';
import { PendingLimit } from '@modules/shared/models/user-balance';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Observable, shareReplay, tap } from 'rxjs';

type Identifiers = readonly (string | number)[];

/** Tells the operator which changes of limits the user wants. */
@Injectable({ providedIn: 'root' })
export class ConfirmLimitsService {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly authorization = inject(AuthorizationService);
  private readonly tools = inject(ResponsibleGamingToolsService);
  private readonly url = inject(EnvironmentHelper).environment.gatewaysUrl.walletApi + walletApiAddresses.confirmLimit;

  /** Also when the page is left. */
  confirmLimits(confirm: Identifiers, cancel: Identifiers): Observable<unknown> {
    const json = JSON.stringify({ confirm: confirm.map(Number), cancel: cancel.map(Number) });
    return this.accounts.post(this.url, this.accounts.createUrlEncoding({ json })).pipe(
      tap(() => void this.findUndecided()),
      shareReplay(1),
    );
  }

  /**
   * Which changes still wait for the user, as far as the operator tells. A balance that was asked for before doesn't count
   * any more: it would open the dialog again.
   */
  async findUndecided(): Promise<readonly PendingLimit[] | undefined> {
    this.tools.changedInDialog$.next();
    try {
      return (await this.authorization.getBalance(true)).confirm_limits ?? [];
    } catch {
      return undefined;
    }
  }
}
