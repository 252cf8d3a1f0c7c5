/*
 * Reads one untidy list, four objects and a string, through readLocations, and runs the checks on
 * the four entries that remain. The searches then name the expected entries by their index in that
 * result, so a change in the list or its order moves the numbers below.
 */
import { filterLocations, readLocations } from './shop-location';

describe('the list of shops', () => {
  const locations = readLocations([
    { city: ' Gdańsk ', province: 'outra', lat: '54.3', lng: 18.6, streets: [{ street: 'A', lat: 1, lng: 2 }, null] },
    { city: 'Bydgoszcz' },
    { city: 'Vila (Sul)', province: 'Lubelskie', streets: 'nenhuma' },
    { province: 'opolskie' },
    'nada',
  ]);

  it('takes the provinces from the app where it knows the city, and reads on after a broken entry', () => {
    expect(locations.map(({ province }) => province)).toEqual([
      'pomorskie',
      'kujawsko-pomorskie',
      'Lubelskie',
      'opolskie',
    ]);
    expect(locations.map(({ streets }) => streets.length)).toEqual([1, 0, 0, 0]);
    expect(locations[0]).toMatchObject({ lat: 54.3, lng: 18.6 });
    expect(readLocations('')).toEqual([]);
  });

  // 'pomorskie' also finds 'kujawsko-pomorskie', since a part of the name is enough. '(' and '.'
  // count as plain characters, not as a pattern.
  it.each([
    ['', '', [0, 1, 2, 3]],
    ['GDAŃ', '', [0]],
    ['(', '', [2]],
    ['.', '', []],
    ['', 'pomorskie', [0, 1]],
    ['', 'lubelskie', [2]],
  ])('finds for the city "%s" and the province "%s" the entries %j', (city, province, found) => {
    expect(filterLocations(locations, city, province)).toEqual(found.map((index) => locations[index]));
  });
});
