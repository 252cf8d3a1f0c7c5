import { Injectable } from '@angular/core';
import { MyBet } from '@modules/shared/models/my-bet';
import { Subject } from 'rxjs';
import { BetslipResponseErrorCodesEnum } from '../enums/betslip-response-error-codes.enum';

/** What is known of a betslip while it is being placed. */
export type BetInProgress = Partial<Pick<MyBet, 'id' | 'totalStake' | 'currency'>>;

export interface PlaceBetErrorResponse {
  readonly code: BetslipResponseErrorCodesEnum | number | string;
  readonly title?: string;
  readonly detail?: string;
}

/** Where the app learns of each betslip that is being placed, was placed or was refused. */
@Injectable({ providedIn: 'root' })
export class PlaceBetService {
  readonly betInProgress$ = new Subject<BetInProgress | null>();
  readonly betPlacedSubject = new Subject<MyBet | null>();
  readonly betRejectedSubject = new Subject<PlaceBetErrorResponse | null>();
}
