import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { UserQueries } from '@modules/shared/user/user-queries';
import { take } from 'rxjs';

/** In some countries only verified users may watch the streams. */
@Injectable({ providedIn: 'root' })
export class LimitedAccessToStreamsService {
  private readonly user = inject(UserQueries);
  private isCountryLimited = false;

  constructor() {
    const countries = inject(EnvironmentHelper).environment.countriesWithLimitedAccessToStreams;
    if (countries) {
      this.user
        .getUserCountryIP()
        .pipe(take(1))
        .subscribe((country) => (this.isCountryLimited = countries.includes(country)));
    }
  }

  /** Whether the user's connection comes from such a country. It's decided once: a later move changes nothing. */
  get userHasLimitation(): boolean {
    return this.isCountryLimited;
  }

  get isLoggedIn(): boolean {
    return this.user.isLoggedIn.value === true;
  }

  get userVerified(): boolean {
    return this.user.userVerified;
  }
}
