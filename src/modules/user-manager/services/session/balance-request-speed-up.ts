import { interval, mergeMap, Observable, Subscription, take } from 'rxjs';

/** Asks for the balance several times in a row, after something that is about to change it. */
export class BalanceRequestSpeedUp {
  private readonly maxIntervals = 6;
  private readonly intervalTime = 1000;
  private series?: Subscription;

  /** A request emits once, also when it fails: then it counts. */
  constructor(private readonly requestBalance: () => Observable<unknown>) {}

  /** A series that runs already begins anew. */
  start(): void {
    this.series?.unsubscribe();
    this.series = interval(this.intervalTime)
      .pipe(
        mergeMap(() => this.requestBalance()),
        take(this.maxIntervals),
      )
      .subscribe();
  }
}
