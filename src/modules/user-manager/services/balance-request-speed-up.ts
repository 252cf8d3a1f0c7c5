import { interval, mergeMap, Observable, Subscription, take } from 'rxjs';

const MAX_INTERVALS = 6;
const INTERVAL_TIME = 1000;

/** Asks for the balance several times in a row, after something that is about to change it. */
export class BalanceRequestSpeedUp {
  private series?: Subscription;

  /** A request emits once, also when it fails: then it counts. */
  constructor(private readonly requestBalance: () => Observable<unknown>) {}

  /** A series that runs already begins anew. */
  start(): void {
    this.series?.unsubscribe();
    this.series = interval(INTERVAL_TIME)
      .pipe(
        mergeMap(() => this.requestBalance()),
        take(MAX_INTERVALS),
      )
      .subscribe();
  }
}
