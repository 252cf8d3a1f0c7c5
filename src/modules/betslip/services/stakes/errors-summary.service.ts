import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { BetType } from '../../enums/bet-type.enum';

/** The highest stake with which each type stays below the most that may be won. */
@Injectable({ providedIn: 'root' })
export class ErrorsSummaryService {
  private readonly maximumStakes = {
    [BetType.Single]: new BehaviorSubject(0),
    [BetType.Combi]: new BehaviorSubject(0),
    [BetType.System]: new BehaviorSubject(0),
  };

  setMaximumStake(stake: number, type: BetType): void {
    this.maximumStakes[type].next(Number(stake));
  }

  getMaximumStakeAsObservable(type: BetType): Observable<number> {
    return this.maximumStakes[type].asObservable();
  }
}
