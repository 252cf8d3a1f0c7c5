import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, Router, UrlTree } from '@angular/router';
import { LiveConferenceQueryParams } from '@modules/matches-container/live-conference/live-conference-query-params.enum';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';

/** Phones have one page for all live matches, and narrow it to the sport that the address names. */
@Injectable({ providedIn: 'root' })
export class LiveDisciplineRedirectGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly device = inject(MobileGuardService);

  canActivate({ params: { id, name } }: ActivatedRouteSnapshot): UrlTree | true {
    const queryParams = { [LiveConferenceQueryParams.discipline]: id as string };
    return !this.device.isMobile || !id || !name || this.router.createUrlTree(['/br', 'ao vivo'], { queryParams });
  }
}
