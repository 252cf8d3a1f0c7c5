import { DestroyRef, inject, Injectable, signal } from '@angular/core';

type IsDrawn = () => boolean;

/** Has the lists of one screen drawn from the top: each waits for those above it. */
@Injectable()
export class ListsInTurn {
  private readonly lists = signal<readonly IsDrawn[]>([]);

  /** For a field of a list. Tells whether it is its turn; the list tells when it is drawn. */
  join(isDrawn: IsDrawn): IsDrawn {
    this.lists.update((lists) => [...lists, isDrawn]);
    inject(DestroyRef).onDestroy(() => this.lists.update((lists) => lists.filter((other) => other !== isDrawn)));
    return () => {
      const lists = this.lists();
      return lists.slice(0, lists.indexOf(isDrawn)).every((isOtherDrawn) => isOtherDrawn());
    };
  }
}
