import { admitsCountry, admitsUser, CmsItemReader, RestrictedCmsItem } from './cms-item-restrictions';

describe('the restriction of content by country', () => {
  const item = (countryRestrictionType: string, ...countryRestrictionConfig: string[]) => ({
    countryRestrictionType,
    countryRestrictionConfig,
  });

  it.each<[RestrictedCmsItem, CmsItemReader | null, boolean]>([
    [{}, null, true],
    [{ countryRestrictionType: 'Allowance mode' }, null, true],
    [item('Global', 'GB'), { country_ip: 'BR' }, true],
    [item('Allowance mode', 'BR'), { country_ip: 'br' }, true],
    [item('Allowance mode', 'BR'), { country_ip: 'br', country: 'GB', country_over_country_ip: true }, false],
    [item('Allowance mode', 'BR'), null, false],
    [item('Restriction mode', 'br'), { country_ip: 'BR' }, false],
    [item('Restriction mode', 'br'), null, true],
  ])('%j for %j: %s', (restricted, reader, admitted) => {
    expect(admitsCountry(restricted, reader)).toBe(admitted);
  });
});

describe('the restriction of content by user', () => {
  const visitor = null;
  const vip = { roles: ['vip'], used_bonuses: ['START'], total_deposit_number: '3' };

  it.each<[RestrictedCmsItem['userRestrictionConfig'], boolean, boolean]>([
    // config, admits a visitor, admits the signed-in "vip"
    [{}, true, true],
    [{ sessionActive: ['s-inactive'] }, true, false],
    [{ sessionActive: ['s-active'] }, false, true],
    [{ sessionActive: ['s-inactive'], roles: ['vip'] }, true, true],
    [{ sessionActive: ['s-inactive'], roles: ['staff'] }, true, false],
    [{ roles: ['vip'], bonuses: ['START'], deposit: ['d-3'] }, false, true],
    [{ roles: ['vip'], bonuses: ['OTHER'] }, false, false],
    [{ deposit: ['d-0'] }, false, false],
  ])('%j: visitor %s, signed in %s', (userRestrictionConfig, admitsVisitor, admitsVip) => {
    const answers = (userRestrictionType: string) => [
      admitsUser({ userRestrictionType, userRestrictionConfig }, visitor, false),
      admitsUser({ userRestrictionType, userRestrictionConfig }, vip, true),
    ];
    expect(answers('User allowance mode')).toEqual([admitsVisitor, admitsVip]);
    expect(answers('User restriction mode')).toEqual([!admitsVisitor, !admitsVip]);
    expect(answers('Unrestricted')).toEqual([true, true]);
  });

  it('counts a missing number of deposits as none', () => {
    const item = { userRestrictionType: 'User allowance mode', userRestrictionConfig: { deposit: ['d-0'] } };
    expect(admitsUser(item, {}, true)).toBe(true);
  });
});
