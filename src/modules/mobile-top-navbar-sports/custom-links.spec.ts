/*
 * Checks that readCustomLinks keeps just the entries with a non-empty text as url, and gives none
 * for files that aren't lists.
 */
import { readCustomLinks } from './custom-links';

it.each([
  ['a blank one', '', []],
  ['a record', { url: '/br/vip' }, []],
  ['one with entries that lead nowhere', [null, 'x', {}, { url: '' }, { url: 5 }, { url: '/br/vip' }], ['/br/vip']],
])('the links of a file: %s', (_, file, addresses) => {
  expect(readCustomLinks(file).map(({ url }) => url)).toEqual(addresses);
});
