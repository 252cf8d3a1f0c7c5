import { DestroyRef, ElementRef, inject, Injector } from '@angular/core';

/** In milliseconds: so long after the first row, the first page has its odds, which nothing may delay. */
const AFTER_START = 2000;

let code: Promise<typeof import('./standing-rows') | undefined> | undefined;
let shown: import('./standing-rows').StandingRows | undefined;

/** For whatever bears odds: see `StandingRows`, whose code comes after the first page. */
export function standStill(): void {
  const row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  const destroyRef = inject(DestroyRef);
  code ??= new Promise((resolve) => setTimeout(resolve, AFTER_START))
    .then(() => import('./standing-rows'))
    .catch(() => (code = undefined));
  void code.then((rows) => {
    if (rows && !destroyRef.destroyed) {
      shown = injector.get(rows.StandingRows);
      destroyRef.onDestroy(shown.add(row));
    }
  });
}

/** Gives what brings the rows on the screen back to where they stand now, and tells whether it has found them. */
export function rememberRows(): (() => boolean) | undefined {
  return shown?.remember();
}
