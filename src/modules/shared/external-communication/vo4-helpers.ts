import { Observable, defer, fromEvent, map, of, take } from 'rxjs';
import { Vo4Host } from './vo4-host.model';

declare global {
  interface Window {
    vo4?: Vo4Host;
  }
}

/** Emits once, as soon as the application that embeds this one has published its streams on the window. */
export function vo4Helpers(): Observable<void> {
  return defer(() =>
    window.vo4?.navigateTo$$
      ? of(undefined)
      : fromEvent(window, 'vo4IsReady').pipe(
          take(1),
          map(() => undefined),
        ),
  );
}
