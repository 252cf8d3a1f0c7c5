import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { Observable } from 'rxjs';

/** Registers devices with the public key that belongs to their signatures: from then on the operator lets them in. */
@Injectable({ providedIn: 'root' })
export class TerminalMappingService {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly url = `${inject(EnvironmentHelper).environment.gatewaysUrl.sportsBookApi}_api/v1/auth/terminal/map/`;

  mapNewTerminal(name: string, publicKey: string): Observable<{ readonly name: string }> {
    const headers = { 'Content-Type': 'application/json' };
    return this.accounts.post(this.url, { name, public_key: publicKey }, { loadingBar: true, headers });
  }
}
