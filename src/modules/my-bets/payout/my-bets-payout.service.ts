import { inject, Injectable } from '@angular/core';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { CashoutType } from '@modules/shared/enums/cashout-type';
import { MyBet } from '@modules/shared/models/my-bet';
import { Observable, Subject } from 'rxjs';

/** Pays settled bets out, and prints who has received the money. */
@Injectable({ providedIn: 'root' })
export class MyBetsPayoutService {
  private readonly myBets = inject(MyBetsService);

  /** Bets that were just paid out; whoever has paid one publishes the answer. */
  readonly payedOutMyBetSubject$ = new Subject<MyBet>();

  /** A refusal is shown, and reaches the caller as well. */
  payout(uuid: string, cashoutType: CashoutType): Observable<MyBet> {
    return this.myBets.payout(uuid, cashoutType);
  }

  getPrinterWidth(): number {
    return this.myBets.getPrinterWidth();
  }
}
