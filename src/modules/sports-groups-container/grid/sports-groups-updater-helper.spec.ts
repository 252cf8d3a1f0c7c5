import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { from, lastValueFrom, map, toArray } from 'rxjs';
import { SportsGroupsUpdaterHelper } from './sports-groups-updater-helper';

const group = (id: number, name: string, parentId = 1) => new SportsGroupWithCountApi2(id, name, null, parentId, 1, '');
const [a, b, c, b2, d] = [group(1, 'A'), group(2, 'B'), group(3, 'C'), group(2, 'B2'), group(4, 'D', 7)];
const names = (groups: readonly SportsGroupWithCountApi2[] = []) => groups.map(({ name }) => name).join(' ');

describe('Groups that come one by one', () => {
  it('replace the known ones where they stand', async () => {
    const groups$ = from([a, b, c, b2, d]);
    const list = await lastValueFrom(groups$.pipe(SportsGroupsUpdaterHelper.addOrReplaceSportsGroups()));
    const keeper = await lastValueFrom(groups$.pipe(SportsGroupsUpdaterHelper.addOrReplaceSportsGroupKeeper()));
    expect([names(list), names(keeper.get(1)), names(keeper.get(7))]).toEqual(['A B2 C D', 'A B2 C', 'D']);
  });

  it('change a loaded list once it has groups', async () => {
    const loaded = [a, b, c];
    const lists = from([
      [[], b2] as const,
      [loaded, b2] as const,
      [loaded] as const,
      [loaded, b2] as const,
      [loaded, d] as const,
    ]).pipe(SportsGroupsUpdaterHelper.addOrUpdateSportsGroupsSimple(), map(names), toArray());
    expect(await lastValueFrom(lists)).toEqual(['', 'A B C', 'A B C', 'A B2 C', 'A B2 C D']);
  });
});
