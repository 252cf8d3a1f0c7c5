/*
 * Tests the favourites service against the real localStorage of the test environment, reading
 * results from both the service and the stored text. A page is imitated by a fresh injector, so
 * that services share the storage but not their memory. The cases cover order, forced marking,
 * pages that take turns, broken records and a device that refuses to write.
 */
import { TestBed } from '@angular/core/testing';
import { provideMockStore } from '@ngrx/store/testing';
import { match } from '@testing/offer-records';
import { FavouritesData } from './favourites-data';
import { FavouritesV2Service } from './favourites-v2.service';

/**
 * From sport to league: the third entry, 300, is the leagueId expected in the records below.
 */
const groups = [
  { sports_group_id: 1, parent_id: null, name: 'Futebol' },
  { sports_group_id: 20, parent_id: 1, name: 'Brasil' },
  { sports_group_id: 300, parent_id: 20, name: 'Liga' },
];
const derby = match('m:7', { sports_groups: groups });
const final = match('m:8', { sports_groups: groups });

describe('FavouritesV2Service', () => {
  /** Each call is another page of the same browser. */
  function openPage(): FavouritesV2Service {
    // The reset makes the root service anew; an instance handed out earlier keeps working with its
    // own state.
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: [provideMockStore()] });
    return TestBed.inject(FavouritesV2Service);
  }
  const store = (favourites: unknown) => localStorage.setItem('favourites', JSON.stringify({ favourites }));

  beforeEach(() => localStorage.clear());

  it('keeps what is marked on the device, in its order', () => {
    const favourites = openPage();
    const given: FavouritesData[] = [];
    favourites.favoritesData$.subscribe((data) => given.push(data));
    favourites.toggleMatch(derby);
    favourites.toggleMatch(final);
    favourites.toggleLeague(300);
    // Unmarking and marking again moves the derby to the end: m:7, m:8 becomes m:8, then m:8, m:7.
    favourites.toggleMatch(derby);
    favourites.toggleMatch(derby);
    expect(localStorage.getItem('favourites')).toBe(
      '{"favourites":{"leagues":[300],"matches":[{"id":"m:8","leagueId":300},{"id":"m:7","leagueId":300}]}}',
    );
    // No object is given twice, so consumers that compare by reference notice each change.
    expect(new Set(given).size).toBe(given.length);
    expect(openPage().favoritesData).toEqual(favourites.favoritesData);
  });

  it('does as it is told when it is forced', () => {
    const favourites = openPage();
    const ids = () => favourites.favoritesData.matches.map(({ id }) => id);
    favourites.toggleMatch(derby, true, true);
    // A plain toggle would take the mark away here; the forced one leaves it and adds no
    // duplicate.
    favourites.toggleMatch(derby, true, true);
    expect(ids()).toEqual(['m:7']);
    favourites.toggleMatch(derby, true, false);
    favourites.toggleMatch(derby, true, false);
    expect(ids()).toEqual([]);
  });

  it('loses nothing when two pages of a browser mark in turn', () => {
    const first = openPage();
    const second = openPage();
    first.toggleMatch(derby);
    second.toggleLeague(300);
    // The first page has to read league 300 from the storage before it writes, or its own older
    // state would erase it.
    first.toggleMatch(final);
    expect(openPage().favoritesData).toEqual({
      leagues: [300],
      matches: [
        { id: 'm:7', leagueId: 300 },
        { id: 'm:8', leagueId: 300 },
      ],
    });
  });

  it('takes the sound entries of a broken record', () => {
    store({ leagues: [300, null, 'x'], matches: [{ id: 99, leagueId: 4 }, { leagueId: 5 }, 7] });
    expect(openPage().favoritesData).toEqual({ leagues: [300], matches: [{ id: 99, leagueId: 4 }] });
    store('nothing');
    expect(openPage().favoritesData).toEqual({ leagues: [], matches: [] });
  });

  it.each([
    ['an empty', []],
    ['a full', [4]],
  ])('still marks and unmarks where %s device refuses to keep anything', (_, kept) => {
    // Stored before setItem is replaced, since afterwards this write would throw as well.
    if (kept.length > 0) {
      store({ leagues: kept, matches: [] });
    }
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new Error('refused');
    });
    const favourites = openPage();
    favourites.toggleLeague(300);
    favourites.toggleLeague(20);
    // The device still holds what it held before, [4] or nothing. As that equals what the service
    // last read, the next toggle doesn't reload it, and 300 survives in memory when 20 is added.
    expect(favourites.favoritesData.leagues).toEqual([...kept, 300, 20]);
    favourites.toggleLeague(300);
    expect(favourites.favoritesData.leagues).toEqual([...kept, 20]);
    vi.restoreAllMocks();
  });
});
