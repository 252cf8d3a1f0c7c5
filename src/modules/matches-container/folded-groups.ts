import { signal } from '@angular/core';

/** The sports or leagues of a list whose matches the user has folded away, by id. */
export class FoldedGroups {
  private readonly ids = signal<ReadonlySet<number>>(new Set());

  has(id: number): boolean {
    return this.ids().has(id);
  }

  toggle(id: number): void {
    this.ids.update((ids) => (ids.has(id) ? new Set([...ids].filter((other) => other !== id)) : new Set([...ids, id])));
  }
}
