import { Provider } from '@angular/core';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { UserBalance } from '@modules/shared/models/user-balance';
import { GetInfoStatus, UserInfo } from '@modules/shared/models/user-info';
import { UserQueries } from '@modules/shared/user/user-queries';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { SeenDialogs } from '@modules/user-manager/services/session/seen-dialogs';

/** The app's user without a server: the state is the real one, and the test tells what the server would. */
export class TestUser extends SeenDialogs {
  /**
   * A signed-in player unless the answer says something else. What isn't named stays as it was told before, but for
   * another `login`: that is somebody who signs in over the user.
   */
  become(info: UserInfo = {}, balance?: UserBalance): this {
    const former = this.userInfoDataSubject$.value;
    const isSomebodyElse = !!former?.login && !!info.login && former.login !== info.login;
    if (isSomebodyElse) {
      this.dismiss();
    }
    const known = isSomebodyElse || !this.isLoggedIn.value ? { country_ip: former?.country_ip } : former;
    const answer: UserInfo = { user_type: UserType.player, ...known, status: GetInfoStatus.logged, ...info };
    const isSignedIn = answer.status === GetInfoStatus.logged;
    this.userInfoDataSubject$.next(answer);
    this.userCountrySubject$.next(isSignedIn ? answer.country : undefined);
    this.isInfoSettled$.next(true);
    this.sessionChecked$.next(true);
    this.holdSliderData(answer);
    if (isSignedIn) {
      this.holdUser(answer);
      if (balance) {
        this.holdBalance(balance);
      }
      this.checkPlaceBetAfterLogin$.next();
      if (!this.isLoggedIn.value) {
        this.isLoggedIn.next(true);
      }
    } else if (this.isLoggedIn.value !== false) {
      this.dismiss();
    }
    this.isAuthologicEnabled$.next(!!answer.authologic_register);
    this.infoResponseSubject$.next(answer);
    return this;
  }

  /** Signs the user out. */
  leave(): void {
    this.logout$.next(true);
    this.dismiss();
  }

  private dismiss(): void {
    if (this.isLoggedIn.value !== undefined) {
      this.forgetUser();
    }
    this.isMerchant$.next(false);
    this.isPlayer$.next(false);
    this.isLoggedIn.next(false);
  }
}

/** In place of the service that asks the server who the user is. */
export function provideUser(user = new TestUser()): Provider {
  return [
    { provide: AuthorizationService, useValue: user },
    { provide: UserQueries, useExisting: AuthorizationService },
  ];
}
