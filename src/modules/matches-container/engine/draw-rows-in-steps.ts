import { computed, effect, inject, linkedSignal, PendingTasks, Signal, signal } from '@angular/core';
import { nextTask } from '@modules/shared/helpers/next-task';
import { MatchesGroups2 } from '../selectors/match-groups';
import { createDisciplineBlock } from './discipline-block';

type DisciplineBlock = ReturnType<typeof createDisciplineBlock>;

/** A phone shows some eight at once. */
const ROWS_IN_A_STEP = 3;

/**
 * For a field of a list: its sports with those leagues and rows that may be drawn by now. New rows come a few in each
 * task, from the top, so that a slow phone can draw and answer the user in between. Rows that stand already stay.
 */
export function drawRowsInSteps(disciplines: () => MatchesGroups2): Signal<readonly DisciplineBlock[]> {
  const pendingTasks = inject(PendingTasks);
  const blocks = computed(() => disciplines().map(createDisciplineBlock));
  const steps = signal(0);
  const drawn = linkedSignal<unknown, ReadonlySet<string>>({
    source: () => [blocks(), steps()],
    computation: (_, previous) => {
      let newRows = 0;
      const ids = blocks().flatMap(({ matches }) => matches.map(({ id }) => id));
      return new Set(ids.filter((id) => previous?.value.has(id) || newRows++ < ROWS_IN_A_STEP));
    },
  });
  const isComplete = computed(() => blocks().every(({ matches }) => matches.every(({ id }) => drawn().has(id))));
  effect((onCleanup) => {
    steps();
    if (!isComplete()) {
      let isOutdated = false;
      onCleanup(() => (isOutdated = true));
      pendingTasks.run(async () => {
        await nextTask();
        if (!isOutdated) {
          steps.update((count) => count + 1);
        }
      });
    }
  });
  return computed(() => (isComplete() ? blocks() : cutBlocks(blocks(), drawn())));
}

/** The market of each sport is still chosen among all of its matches. */
function cutBlocks(blocks: readonly DisciplineBlock[], drawn: ReadonlySet<string>): readonly DisciplineBlock[] {
  return blocks
    .map((block) => ({
      ...block,
      leagues: block.leagues
        .map((league) => ({ ...league, matches: league.matches.filter(({ id }) => drawn.has(id)) }))
        .filter(({ matches }) => matches.length > 0),
    }))
    .filter(({ leagues }) => leagues.length > 0);
}
