/* eslint-disable @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, Observable } from 'rxjs';
import { BetslipBet } from '../classes/betslip-bet';
import { PlaceBetQueueStatus } from '../enums/place-bet-queue-status.enum';
import { BetslipCouponData } from '../models/place-bet';
import { PlaceBetQueueEntry } from '../models/place-bet-queue-entry';

/** Every placement on its way. Fast bets wait here until their turn; others only show how they go. */
@Injectable({ providedIn: 'root' })
export class PlaceBetQueueService {
  /** The newest first. */
  readonly betsQueue$: Observable<readonly PlaceBetQueueEntry[]> = new BehaviorSubject<readonly PlaceBetQueueEntry[]>(
    [],
  );
  /** The entry that is to be sent next. */
  readonly betToProcess$: Observable<PlaceBetQueueEntry> = EMPTY;

  addBetToQueueAjax(_bet: BetslipBet, _couponData: BetslipCouponData, _isFastBet: boolean): void {}

  /** The id of the new entry. */
  addBetToQueueNotify(_bet: BetslipBet | null, _couponData: BetslipCouponData | null): number {
    return 0;
  }

  updateBetStatus(
    _queueId: number,
    _status: PlaceBetQueueStatus,
    _errorCode?: number | string,
    _errorMessage?: string,
  ): void {}
}
