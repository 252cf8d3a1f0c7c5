import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy } from '@angular/router';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { AppRoute } from '@modules/shared/routing/app-route';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { defer, EMPTY, filter, Observable, switchMap, take } from 'rxjs';

/** Loads the pages that most users open next, those with `preload` in their data, once the first page stands. */
@Injectable({ providedIn: 'root' })
export class PreloadNextPages implements PreloadingStrategy {
  private readonly isFirstPageShown$ = inject(FirstPageService).isShown$;

  preload({ data }: AppRoute, load: () => Observable<unknown>): Observable<unknown> {
    return data?.preload
      ? this.isFirstPageShown$.pipe(
          filter(Boolean),
          take(1),
          switchMap(() => defer(load).pipe(keepTrying())),
        )
      : EMPTY;
  }
}
