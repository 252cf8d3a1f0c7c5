import { signal } from '@angular/core';

/** The sports or leagues of a list whose matches the user has folded away, by id. */
export class FoldedGroups<Id = number> {
  private readonly ids = signal<ReadonlySet<Id>>(new Set());

  has(id: Id): boolean {
    return this.ids().has(id);
  }

  toggle(id: Id): void {
    this.ids.update((ids) => (ids.has(id) ? new Set([...ids].filter((other) => other !== id)) : new Set([...ids, id])));
  }
}
