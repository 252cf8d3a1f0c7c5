/*
 * Drives UserCountryService with a fake file source and a hand-fed sign-in state, and collects the
 * language codes that each published file yields.
 */
import { TestBed } from '@angular/core/testing';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject, of, throwError } from 'rxjs';
import { getLanguageCodes } from './available-languages';
import { UserCountryService } from './user-country.service';

it('reads the languages again at each sign-in and sign-out, once somebody asks; a failed reading changes nothing', () => {
  const isLoggedIn = new BehaviorSubject<boolean | undefined>(false);
  const getAvailableLanguages = vi.fn(() => of([{ languages: ['br'] }]));
  TestBed.configureTestingModule({
    providers: [
      { provide: CmsService, useValue: { getAvailableLanguages } },
      { provide: AuthorizationService, useValue: { isLoggedIn } },
    ],
  });
  const service = TestBed.inject(UserCountryService);
  const codes: unknown[] = [];
  service.currentCountry$.subscribe((file) => codes.push(getLanguageCodes(file)));
  // Subscribing to currentCountry$ alone reads nothing; it only gives the starting record, which
  // is no array and so yields undefined.
  expect(getAvailableLanguages).not.toHaveBeenCalled();

  service.userCountry();
  // A second call must not start a second reading, or "br" would be collected twice.
  service.userCountry();
  // This failure belongs to the sign-in below. It adds no entry, and the sign-out after it still
  // gets "en".
  getAvailableLanguages.mockReturnValueOnce(throwError(Error));
  isLoggedIn.next(true);
  getAvailableLanguages.mockReturnValueOnce(of([{ languages: ['en'] }]));
  isLoggedIn.next(false);
  expect(codes).toEqual([undefined, ['br'], ['en']]);
});
