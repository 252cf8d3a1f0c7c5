import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppType } from '@modules/shared/enums/app-type.enum';
import { map, merge } from 'rxjs';
import { UserQueries } from '@modules/shared/user/user-queries';

/** Whether the bets of the signed-in user are their own: those of a kiosk belong to all its customers. */
export function injectHasOwnBets(): Signal<boolean | undefined> {
  const user = inject(UserQueries);
  const isMachine = inject(EnvironmentHelper).config.app === AppType.terminal;
  return toSignal(
    merge(user.isLoggedIn, user.infoResponseSubject$).pipe(
      map(() => !isMachine || user.isUserTypePlayer() || user.isUserTypeMerchant()),
    ),
  );
}
