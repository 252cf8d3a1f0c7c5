import { signal } from '@angular/core';
import { loadCode } from '@modules/shared/services/navigation/load-code';
import {
  defer,
  finalize,
  firstValueFrom,
  from,
  fromEvent,
  merge,
  Observable,
  shareReplay,
  Subject,
  tap,
  timeout,
} from 'rxjs';
import { keepTrying } from '../api-repository/keep-trying';

/** In milliseconds: code that hasn't come by then counts as failed, and the user hears of it. It may still come. */
const PATIENCE = 30_000;

/**
 * Code that loads when it is needed, and is asked for until it has come. A `@defer` alone remembers a failed download for
 * good, so it waits until all that it imports is here:
 *
 *     const mapCode = new LateCode(() => import('./shops-map.component'));
 *
 *     @defer (when mapCode.load(isMapOpen())) {
 *       <shops-map />
 *     } @placeholder {
 *       <code-failed [code]="mapCode" />
 *     }
 *
 * Whoever needs a module rather than a component follows `code$`.
 */
export class LateCode<Code = unknown> {
  private readonly retried$ = new Subject<void>();
  private readonly isHere = signal(false);
  private readonly isMissing = signal(false);
  private isAsked = false;

  /** Whether the last attempt failed. The next one comes by itself. */
  readonly hasFailed = this.isMissing.asReadonly();
  /** The code, once it is here. It never fails. */
  readonly code$: Observable<Code>;

  constructor(
    private readonly ask: () => Promise<Code>,
    private readonly patience = PATIENCE,
  ) {
    this.code$ = defer(() => {
      const limit = setTimeout(() => this.isMissing.set(true), patience);
      return from(loadCode(ask)).pipe(finalize(() => clearTimeout(limit)));
    }).pipe(
      tap({ error: () => this.isMissing.set(true) }),
      keepTrying(merge(this.retried$, fromEvent(window, 'online'))),
      tap(() => {
        this.isHere.set(true);
        this.isMissing.set(false);
      }),
      shareReplay(1),
    );
  }

  /** Asks for the code as soon as it is wanted, and tells whether it can be used. Made for templates. */
  load(isWanted = true): boolean {
    if (isWanted && !this.isAsked) {
      this.isAsked = true;
      this.code$.subscribe();
    }
    return isWanted && this.isHere();
  }

  /** Asks at once, and tells whether that has helped. */
  async retry(): Promise<boolean> {
    this.isMissing.set(false);
    try {
      await firstValueFrom(defer(() => loadCode(this.ask)).pipe(timeout(this.patience)));
    } catch {
      this.isMissing.set(true);
      return false;
    }
    this.retried$.next();
    return true;
  }
}
