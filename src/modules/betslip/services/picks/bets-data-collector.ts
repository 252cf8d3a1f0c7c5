import { Observable } from 'rxjs';
import { BetRecords } from '../../classes/betslip-bet';

/** Asks the offer about bets. */
export interface BetsDataCollector {
  /**
   * The same bets in the same order, with the odds and states of now. Those whose selection the offer doesn't have
   * any more are left out.
   */
  collectBetsData<Bet extends BetRecords>(bets: readonly Bet[]): Observable<Bet[]>;
}
