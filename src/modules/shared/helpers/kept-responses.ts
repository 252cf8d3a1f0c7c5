import { AsyncSubject, defer, Observable, of, share, take, tap } from 'rxjs';

export interface KeepingRules {
  /** How many milliseconds an outcome serves; as long as the app runs when missing. */
  readonly window?: number;
  /** Whether a failure is kept like an answer. */
  readonly keepFailures?: boolean;
}

/**
 * One request for each key: whoever asks while it runs, or while its outcome is kept, shares it.
 * Each subscriber takes one value. A request that nobody waits for any more is dropped.
 */
export class KeptResponses<Key, Value> {
  private readonly entries = new Map<Key, Observable<Value>>();

  constructor(private readonly rules: KeepingRules = {}) {}

  get(key: Key, request: Observable<Value>): Observable<Value> {
    return defer(() => this.entries.get(key) ?? this.start(key, request));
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
      setTimeout(() => this.forget(key, outcome), this.rules.window);
    }
  }

  private forget(key: Key, outcome: Observable<Value>): void {
    if (this.entries.get(key) === outcome) {
      this.entries.delete(key);
    }
  }
}
