import { computed, effect, inject, linkedSignal, PendingTasks, Signal, signal } from '@angular/core';
import { nextTask } from '@modules/shared/helpers/next-task';
import { MatchesGroups2 } from '../selectors/match-groups';
import { createDisciplineBlock } from './discipline-block';

type DisciplineBlock = ReturnType<typeof createDisciplineBlock>;
type LeagueBlock = DisciplineBlock['leagues'][number];

/** A phone shows some eight at once. */
const ROWS_IN_A_STEP = 3;
/** What the user has unfolded fills his screen at once, so that nothing moves there while the rest follows. */
const ROWS_OF_A_SCREEN = 10;

interface FoldedIds {
  has(id: number): boolean;
}

/**
 * For a field of a list: its sports with those leagues and rows that may be drawn by now. New rows come a few in each
 * task, from the top, so that a slow phone can draw and answer the user in between. Rows that stand already stay.
 */
export function drawRowsInSteps(
  disciplines: () => MatchesGroups2,
  foldedDisciplines: FoldedIds,
  foldedLeagues: FoldedIds,
): Signal<readonly DisciplineBlock[]> {
  const pendingTasks = inject(PendingTasks);
  const blocks = computed(() => disciplines().map(createDisciplineBlock));
  const isFolded = (block: DisciplineBlock, { league }: LeagueBlock) =>
    foldedDisciplines.has(block.discipline.id) || foldedLeagues.has(league.id);
  const rows = computed(() =>
    blocks().flatMap((block) =>
      block.leagues.filter((league) => !isFolded(block, league)).flatMap(({ matches }) => matches.map(({ id }) => id)),
    ),
  );
  const steps = signal(0);
  const drawn = linkedSignal<readonly [unknown, unknown, readonly string[]], ReadonlySet<string>>({
    source: () => [blocks(), steps(), rows()],
    computation: ([list, step, ids], previous) => {
      const isUnfolding = !!previous && previous.source[0] === list && previous.source[1] === step;
      const limit = isUnfolding ? ROWS_OF_A_SCREEN : ROWS_IN_A_STEP;
      let newRows = 0;
      return new Set(ids.filter((id) => previous?.value.has(id) || newRows++ < limit));
    },
  });
  const isComplete = computed(() => {
    // Read also when all is folded: what is folded is no longer drawn.
    const ids = drawn();
    return rows().every((id) => ids.has(id));
  });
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
  return computed(() => (isComplete() ? blocks() : cutBlocks(blocks(), drawn(), isFolded)));
}

/** The market of each sport is still chosen among all of its matches. */
function cutBlocks(
  blocks: readonly DisciplineBlock[],
  drawn: ReadonlySet<string>,
  isFolded: (block: DisciplineBlock, league: LeagueBlock) => boolean,
): readonly DisciplineBlock[] {
  return blocks
    .map((block) => ({
      ...block,
      leagues: block.leagues
        .map((league) =>
          isFolded(block, league) ? league : { ...league, matches: league.matches.filter(({ id }) => drawn.has(id)) },
        )
        .filter(({ matches }) => matches.length > 0),
    }))
    .filter(({ leagues }) => leagues.length > 0);
}
