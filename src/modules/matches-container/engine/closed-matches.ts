import { MatchApi2 } from '@modules/shared/models/match-api2';
import { filter, map, mergeMap, OperatorFunction, takeUntil, timer } from 'rxjs';
import { RecordStreams } from './record-streams';

/** How long a closed match may open again. */
const CLOSED_MATCH_STAY = 5 * 60_000;

/** From the ids of matches that have closed to the ids of those that stayed closed, when they are to leave. */
export function waitWhileClosed(matches: RecordStreams<MatchApi2>): OperatorFunction<string, string> {
  return mergeMap((id) => {
    const reopened$ = matches.watch(id).pipe(filter(({ state }) => !state.isClosed));
    return timer(CLOSED_MATCH_STAY).pipe(
      takeUntil(reopened$),
      map(() => id),
    );
  });
}
