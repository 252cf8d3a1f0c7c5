/*
 * Checks whether an entry is drawn with an icon or a flag. A row holds the expected drawing, the
 * group, the parent class and the discipline.
 */
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { createSportsGroupEntry } from './create-sports-group-entry';

const group = (parentId: number | null, label: string) => new SportsGroupWithCountApi2(1, '', null, parentId, 1, label);
const football = group(null, 'football');

it.each<[string, SportsGroupWithCountApi2, string | null | undefined, SportsGroupWithCountApi2?]>([
  ['icon football', football, null],
  ['flag brazil', group(1, 'brazil'), null],
  ['flag brazil', group(2, 'liga'), 'brazil', football],
  ['flag ', group(2, 'liga'), undefined, football],
  ['icon football', group(2, 'liga'), null, football],
])('draws the %s', (drawing, entry, parentClass, discipline) => {
  const { icon, iconClass } = createSportsGroupEntry(entry, { countKey: 'prematch', parentClass, discipline });
  // A missing icon means a flag; an unknown parent class leaves its class empty, hence the row
  // 'flag ' with a space at the end.
  expect(icon === undefined ? `flag ${iconClass}` : `icon ${icon}`).toBe(drawing);
});
