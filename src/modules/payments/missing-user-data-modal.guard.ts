import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate } from '@angular/router';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { delay, filter, take } from 'rxjs';

/** Until the page stands, above which the dialog opens. */
const OPENING_DELAY = 100;

const MOMENTS: Readonly<Record<string, string>> = { deposit: 'on_deposit', withdraw: 'on_withdrawal' };

/** Lets everybody in, and asks for the data that the operator needs before this payment. */
@Injectable({ providedIn: 'root' })
export class MissingUserDataModalGuard implements CanActivate {
  private readonly authorization = inject(AuthorizationService);
  private readonly zvkNavigation = inject(NavigationZvkService);

  canActivate({ data }: ActivatedRouteSnapshot): boolean {
    const moment = MOMENTS[data['subSubPage'] ?? ''] ?? '';
    const { missingUserData$ } = this.authorization;
    missingUserData$
      .pipe(
        filterDefined(),
        take(1),
        filter((moments) => moments.includes(moment)),
        delay(OPENING_DELAY),
        // Several visits may have waited for the same list, and one question is enough.
        filter(() => !!missingUserData$.value?.includes(moment)),
      )
      .subscribe(() => {
        void this.zvkNavigation.navigateToZVKMissingUserData();
        missingUserData$.next([]);
      });
    return true;
  }
}
