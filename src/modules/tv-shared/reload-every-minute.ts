import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesListStore } from '@modules/matches-list/matches-list.store';
import { interval } from 'rxjs';

const MINUTE = 60_000;

/** For the constructor of a list that stands for weeks, with nobody to load it anew. */
export function reloadEveryMinute(store: MatchesListStore): void {
  interval(MINUTE)
    .pipe(takeUntilDestroyed())
    .subscribe(() => store.reload());
}
