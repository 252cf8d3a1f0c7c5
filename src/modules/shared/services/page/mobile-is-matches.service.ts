import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BehaviorSubject, Observable } from 'rxjs';

/** Whether a match list is shown. The lists of both offer generations report it, and only those in use count. */
@Injectable({ providedIn: 'root' })
export class MobileIsMatchesService {
  private readonly isMatchesListApi1Active$ = new BehaviorSubject(false);
  private readonly isMatchesListApi2Active$ = new BehaviorSubject(false);

  readonly isMatchesListActive$: Observable<boolean> = inject(EnvironmentHelper).environment.api2Enabled
    ? this.isMatchesListApi2Active$
    : this.isMatchesListApi1Active$;

  setIsMatchesListApi1Active(active: boolean): void {
    this.isMatchesListApi1Active$.next(active);
  }

  setIsMatchesListApi2Active(active: boolean): void {
    this.isMatchesListApi2Active$.next(active);
  }
}
