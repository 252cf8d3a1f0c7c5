import { inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { EarlyCashoutInfoUpdaterService } from '@modules/core/api/early-cashout/early-cashout-info-updater.service';
import { pushNotificationsHelpers } from '@modules/core/push/push-notifications-helpers';
import { PushNotificationsRegisterService } from '@modules/core/push/push-notifications-register.service';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { EMPTY, first, switchMap } from 'rxjs';

/** Keeps those services informed that can't ask who the user is, because the answer depends on them. */
export class UserDependents {
  private readonly injector = inject(Injector);
  private readonly earlyCashout = inject(EarlyCashoutInfoUpdaterService);
  private readonly pushMessages = inject(PushNotificationsRegisterService);
  private readonly zvkNavigation = inject(NavigationZvkService);
  private channel = '';

  constructor(user: UserQueries) {
    user.isLoggedIn
      .pipe(filterDefined(), takeUntilDestroyed())
      .subscribe((isLoggedIn) => this.tellOfChange(isLoggedIn));
    // Bets are settled without a word. The user is asked for now and then, and when they come back to the app.
    user.infoResponseSubject$
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.earlyCashout.doUpdateEarlyCashoutInfo$.next());
    const canRegister$ = this.pushMessages.isAvailable$.pipe(
      first(Boolean),
      switchMap(() => pushNotificationsHelpers.whenPermissionCanBeAsked()),
    );
    user.isLoggedIn
      .pipe(
        switchMap((isLoggedIn) => (isLoggedIn ? canRegister$ : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.pushMessages.registerToken());
    user
      .getIsAuthologicEnabled()
      .pipe(takeUntilDestroyed())
      .subscribe((isEnabled) => this.zvkNavigation.setIsAuthologicEnabled(isEnabled));
  }

  /** Joins the socket channel of the session in place of the one before; an empty text only leaves that. */
  followChannel(sessionId: string): void {
    if (sessionId === this.channel) {
      return;
    }
    // The socket opens with the first user who needs it.
    const socket = this.injector.get(WebsocketService);
    if (this.channel) {
      socket.unsubscribe('user', this.channel);
    }
    this.channel = sessionId;
    socket.sessionId = sessionId;
    if (sessionId) {
      socket.subscribe('user', sessionId);
    }
  }

  private tellOfChange(isLoggedIn: boolean): void {
    this.earlyCashout.isLoggedIn.next(isLoggedIn);
    if (isLoggedIn) {
      this.earlyCashout.doUpdateEarlyCashoutInfo$.next();
    } else {
      this.earlyCashout.earlyCashoutCount$.next(0);
      this.pushMessages.forgetToken();
    }
  }
}
