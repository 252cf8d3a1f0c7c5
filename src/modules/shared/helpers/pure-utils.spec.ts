/*
 * Pins down the edge cases of the list and record helpers: missing entries, falsy fields,
 * duplicates, and keys that plain objects inherit.
 */
import { hashString } from './hash-string';
import {
  chunk,
  deepEqual,
  groupBy,
  hasTruthyProperty,
  keyByFirst,
  pluck,
  pluckTruthy,
  symmetricDifference,
  toggleInArray,
  uniqueByProperty,
} from './pure-utils';

describe('pure utilities', () => {
  // A field that holds undefined still counts as a field. Maps and dates have no fields of their
  // own to compare, so two different ones must not pass as equal.
  it.each([
    [{ a: [1, { b: 2 }] }, { a: [1, { b: 2 }] }, true],
    [{ a: 1 }, { a: 1, b: undefined }, false],
    [{ a: undefined }, { b: undefined }, false],
    [[], {}, false],
    [null, null, true],
    [null, {}, false],
    [new Map([[1, 1]]), new Map([[2, 2]]), false],
    [new Date(1), new Date(2), false],
  ])('compare %j and %j: %s', (a, b, equal) => {
    expect(deepEqual(a, b)).toBe(equal);
  });

  it('split a list into pieces', () => {
    expect(chunk([1, 2, 3, 4, 5], 2)).toEqual([[1, 2], [3, 4], [5]]);
    // The piece is the index divided by 1.5, rounded down: 0, 0, 1, 2, 2.
    expect(chunk([1, 2, 3, 4, 5], 1.5)).toEqual([[1, 2], [3], [4, 5]]);
  });

  it('switch a value in the list itself', () => {
    const list = [1, 2, 3];
    expect(toggleInArray(list, 2)).toBe(list);
    expect(list).toEqual([1, 3]);
    expect(toggleInArray(list, 4)).toEqual([1, 3, 4]);
  });

  it('find what two lists do not share', () => {
    // Duplicates stay, as the lists themselves are filtered, not their sets.
    expect(symmetricDifference([1, 1, 2, 3], [2, 3, 4])).toEqual([1, 1, 4]);
  });

  it('read one field of entries that may be missing', () => {
    const list = [{ id: 1 }, null, { id: 0 }, { id: 1 }];
    expect(pluck(list, 'id')).toEqual([1, undefined, 0, 1]);
    // The 0 goes as well as the missing entry.
    expect(pluckTruthy(list, 'id')).toEqual([1, 1]);
    expect(pluck(null, 'id')).toEqual([]);
    expect(pluck(null, 'id', false)).toBeUndefined();
    expect(list.filter(uniqueByProperty('id'))).toEqual([{ id: 1 }, { id: 0 }]);
    expect(list.filter(hasTruthyProperty('id'))).toHaveLength(2);
  });

  it('take any text as a key', () => {
    const list = ['constructor', 'a', '__proto__', 'a'];
    // With an ordinary object, "constructor" would find an inherited function in place of a list.
    expect(Object.entries(groupBy(list, (key) => key))).toEqual([
      ['constructor', ['constructor']],
      ['a', ['a', 'a']],
      ['__proto__', ['__proto__']],
    ]);
    expect(keyByFirst(['b1', 'b2'], (key) => key.charAt(0))).toEqual({ b: 'b1' });
  });

  it('hash a login as the widget expects it', () => {
    expect(hashString('revenue')).toBe('8309097637345594');
    expect(hashString('revenue', 1)).toBe('8697026808958300');
  });
});
