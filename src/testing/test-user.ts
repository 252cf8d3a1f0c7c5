import { Provider } from '@angular/core';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { UserBalance } from '@modules/user-manager/models/user-balance';
import { GetInfoStatus, UserInfo } from '@modules/user-manager/models/user-info';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { UserQueries } from '@modules/user-manager/services/user-queries';

/** The app's user without a server: the state is the real one, and the test tells what the server would. */
export class TestUser extends UserQueries {
  /** A signed-in player unless the answer says something else. What isn't named stays as it was told before. */
  become(info: UserInfo = {}, balance?: UserBalance): this {
    const former = this.userInfoDataSubject$.value;
    const answer: UserInfo = { status: GetInfoStatus.logged, user_type: UserType.player, ...former, ...info };
    const isSignedIn = answer.status === GetInfoStatus.logged;
    this.userInfoDataSubject$.next(answer);
    this.userCountrySubject$.next(isSignedIn ? answer.country : undefined);
    this.isInfoSettled$.next(true);
    this.sessionChecked$.next(true);
    if (isSignedIn) {
      this.holdUser(answer);
      this.holdSliderData(answer);
      if (balance) {
        this.holdBalance(balance);
      }
      this.isLoggedIn.next(true);
    } else {
      this.leave();
    }
    this.infoResponseSubject$.next(answer);
    return this;
  }

  /** Signs the user out. */
  leave(): void {
    if (this.isLoggedIn.value) {
      this.forgetUser();
    }
    this.isMerchant$.next(false);
    this.isPlayer$.next(false);
    this.isLoggedIn.next(false);
  }
}

/** In place of the service that asks the server who the user is. */
export function provideUser(user = new TestUser()): Provider {
  return { provide: AuthorizationService, useValue: user };
}
