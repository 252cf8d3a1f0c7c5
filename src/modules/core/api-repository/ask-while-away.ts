import { Helper } from '@modules/shared/helpers/helper';
import {
  defer,
  distinctUntilChanged,
  EMPTY,
  expand,
  filter,
  map,
  merge,
  Observable,
  of,
  switchMap,
  timer,
  withLatestFrom,
} from 'rxjs';
import { pauseAfter } from './keep-trying';

/** In milliseconds: within this time the apps that have lost their server together ask one after the other. */
const SPREAD = 1000;
/** A connection that has lasted so long is back. One that ends sooner belongs to the same trouble. */
const LASTING_CONNECTION = 16_000;

interface Connection {
  /** Each end, and each attempt that failed. */
  readonly closed$: Observable<unknown>;
  /** When changes are told again. */
  readonly reopened$: Observable<unknown>;
}

/**
 * When to ask for what a connection would keep current, while it is away: soon after the loss, then more and more
 * seldom. Where connections open for moments only, the pauses go on.
 */
export function askWhileAway({ closed$, reopened$ }: Connection): Observable<void> {
  const isAway$ = merge(closed$.pipe(map(() => true)), reopened$.pipe(map(() => false))).pipe(distinctUntilChanged());
  const isInTrouble$ = isAway$.pipe(
    switchMap((isAway) => (isAway ? of(true) : timer(LASTING_CONNECTION).pipe(map(() => false)))),
    distinctUntilChanged(),
  );
  const pauses$ = defer(() => timer(pauseAfter(1) + Helper.generateRandomInteger(0, SPREAD))).pipe(
    expand((_, index) => timer(pauseAfter(index + 2))),
  );
  return isInTrouble$.pipe(
    switchMap((isInTrouble) => (isInTrouble ? pauses$ : EMPTY)),
    withLatestFrom(isAway$),
    filter(([, isAway]) => isAway),
    map(() => undefined),
  );
}
