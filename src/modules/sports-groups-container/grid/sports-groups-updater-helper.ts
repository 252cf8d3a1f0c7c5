import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { defer, map, Observable, OperatorFunction, scan } from 'rxjs';

type Group = SportsGroupWithCountApi2;
type Groups = readonly Group[];

/**
 * Folds groups that come one by one into a list: a known group is replaced where it stands, a new one comes last.
 * None ever leaves.
 */
export class SportsGroupsUpdaterHelper {
  /** Emits the same list at each change, so that many single records cost no copies. */
  static addOrReplaceSportsGroups(): OperatorFunction<Group, Group[]> {
    return (groups$) => defer(() => groups$.pipe(scan(putInPlace, new Array<Group>())));
  }

  /** The same with a list for each parent. */
  static addOrReplaceSportsGroupKeeper(): OperatorFunction<Group, Map<number | null, Group[]>> {
    return (groups$) =>
      defer(() => {
        const keeper = new Map<number | null, Group[]>();
        return groups$.pipe(
          map((group) => keeper.set(group.parentId, putInPlace(keeper.get(group.parentId) ?? [], group))),
        );
      });
  }

  /**
   * The loaded list first, then a new list for each record of the socket. As long as the loaded list is empty,
   * records add nothing to it.
   */
  static addOrUpdateSportsGroupsSimple(): OperatorFunction<readonly [loaded: Groups, record?: Group], Groups> {
    return (pairs$: Observable<readonly [Groups, Group?]>) =>
      pairs$.pipe(
        scan((kept: Groups, [loaded, record]) => {
          if (kept.length === 0) {
            return loaded;
          }
          return record ? putInPlace([...kept], record) : kept;
        }, []),
      );
  }
}

/** Changes the given list. */
function putInPlace(groups: Group[], group: Group): Group[] {
  const index = groups.findIndex(({ id }) => id === group.id);
  groups.splice(index === -1 ? groups.length : index, 1, group);
  return groups;
}
