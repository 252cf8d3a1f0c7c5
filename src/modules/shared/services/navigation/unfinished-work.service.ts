import { Injectable } from '@angular/core';
import { BehaviorSubject, defer, finalize, map, Observable } from 'rxjs';

/** Bets, payments, coupons for the printer: what is on its way, and would be cut off by a new start of the app. */
@Injectable({ providedIn: 'root' })
export class UnfinishedWork {
  private readonly count$ = new BehaviorSubject(0);
  readonly isDone$ = this.count$.pipe(map((count) => count === 0));

  /** The same stream, which counts as work until it ends. */
  follow<Answer>(work$: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      this.count$.next(this.count$.value + 1);
      return work$.pipe(finalize(() => this.count$.next(this.count$.value - 1)));
    });
  }
}
