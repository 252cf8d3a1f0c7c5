import { combineLatest, map, Observable, scan } from 'rxjs';

interface Expanded {
  readonly toggle?: { readonly index: number | null };
  readonly flags: readonly boolean[];
}

/**
 * Which of the groups are open: all of them, until one is pressed. Each press turns over the group with its index. A
 * group that joins later is closed.
 */
export function followExpanded(
  toggled$: Observable<number | null>,
  groups$: Observable<readonly unknown[]>,
): Observable<readonly boolean[]> {
  const start: Expanded = { flags: [] };
  return combineLatest([toggled$.pipe(map((index) => ({ index }))), groups$]).pipe(
    scan((last, [toggle, groups]) => {
      const isPressed = (index: number) => toggle !== last.toggle && index === toggle.index;
      const flags = groups.map((_, index) => toggle.index === null || isPressed(index) !== !!last.flags[index]);
      return { toggle, flags };
    }, start),
    map(({ flags }) => flags),
  );
}
