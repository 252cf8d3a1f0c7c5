/*
 * Checks how the country and the remote list together switch registration off. The start helper
 * puts subjects in place of the country lookup and the config's fetch signal and then creates the
 * service, so that a test can push either side in the order it needs.
 */
import { TestBed } from '@angular/core/testing';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { BehaviorSubject, Subject } from 'rxjs';
import { AuthorizationService } from './authorization.service';
import { RegistrationBlockageService } from './registration-blockage.service';

describe('registration', () => {
  const start = (getValue: () => string | undefined) => {
    const country = new Subject<string>();
    const fetchedAndActivated$ = new BehaviorSubject(false);
    TestBed.configureTestingModule({
      providers: [
        { provide: AuthorizationService, useValue: { getUserCountryIP: () => country } },
        { provide: RemoteConfigService, useValue: { fetchedAndActivated$, getValue } },
      ],
    });
    // The spread keeps the instance's own fields, such as registrationEnabled$, but no methods of
    // its prototype.
    return { country, fetchedAndActivated$, ...TestBed.inject(RegistrationBlockageService) };
  };

  it('is off from the moment that a listed country is known, until the next start', () => {
    let countries = ['GB'];
    const { country, fetchedAndActivated$, registrationEnabled$ } = start(() => JSON.stringify({ countries }));
    country.next('BR');
    expect(registrationEnabled$.value).toBe(true);
    countries = ['PT', 'BR'];
    // Makes the service read the list again and compare it with the country it already has, BR.
    fetchedAndActivated$.next(true);
    expect(registrationEnabled$.value).toBe(false);
    country.next('US');
    expect(registrationEnabled$.value).toBe(false);
  });

  // The text null parses but can't be destructured, and the string "BR" would pass includes('BR')
  // without the array check.
  it.each([undefined, '{', 'null', '{}', '{"countries":"BR"}'])('stays on with the value %s', (value) => {
    const { country, registrationEnabled$ } = start(() => value);
    country.next('BR');
    expect(registrationEnabled$.value).toBe(true);
  });
});
