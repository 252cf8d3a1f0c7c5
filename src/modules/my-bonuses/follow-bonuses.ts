import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { RefusalNotice } from '@modules/shared/snackbar/refusal-notice';
import { combineLatest, map, Observable, of, startWith, tap } from 'rxjs';
import { BonusChangesService } from './bonus-changes.service';

/** For the fields of a screen with a `Loader`: a page of its user's bonuses, asked for anew after each change. */
export function followBonuses<Answer>(
  fetch: (page: number) => Observable<Answer>,
  page$: Observable<number> = of(1),
): Signal<Answer | undefined> {
  const notice = inject(RefusalNotice);
  return toSignal(
    inject(Loader).follow(
      (page) => fetch(page).pipe(tap({ error: (error: unknown) => notice.show(error) })),
      combineLatest([page$, inject(BonusChangesService).changed$.pipe(startWith(undefined))]).pipe(
        map(([page]) => page),
      ),
    ),
  );
}
