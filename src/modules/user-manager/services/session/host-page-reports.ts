/*
 * Waits for the page's first word that it listens, then follows the answers about the user and
 * turns each real change into messages. A signed-in user is reported only once a balance is there,
 * a signed-out one at once. Nothing is sent until the caller subscribes to the returned stream.
 */
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { GetInfoStatus, UserInfo } from '@modules/shared/models/user-info';
import { UserQueries } from '@modules/shared/user/user-queries';
import { distinctUntilChanged, EMPTY, filter, Observable, of, switchMap, take, tap } from 'rxjs';
import { ZvkMessageTransporterService } from '../zvk-message-transporter.service';

/** Tells the page that hosts the app who is signed in, and every change of that, from the moment when it listens. */
export function reportUserToHostPage(hostPage: ZvkMessageTransporterService, user: UserQueries): Observable<unknown> {
  const reportSignedIn = (info: UserInfo): Observable<unknown> =>
    user.balanceSource.pipe(
      filter(isFilled),
      distinctDeep(),
      tap((balance) => {
        // A changed balance repeats all three messages in this order: going from 5 to 7 sends the
        // sign-in and the user's data again, too.
        hostPage.sendDidLogin();
        hostPage.sendUserInfo(info);
        hostPage.sendUserBalance(balance);
      }),
    );
  const reportSignedOut = (info: UserInfo): void => {
    hostPage.sendDidLogout();
    hostPage.sendUserInfoNotLoggedIn(info);
  };
  return hostPage.readyForReceiveExternalData().pipe(
    take(1),
    switchMap(() => user.getUserInfoData()),
    distinctUntilChanged((a, b) => deepEqual(withoutPassingFields(a), withoutPassingFields(b))),
    switchMap((info) => {
      switch (info?.status) {
        case GetInfoStatus.logged:
          return reportSignedIn(info);
        case GetInfoStatus.notLogged:
          return of(reportSignedOut(info));
        // Sends nothing while the user is unknown, yet the switch still ends the watch on the
        // former user's balance.
        default:
          return EMPTY;
      }
    }),
  );
}

/** These differ in every answer and say nothing about the user. */
function withoutPassingFields(info: UserInfo | null): UserInfo | null {
  return info && { ...info, current_server_time: undefined, csrf_token: undefined };
}
