import { computed, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { PlaceBetQueueEntry } from '@modules/betslip/models/place-bet-queue-entry';
import { reasonOf, REFUSED } from '@modules/betslip/services/placement/outcome-words';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { REFUSAL_NOTICES } from '@modules/betslip/services/placement/placement-refusals';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { UntoldBet } from '@modules/betslip/services/placement/untold-bet';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { filterDefined, filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { ModalService } from '@modules/shared/modal/modal.service';
import { hasBundleDialog } from '@modules/shared/services/navigation/has-dialog';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  debounceTime,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  merge,
  Observable,
  skipUntil,
  skipWhile,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';

const { processing, success, softDelete } = PlaceBetQueueStatus;
/** In milliseconds: so soon one dialog may follow another. */
const PAUSE = 500;
/** In milliseconds: whoever presses something this soon had set out to do so before the line came. */
const REACTION_TIME = 300;

/**
 * The line that tells how a quick bet has ended goes soon. Whoever had a dialog before it is told once more after that,
 * unless a dialog has said so, too, or they have placed something else meanwhile. Whoever has no line is told at once: they
 * have closed the panel before its bet has ended, or opened it over a quick one.
 */
@Injectable({ providedIn: 'root' })
export class OutcomeNotice {
  /** The user has gone on by a press, with the line before them. */
  readonly linePassed$ = new Subject<void>();

  private readonly panel = inject(ToggleService);
  private readonly modals = inject(ModalService);
  private readonly router = inject(Router);
  private readonly queue = inject(PlaceBetQueueService);
  private readonly untold = inject(UntoldBet);
  private readonly dialogs$ = merge(
    toObservable(computed(() => this.modals.isAnyVisible())),
    this.router.events.pipe(filterNavigationEnd),
  );
  private readonly toldByDialog$ = inject(PlacementNoticesService).rejected$.pipe(
    filter((refusal) => !!refusal && !REFUSAL_NOTICES.has(refusal.code)),
  );

  constructor() {
    const snackbar = inject(SnackbarService);
    const { userGone$ } = inject(UserQueries);
    this.queue.betsQueue$
      .pipe(
        map(([newest]) => newest),
        filterDefined(),
        filter(({ status }) => status !== softDelete),
        distinctUntilChanged((former, entry) => former.queueId === entry.queueId && former.status === entry.status),
        // What had ended before was told in the panel.
        skipWhile(({ status }) => status !== processing),
        switchMap((entry) =>
          this.whenUntold(entry).pipe(
            map(() => entry),
            takeUntil(merge(userGone$, this.toldByDialog$)),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((entry) => {
        if (entry.status === success) {
          this.untold.tell();
        } else {
          snackbar.show({ notTranslatedContent: [REFUSED, reasonOf(entry)].filter(Boolean).join('. ') });
        }
      });
  }

  private whenUntold(entry: PlaceBetQueueEntry): Observable<unknown> {
    if (entry.status === processing) {
      return EMPTY;
    }
    // An open panel covers the line of a quick bet, and has a dialog for its own bets.
    if (this.panel.betslipActive) {
      return entry.isFastBet ? this.whenFree() : EMPTY;
    }
    return entry.isFastBet ? this.whenMissed(entry) : this.whenFree();
  }

  /** Once the line has gone unread, and no dialog is open any more. */
  private whenMissed({ queueId, status }: PlaceBetQueueEntry): Observable<unknown> {
    // A late notice would stand beside the next bet, and be taken for its outcome.
    const isPassed$ = this.linePassed$.pipe(skipUntil(timer(REACTION_TIME)));
    const isRead$ = this.dialogs$.pipe(
      map(() => this.isCovered()),
      distinctUntilChanged(),
      switchMap((isCovered) => (isCovered ? EMPTY : merge(this.untold.isRead$, isPassed$))),
      tap(() => status === success && this.untold.end()),
    );
    return this.queue.betsQueue$.pipe(
      filter((entries) => !entries.some((entry) => entry.queueId === queueId && entry.status !== softDelete)),
      take(1),
      takeUntil(isRead$),
      switchMap(() => this.whenFree()),
    );
  }

  private whenFree(): Observable<unknown> {
    return this.dialogs$.pipe(
      debounceTime(PAUSE),
      filter(() => !this.isCovered()),
      take(1),
    );
  }

  private isCovered(): boolean {
    return this.modals.isAnyVisible() || hasBundleDialog(this.router.parseUrl(this.router.url));
  }
}
