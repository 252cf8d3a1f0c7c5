import { Injectable } from '@angular/core';
import { BehaviorSubject, MonoTypeOperatorFunction, tap } from 'rxjs';
import { MatchApi2 } from '../../models/match-api2';

/** The match of the open match page, for the rest of the app. */
@Injectable({ providedIn: 'root' })
export class MatchDetailsStorage {
  /** null while no match page is open. */
  readonly match$ = new BehaviorSubject<MatchApi2 | null>(null);

  /** Takes note of each match that passes. */
  setMatch(): MonoTypeOperatorFunction<MatchApi2> {
    return tap((match) => this.match$.next(match));
  }

  cleanup(): void {
    this.match$.next(null);
  }
}
