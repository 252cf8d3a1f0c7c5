import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BehaviorSubject, distinctUntilChanged, map, Observable } from 'rxjs';

/**
 * Whether a match list is shown. Each list reports its beginning and its end; of the two offer generations only the one
 * in use counts.
 */
@Injectable({ providedIn: 'root' })
export class MobileIsMatchesService {
  private readonly listsOfApi1$ = new BehaviorSubject(0);
  private readonly listsOfApi2$ = new BehaviorSubject(0);

  readonly isMatchesListActive$: Observable<boolean> = (inject(EnvironmentHelper).environment.api2Enabled
    ? this.listsOfApi2$
    : this.listsOfApi1$
  ).pipe(
    map((lists) => lists > 0),
    distinctUntilChanged(),
  );

  setIsMatchesListApi1Active(active: boolean): void {
    count(this.listsOfApi1$, active);
  }

  setIsMatchesListApi2Active(active: boolean): void {
    count(this.listsOfApi2$, active);
  }
}

function count(lists$: BehaviorSubject<number>, isAdded: boolean): void {
  lists$.next(Math.max(0, lists$.value + (isAdded ? 1 : -1)));
}
