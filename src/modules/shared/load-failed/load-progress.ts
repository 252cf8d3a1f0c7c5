import { signal } from '@angular/core';
import { catchError, defer, EMPTY, finalize, Observable, Subject, takeUntil } from 'rxjs';

/** Tells a `load-state` how a request goes that its screen sends itself, where a `Loader` would ask too often. */
export class LoadProgress {
  readonly isLoading = signal(true);
  readonly hasFailed = signal(false);

  private readonly newRequest$ = new Subject<void>();

  /** A failed request ends without a value, and so does one that a newer one has overtaken. */
  follow<Answer>(request: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      this.newRequest$.next();
      this.isLoading.set(true);
      this.hasFailed.set(false);
      return request.pipe(
        takeUntil(this.newRequest$),
        catchError(() => {
          this.hasFailed.set(true);
          return EMPTY;
        }),
        finalize(() => this.isLoading.set(false)),
      );
    });
  }
}
