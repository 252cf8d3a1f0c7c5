/** What is ticked in each group. The groups stay in the order of their first tick. */
export type SelectedIds<Id> = Map<number, readonly Id[]>;

export function getAllSelectedIds<Id>(selected: SelectedIds<Id>): Id[] {
  return [...selected.values()].flat();
}

export function getNeedToBeAddedAndRemoved<Id>(
  current: readonly Id[],
  next: readonly Id[],
): { readonly add: readonly Id[]; readonly remove: readonly Id[] } {
  return {
    add: next.filter((id) => !current.includes(id)),
    remove: current.filter((id) => !next.includes(id)),
  };
}

/** The next ids, those that are ticked already in their old order. With `keepAll` nothing is unticked. */
export function mergeIds<Id>(current: readonly Id[], next: readonly Id[], keepAll = false): Id[] {
  const { add, remove } = getNeedToBeAddedAndRemoved(current, next);
  return [...current.filter((id) => keepAll || !remove.includes(id)), ...add];
}

/** Ticks these alone. */
export function replaceIds<Id>(selected: SelectedIds<Id>, ids: readonly (readonly [groupId: number, id: Id])[]): void {
  selected.clear();
  for (const [groupId, id] of ids) {
    selected.set(groupId, [...(selected.get(groupId) ?? []), id]);
  }
}
