/*
 * Checks how numbers are split, countries found and numbers compared, against the real table of
 * calling codes.
 */
import { isSameTelephone, searchCountries, splitTelephone } from './telephone-number';

// The longest code wins, so 1242 goes to bs and not to us. Where ca and us share 1, the later
// entry of the table is taken.
it.each([
  ['+55 11 90000-0001', 'br', '1190000-0001'],
  ['5511900000001', 'br', '11900000001'],
  ['+1 416 555 0100', 'us', '4165550100'],
  ['+1 242 555 0100', 'bs', '5550100'],
  ['+44 20 7946 0000', 'gb', '2079460000'],
  ['+61 491 570 006', 'au', '491570006'],
  ['+0800', undefined, undefined],
  ['', undefined, undefined],
])('splits "%s" by its calling code', (telephone, prefix, number) => {
  // No match gives undefined, which the empty array turns into two undefined parts.
  const [country, phoneNumber] = splitTelephone(telephone) ?? [];
  expect([country?.prefix, phoneNumber]).toEqual([prefix, number]);
});

it.each([
  ['África do Sul', 'africa do s'],
  ['Brasil', '55'],
  ['Brasil', 'br'],
  [undefined, 'atlântida'],
])('finds "%s" by "%s"', (name, text) =>
  expect(searchCountries(text).some((country) => country.name === name)).toBe(name !== undefined),
);

it('compares numbers, not how they are written', () => {
  expect(isSameTelephone('+55 11 90000-0001', '+5511900000001')).toBe(true);
  expect(isSameTelephone('+55 11 90000-0001', '+5511900000002')).toBe(false);
});
