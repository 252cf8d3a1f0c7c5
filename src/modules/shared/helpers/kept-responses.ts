import { AsyncSubject, defer, Observable, of, share, take, tap } from 'rxjs';

export interface KeepingRules {
  /** How many milliseconds an outcome serves; as long as the app runs when missing. */
  readonly window?: number;
  /** Whether a failure is kept like an answer. */
  readonly keepFailures?: boolean;
}

/** Timers are never much later than this, unless the device has slept: then they have stood still. */
const TIMER_DELAY = 1000;

/**
 * One request for each key: whoever asks while it runs, or while its outcome is kept, shares it.
 * Each subscriber takes one value. A request that nobody waits for any more is dropped.
 */
export class KeptResponses<Key, Value> {
  private readonly entries = new Map<Key, Observable<Value>>();
  /** Until when an outcome serves, on the clock, which goes on while the device sleeps. */
  private readonly ends = new WeakMap<Observable<Value>, number>();

  constructor(private readonly rules: KeepingRules = {}) {}

  get(key: Key, request: Observable<Value>): Observable<Value> {
    return defer(() => {
      const kept = this.entries.get(key);
      const isOver = kept && Date.now() > (this.ends.get(kept) ?? Infinity) + TIMER_DELAY;
      return kept && !isOver ? kept : this.start(key, request);
    });
  }

  /** Sends the request whatever is kept. Its answer replaces the kept one, which still serves after a failure. */
  refresh(key: Key, request: Observable<Value>): Observable<Value> {
    return request.pipe(
      take(1),
      tap((value) => {
        const answer = of(value);
        this.entries.set(key, answer);
        this.forgetLater(key, answer);
      }),
    );
  }

  private start(key: Key, request: Observable<Value>): Observable<Value> {
    const outcome: Observable<Value> = request.pipe(
      take(1),
      tap({
        complete: () => this.forgetLater(key, outcome),
        error: () => (this.rules.keepFailures ? this.forgetLater(key, outcome) : this.forget(key, outcome)),
        unsubscribe: () => this.forget(key, outcome),
      }),
      share({ connector: () => new AsyncSubject<Value>(), resetOnError: false, resetOnComplete: false }),
    );
    this.entries.set(key, outcome);
    return outcome;
  }

  private forgetLater(key: Key, outcome: Observable<Value>): void {
    if (this.rules.window !== undefined) {
      this.ends.set(outcome, Date.now() + this.rules.window);
      setTimeout(() => this.forget(key, outcome), this.rules.window);
    }
  }

  private forget(key: Key, outcome: Observable<Value>): void {
    if (this.entries.get(key) === outcome) {
      this.entries.delete(key);
    }
  }
}
