import { interval, mergeMap, Observable, Subscription, take } from 'rxjs';

/**
 * Asks for the balance several times in a row, after something that is about to change it. The questions may share an
 * answer, but the last one is asked anew, since the operator may book late.
 */
export class BalanceRequestSpeedUp {
  private readonly maxIntervals = 6;
  private readonly intervalTime = 1000;
  private series?: Subscription;

  /** A request emits once, also when it fails: then it counts. */
  constructor(private readonly requestBalance: (isAnew: boolean) => Observable<unknown>) {}

  /** A series that runs already begins anew. */
  start(): void {
    this.series?.unsubscribe();
    this.series = interval(this.intervalTime)
      .pipe(
        mergeMap((tick) => this.requestBalance(tick === this.maxIntervals - 1)),
        take(this.maxIntervals),
      )
      .subscribe();
  }
}
