/*
 * Checks both operators of the helper against a small stubbed tree of groups: the climb from
 * leagues by way of their parents to the disciplines, and the exchange of labels. The operators
 * are run on finite streams, so their last value or their full list of values can be awaited.
 */
import { TestBed } from '@angular/core/testing';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { lastValueFrom, of, toArray } from 'rxjs';
import { SportsGroupsRepository } from '../api-repository/sports-groups-repository.service';
import { SportsGroupsHelper } from './sports-groups-helper.service';

const group = (id: number, parentId: number | null, label = '') =>
  new SportsGroupWithCountApi2(id, `Grupo ${id}`, null, parentId, 1, label);

describe('SportsGroupsHelper', () => {
  // Group 20 leads to the known discipline 1, group 30 to an unknown group 2. League 300 thus
  // finds its discipline, 301 fails at the second step, and 302 already at the first, as there is
  // no group 40.
  const known = [group(1, null), group(20, 1), group(30, 2)];
  const getSportsGroupsByIds = (ids: readonly number[]) => of(known.filter(({ id }) => ids.includes(id)));
  let helper: SportsGroupsHelper;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: SportsGroupsRepository, useValue: { getSportsGroupsByIds } }],
    });
    helper = TestBed.inject(SportsGroupsHelper);
  });

  it('finds the disciplines of leagues, and leaves those open whose groups are unknown', async () => {
    const leagues = [group(300, 20), group(301, 30), group(302, 40), group(303, 20)];
    const maps = await lastValueFrom(of(leagues).pipe(helper.getDisciplinesForPromotedLeagues(), toArray()));
    expect(maps).toEqual([{}, { 300: known[0], 301: undefined, 302: undefined, 303: known[0] }]);
  });

  it('gives groups the labels whose icons they show', async () => {
    const labels = ['australian-rules', 'esl-pro-league', 'prime-league', 'football', 'counter-strike-go'];
    const groups = labels.map((label, id) => group(id, null, label));
    // The null is filtered out and must not end the stream.
    const renamed = await lastValueFrom(of(null, groups).pipe(helper.updateAlternativeSportsGroupsLabels()));
    expect(renamed.map(({ id, label }) => `${id} ${label}`)).toEqual([
      '0 aussie-rules',
      '1 counter-strike-go',
      '2 league-of-legends',
      '3 football',
      '4 counter-strike-go',
    ]);
    // A group whose label stays is passed on as the same object, not as a copy.
    expect(renamed[3]).toBe(groups[3]);
  });
});
