import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { ModalService } from '@modules/shared/modal/modal.service';
import { keptInSession } from '@modules/shared/services/storage/browser-storage';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { delay, distinctUntilChanged, EMPTY, filter, first, switchMap, take, takeUntil, timer } from 'rxjs';
import { PLACED } from './outcome-words';

/** Holds the number of the ticket and its user's name, with a space between them. */
const UNTOLD_BET = 'untoldBet';
/** In milliseconds: whoever has had a line before them for so long has read it. */
const READING_TIME = 1000;

/**
 * The booked bet of which its user hasn't been told yet: who doesn't know of it bets again. It is due until its ticket, a
 * line or a notice has stood in sight long enough to be read, or was answered by a press, also when the app is loaded anew
 * meanwhile.
 */
@Injectable({ providedIn: 'root' })
export class UntoldBet {
  private readonly user = inject(UserQueries);
  private readonly modals = inject(ModalService);
  private readonly snackbar = inject(SnackbarService);
  private readonly isPageSeen$ = inject(VisibilityService).isAppActive();
  /** The bet of the last notice. */
  private shown?: string;

  /** Emits once the user has had the time to read what stands there from now on. */
  readonly isRead$ = this.isPageSeen$.pipe(
    switchMap((isSeen) => (isSeen ? timer(READING_TIME) : EMPTY)),
    take(1),
  );

  constructor() {
    // A former page, or a former visit, may have ended too soon.
    this.user.isLoggedIn
      .pipe(distinctUntilChanged(), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.tell());
  }

  begin(ticket: string): void {
    keptInSession.set(UNTOLD_BET, `${ticket} ${this.user.username}`);
  }

  end(): void {
    keptInSession.delete(UNTOLD_BET);
  }

  /** Tells of the bet by a notice, unless its user has heard of it by the time that no dialog is open. */
  tell(): void {
    const bet = keptInSession.get(UNTOLD_BET);
    if (!bet?.endsWith(` ${this.user.username}`)) {
      return;
    }
    this.isPageSeen$
      .pipe(
        first(Boolean),
        // A press that closes its ticket is still to be heard of.
        delay(0),
        switchMap(() => this.modals.whenFree$),
        filter(() => bet === keptInSession.get(UNTOLD_BET) && bet !== this.shown),
        takeUntil(this.user.userGone$),
      )
      .subscribe(() => {
        this.shown = bet;
        this.snackbar.show({ notTranslatedContent: PLACED });
        this.isRead$.subscribe(() => this.end());
      });
  }
}
