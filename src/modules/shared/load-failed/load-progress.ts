import { signal } from '@angular/core';
import { catchError, defer, EMPTY, finalize, Observable } from 'rxjs';

/** Tells a `load-state` how a request goes that its screen sends itself, where a `Loader` would ask too often. */
export class LoadProgress {
  readonly isLoading = signal(true);
  readonly hasFailed = signal(false);

  /** A failed request ends without a value. */
  follow<Answer>(request: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      this.isLoading.set(true);
      this.hasFailed.set(false);
      return request.pipe(
        catchError(() => {
          this.hasFailed.set(true);
          return EMPTY;
        }),
        finalize(() => this.isLoading.set(false)),
      );
    });
  }
}
