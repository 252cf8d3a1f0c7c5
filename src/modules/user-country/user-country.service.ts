import { inject, Injectable } from '@angular/core';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, catchError, EMPTY, filter, Observable, switchMap } from 'rxjs';
import { AvailableLanguages } from './available-languages';

/** The languages that the operator offers in the user's country, which may change with each sign-in. */
@Injectable({ providedIn: 'root' })
export class UserCountryService {
  private readonly cms = inject(CmsService);
  private readonly isLoggedIn = inject(UserQueries).isLoggedIn;
  private initialized = false;

  /** Stays as it is until somebody calls `userCountry`. */
  readonly currentCountry$ = new BehaviorSubject<AvailableLanguages>({ languages: [] });

  userCountry(): Observable<AvailableLanguages> {
    if (!this.initialized) {
      this.initialized = true;
      this.init();
    }
    return this.currentCountry$.asObservable();
  }

  /** Each reading ends the one before: some editions go on publishing changes of the file. */
  private init(): void {
    this.isLoggedIn
      .pipe(
        filter(isDefined),
        switchMap(() => this.cms.getAvailableLanguages().pipe(catchError(() => EMPTY))),
      )
      .subscribe((file) => this.currentCountry$.next(file));
  }
}
