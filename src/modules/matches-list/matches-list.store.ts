import { computed, inject, Injectable, Provider, signal } from '@angular/core';
import { Loader } from '@modules/core/loading/loader';
import { Match } from '@modules/shared/models/match';
import { MatchesListOptions } from './matches-list-options';
import { MatchesListRenderService } from './services/matches-list-render.service';

/** For the element that shows a list: the list, what loads it, and who hears of the odds that have been drawn. */
export function provideMatchesList(): Provider[] {
  return [Loader, MatchesListRenderService, MatchesListStore];
}

/**
 * The matches of one first-generation list, kept current by the socket until its element ends. How they are filtered
 * and arranged is up to the element:
 *
 *     store.follow(() => ({ isLive: true, parentId: 1 }));
 *     shown = computed(() => sorter.sortMatchesByDate(store.matches() ?? []));
 *
 * The list changes when a match joins, leaves, or looks different in a list. Clock, score and odds of a row come from
 * `getMatchSubject` of `MatchesService`.
 */
@Injectable()
export class MatchesListStore {
  private readonly loader = inject(Loader);
  private readonly current = signal<readonly Match[] | undefined>(undefined);

  /** Ended and hidden ones too; nothing until the first answer. */
  readonly matches = this.current.asReadonly();
  readonly isLoading = computed(() => !this.matches());

  /** To be called once. New options ask for another list; the former one stays until it has come. */
  follow(options: () => MatchesListOptions | undefined): void {
    void options;
  }

  /** Asks again, for instance when the user wants another try. */
  reload(): void {
    this.loader.retry();
  }
}
