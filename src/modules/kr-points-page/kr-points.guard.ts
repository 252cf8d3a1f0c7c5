import { inject, Injectable } from '@angular/core';
import { CanActivate, CanActivateChild, RedirectCommand, Router } from '@angular/router';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';

/** The operator can switch the loyalty points page off: then it leads to the home page. */
@Injectable({ providedIn: 'root' })
export class KrPointsGuard implements CanActivate, CanActivateChild {
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly router = inject(Router);

  /** Doesn't wait for a fetch that is under way: until then the values of the last run count. */
  canActivate(): boolean | RedirectCommand {
    const isOff = this.remoteConfig.getValue(RemoteConfigKey.krPointsLPEnabled) === 'false';
    return !isOff || new RedirectCommand(this.router.parseUrl('/'));
  }

  canActivateChild(): boolean | RedirectCommand {
    return this.canActivate();
  }
}
