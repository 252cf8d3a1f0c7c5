import { UnderscoreToCamelCaseService } from './underscore-to-camel-case.service';

describe('names in camel case', () => {
  const converter = new UnderscoreToCamelCaseService();

  it.each([
    ['is_full_data', 'isFullData'],
    ['a__b', 'aB'],
    ['a_', 'a'],
    ['_id', '_id'],
    ['__old_id', '__oldId'],
    ['page_2', 'page2'],
    ['', '_'],
  ])('key "%s" becomes "%s"', (key, expected) => {
    expect(converter.removeUnderscoresFromKey(key)).toBe(expected);
  });

  it.each([
    ['top-navbar-custom-links', 'topNavbarCustomLinks'],
    ['e-sports-data', 'eSportsData'],
    ['help-v2', 'helpV2'],
    ['-draft', '-Draft'],
  ])('file "%s" becomes "%s"', (name, expected) => {
    expect(converter.dashCaseToCamelCase(name)).toBe(expected);
  });

  it('reach into lists and records, and leave dates alone', () => {
    const start_date = new Date();
    const answer = { paginate_by: 10, results: [{ start_date, bonus_type: { raw_status: 'A' } }, null, 'a_b'] };
    converter.toCamelCase(answer);
    expect(answer).toEqual({
      paginateBy: 10,
      results: [{ startDate: start_date, bonusType: { rawStatus: 'A' } }, null, 'a_b'],
    });
  });
});
