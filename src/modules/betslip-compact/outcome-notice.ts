import { computed, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { PlaceBetQueueEntry } from '@modules/betslip/models/place-bet-queue-entry';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { filterDefined, filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { ModalService } from '@modules/shared/modal/modal.service';
import { hasBundleDialog } from '@modules/shared/services/navigation/has-dialog';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { debounceTime, distinctUntilChanged, filter, first, map, merge, mergeMap, takeUntil } from 'rxjs';
import { PLACED, reasonOf, REFUSED } from './outcome-words';

const { success, error } = PlaceBetQueueStatus;
/** In milliseconds: so soon one dialog may follow another. */
const PAUSE = 500;

/** The line that tells how a bet has ended goes soon. Whoever had a dialog before it is told once more after that. */
@Injectable({ providedIn: 'root' })
export class OutcomeNotice {
  private readonly panel = inject(ToggleService);
  private readonly modals = inject(ModalService);
  private readonly router = inject(Router);

  constructor() {
    const snackbar = inject(SnackbarService);
    const { userGone$ } = inject(UserQueries);
    const dialogs$ = merge(
      toObservable(computed(() => this.modals.isAnyVisible())),
      this.router.events.pipe(filterNavigationEnd),
    );
    inject(PlaceBetQueueService)
      .betsQueue$.pipe(
        map((entries) => entries.find(({ status }) => status === success || status === error)),
        filterDefined(),
        distinctUntilChanged((former, entry) => former.queueId === entry.queueId),
        filter((entry) => this.isToldByLine(entry) && this.isCovered()),
        mergeMap((entry) =>
          dialogs$.pipe(
            debounceTime(PAUSE),
            first(() => !this.isCovered()),
            map(() => (entry.status === success ? [PLACED] : [REFUSED, reasonOf(entry)])),
            takeUntil(userGone$),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((words) => snackbar.show({ notTranslatedContent: words.filter(Boolean).join('. ') }));
  }

  /** The open panel has a dialog for its own bets. */
  private isToldByLine({ isFastBet }: PlaceBetQueueEntry): boolean {
    return isFastBet || !this.panel.betslipActive;
  }

  private isCovered(): boolean {
    return this.modals.isAnyVisible() || hasBundleDialog(this.router.parseUrl(this.router.url));
  }
}
