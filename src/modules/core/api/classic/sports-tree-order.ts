import { SportsGroup } from '@modules/shared/models/sports-group';

/** Each group before those below it, which it only counts from then on. */
export function convertToFlattenedArray(tree: readonly SportsGroup[]): SportsGroup[] {
  return tree.flatMap((group) => {
    const { children, ...flat } = group;
    return children?.length
      ? [{ ...flat, childrenCount: children.length }, ...convertToFlattenedArray(children)]
      : [group];
  });
}

/** The group with all that it belongs to, the sport first; nothing for a group that isn't in the tree. */
export function buildTreeFromChildToParent(groups: readonly SportsGroup[], id: number | null): SportsGroup[] {
  const group = groups.find((other) => other.id === id);
  return group ? [...buildTreeFromChildToParent(groups, group.parentId), group] : [];
}
