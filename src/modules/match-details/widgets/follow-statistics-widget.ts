import { statscoreErrorEvent, statscoreReadyEvent } from '@modules/shared/widgets/statscore-widgets';
import { distinctUntilChanged, fromEvent, map, merge, Observable, startWith, takeUntil, timer } from 'rxjs';
import { VizuState } from './vizu-state.enum';

/** In milliseconds. A widget that is silent for longer has failed. */
const READY_EVENT_TIMEOUT = 25_000;

/** How the statistics widget with this tracker number does. One that answers late has loaded after all. */
export function followStatisticsWidget(trackerId: number): Observable<VizuState> {
  const ready$ = fromEvent(window, statscoreReadyEvent(trackerId));
  const error$ = fromEvent(window, statscoreErrorEvent(trackerId));
  const silence$ = timer(READY_EVENT_TIMEOUT).pipe(takeUntil(merge(ready$, error$)));
  return merge(
    ready$.pipe(
      takeUntil(error$),
      map(() => VizuState.loadSuccess),
    ),
    merge(error$, silence$).pipe(
      takeUntil(ready$),
      map(() => VizuState.loadFail),
    ),
  ).pipe(startWith(VizuState.loadNotReady), distinctUntilChanged());
}
