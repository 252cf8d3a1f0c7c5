import { ApplicationRef, PendingTasks, Signal, effect, inject, signal } from '@angular/core';
import { nextTask } from './next-task';

/**
 * For a view that takes long to draw: how many of its pieces the template may draw by now, at first none and then one
 * more in each task, so that a slow phone can answer the user in between.
 */
export function drawInSteps(pieces: () => number): Signal<number> {
  const pendingTasks = inject(PendingTasks);
  const app = inject(ApplicationRef);
  const drawn = signal(0);
  effect((onCleanup) => {
    if (drawn() < pieces()) {
      let isOutdated = false;
      onCleanup(() => (isOutdated = true));
      pendingTasks.run(async () => {
        await nextTask();
        if (!isOutdated) {
          drawn.update((count) => count + 1);
          // Otherwise this may come in the same task as the layout and painting of the piece before.
          app.tick();
        }
      });
    }
  });
  return drawn.asReadonly();
}
