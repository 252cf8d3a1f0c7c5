import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject } from 'rxjs';
import { HelperService } from './helper.service';

describe('HelperService', () => {
  const isLoggedIn = new BehaviorSubject(false);
  let helper: HelperService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: AuthorizationService, useValue: { isLoggedIn } }] });
    helper = TestBed.inject(HelperService);
  });

  it('leaves a colon before hyphens in a slug', () => {
    expect(helper.stringToUrl('Copa:--América (RS)')).toBe('copa:-america rs');
  });

  it('writes a date for the first-generation offer', () => {
    expect([helper.getFormattedDate(5, 3, 2024), helper.getFormattedDate(15, 12, 2024)]).toEqual([
      '2024-03-05',
      '2024-12-15',
    ]);
  });

  it('keeps only the ids of an offer address', () => {
    const parts = ['futebol', '12', 'brasil', '345'];
    expect(helper.removeNamesFromUrlParts(parts, 'pre-matches')).toEqual(['12', '345']);
    expect(helper.removeNamesFromUrlParts(parts, 'esport')).toEqual(parts);
    expect(helper.removeNamesFromUrlParts(['futebol'], 'live')).toEqual(['futebol']);
  });

  it('reads a query as it stands', () => {
    expect(helper.getQueryParamsFromString('a=1&b&a=2&c=%20=x')).toEqual({ a: '2', b: undefined, c: '%20' });
  });

  it.each([12, '-1.5', '.5', '1e3', '0x1A', ' 7 '])('takes %j for a number', (value) => {
    expect(helper.isNumeric(value)).toBe(true);
  });

  it.each(['', '12a', 'abc', Infinity, null, undefined, true])('does not take %j for a number', (value) => {
    expect(helper.isNumeric(value)).toBe(false);
  });

  it.each([
    [1.005, 2, '1.01'],
    [-2.5, 0, '-3'],
    [1234.5, 2, '1234.50'],
    [-0.001, 2, '0.00'],
    [1e-7, 2, '0.00'],
  ])('writes %d with %i decimal places as %s', (value, places, text) => {
    expect(helper.addDecimalPlaces(value, places)).toBe(text);
  });

  it('shows content only to those whom both its restrictions admit', () => {
    const items = [
      { id: 1 },
      { id: 2, countryRestrictionType: 'Allowance mode', countryRestrictionConfig: ['GB'] },
      { id: 3, userRestrictionType: 'User allowance mode', userRestrictionConfig: { sessionActive: ['s-active'] } },
    ];
    const seen = () =>
      helper.filterCmsItemsByCountryAndUserRestrictions(items, { country_ip: 'BR' }).map(({ id }) => id);
    expect(seen()).toEqual([1]);
    isLoggedIn.next(true);
    expect(seen()).toEqual([1, 3]);
  });
});
