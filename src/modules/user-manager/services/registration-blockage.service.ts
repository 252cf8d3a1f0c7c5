/*
 * Pairs the user's country with a list of blocked countries from the remote config, which is read
 * anew whenever the config's fetch state emits, so either side may arrive last. A match pushes
 * false into a public subject, and a later country or list without a match pushes nothing.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { BehaviorSubject, combineLatest, map } from 'rxjs';
import { UserQueries } from '@modules/shared/user/user-queries';

/** Switches registration off where the operator may not take new users, judged by the connection's country. */
@Injectable({ providedIn: 'root' })
export class RegistrationBlockageService {
  private readonly remoteConfig = inject(RemoteConfigService);

  /** Once false, it stays so until the next start. */
  readonly registrationEnabled$ = new BehaviorSubject(true);

  constructor() {
    const blockedCountries$ = this.remoteConfig.fetchedAndActivated$.pipe(map(() => this.readBlockedCountries()));
    // Both inject and takeUntilDestroyed without an argument need an injection context, so this
    // has to run in the constructor.
    combineLatest([inject(UserQueries).getUserCountryIP(), blockedCountries$])
      .pipe(takeUntilDestroyed())
      .subscribe(([country, blockedCountries]) => {
        if (blockedCountries.includes(country)) {
          this.registrationEnabled$.next(false);
        }
      });
  }

  /**
   * A missing, broken or wrongly shaped value gives an empty list, which blocks nobody.
   */
  private readBlockedCountries(): readonly unknown[] {
    try {
      const { countries } = JSON.parse(this.remoteConfig.getValue(RemoteConfigKey.registrationBlockage) ?? '{}');
      return Array.isArray(countries) ? countries : [];
    } catch {
      return [];
    }
  }
}
