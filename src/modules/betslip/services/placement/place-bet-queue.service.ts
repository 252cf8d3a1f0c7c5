import { inject, Injectable } from '@angular/core';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { UnfinishedWork } from '@modules/shared/services/navigation/unfinished-work.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { BehaviorSubject, distinctUntilChanged, filter, first, map, Observable, share } from 'rxjs';
import { BetslipBet } from '../../classes/betslip-bet';
import { PlaceBetQueueStatus } from '../../enums/place-bet-queue-status.enum';
import { BetslipCouponData } from '../../models/place-bet';
import { PlaceBetQueueEntry } from '../../models/place-bet-queue-entry';

/** In milliseconds: how long the screens show that a placement has ended. */
const REMOVAL_DONE_TIMEOUT = 5000;

/** Every placement on its way. Fast bets wait here until their turn; others only show how they go. */
@Injectable({ providedIn: 'root' })
export class PlaceBetQueueService {
  private readonly queue$ = new BehaviorSubject<readonly PlaceBetQueueEntry[]>([]);
  private readonly work = inject(UnfinishedWork);

  /** The newest first. An entry that has ended comes once more as `softDelete`, and counts as gone then. */
  readonly betsQueue$ = this.queue$.asObservable();
  /** The entry that is to be sent next: each comes once, when the one before has ended. */
  readonly betToProcess$: Observable<PlaceBetQueueEntry> = this.queue$.pipe(
    map((entries) => entries.findLast(isToBeSent)),
    filter(isDefined),
    distinctUntilChanged((former, entry) => former.queueId === entry.queueId),
    share(),
  );

  /** Whether the outcome of any placement is still to come. */
  readonly isPlacing$ = this.queue$.pipe(
    map((entries) => entries.some(({ status }) => status === PlaceBetQueueStatus.processing)),
    distinctUntilChanged(),
  );

  constructor() {
    // Nobody else may pay for what still waits.
    whenUserGoes(() => this.queue$.next([]));
  }

  addBetToQueueAjax(bet: BetslipBet, couponData: BetslipCouponData, isFastBet: boolean): void {
    this.add({ bet, couponData, isFastBet, processFromQueue: true });
  }

  /** The id of the new entry. */
  addBetToQueueNotify(bet: BetslipBet | null, couponData: BetslipCouponData | null, isFastBet = false): number {
    return this.add({ bet, couponData, isFastBet, processFromQueue: false });
  }

  updateBetStatus(
    queueId: number,
    status: PlaceBetQueueStatus,
    errorCode?: number | string,
    errorMessage?: string,
  ): void {
    this.queue$.next(
      this.entriesLeft().map((entry) =>
        entry.queueId === queueId ? { ...entry, status, errorCode, errorMessage } : entry,
      ),
    );
    if (status === PlaceBetQueueStatus.success || status === PlaceBetQueueStatus.error) {
      const remove = () => this.updateBetStatus(queueId, PlaceBetQueueStatus.softDelete, errorCode, errorMessage);
      setTimeout(remove, REMOVAL_DONE_TIMEOUT);
    }
  }

  private add(entry: Omit<PlaceBetQueueEntry, 'queueId' | 'status'>): number {
    const queueId = Math.random();
    this.queue$.next([{ ...entry, queueId, status: PlaceBetQueueStatus.processing }, ...this.entriesLeft()]);
    // A new start of the app would take away how it has ended before anybody has read it.
    const isOver$ = this.queue$.pipe(first(() => !this.entriesLeft().some((other) => other.queueId === queueId)));
    this.work.follow(isOver$).subscribe();
    return queueId;
  }

  private entriesLeft(): readonly PlaceBetQueueEntry[] {
    return this.queue$.value.filter(({ status }) => status !== PlaceBetQueueStatus.softDelete);
  }
}

function isToBeSent({ status, processFromQueue }: PlaceBetQueueEntry): boolean {
  return processFromQueue && status === PlaceBetQueueStatus.processing;
}
