import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { interval } from 'rxjs';

const MINUTE = 60_000;

/** For the constructor of what stands for weeks, with nobody to load it anew. */
export function everyMinute(act: () => void): void {
  interval(MINUTE).pipe(takeUntilDestroyed()).subscribe(act);
}
