import { Injectable } from '@angular/core';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';
import { MyBet } from '@modules/shared/models/my-bet';
import { map, Observable, timeout } from 'rxjs';
import { BaseBetslipService } from '../../base/base-betslip.service';
import { PlaceBetRequest } from '../../models/place-bet';

const NEWEST = 5;

/** Sends bets to the server, each once: nothing repeats or keeps such a request. */
@Injectable({ providedIn: 'root' })
export class PlaceBetClient extends BaseBetslipService {
  /** Also an answer that is no ticket is an error, and so is silence: nobody knows then whether the bet was taken. */
  place({ bet_mode, bets, currency, rate_type, tax, type }: PlaceBetRequest): Observable<MyBet> {
    const request = { bet_mode, bets, ...(!this.hasBetslipsGateway && { currency }), rate_type, tax, type };
    return this.http.post(this.betslipUrl, request, { headers: this.headers, withCredentials: true }).pipe(
      map((answer) => {
        if (!isTicket(answer)) {
          throw new Error('The answer to a placement is no ticket.');
        }
        return answer;
      }),
      timeout(ANSWER_LIMIT),
    );
  }

  /** The bets that the user has placed last. */
  getNewest(): Observable<readonly MyBet[]> {
    const options = { headers: this.headers, withCredentials: true };
    const bets$ = this.hasBetslipsGateway
      ? this.http.get(`${this.betslipUrl}paginated/`, {
          ...options,
          params: { limit: NEWEST },
        })
      : this.http.get(this.betslipUrl, { ...options, headers: { ...this.headers, Range: `=0-${NEWEST - 1}` } });
    return bets$.pipe(
      map((answer) =>
        entriesOf(Array.isArray(answer) ? answer : (answer as { data?: unknown } | null)?.data, isTicket),
      ),
    );
  }
}

function isTicket(answer: unknown): answer is MyBet {
  return isObject(answer) && isObject(answer['totalStake']) && Array.isArray(answer['bets']);
}
