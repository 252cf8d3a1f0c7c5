import { from, Observable, of, timeout } from 'rxjs';
import { SelectionId } from '../../classes/betslip-bet';

/** In milliseconds: by then every page of this browser can read what another one has stored of the picks that it sends. */
const STORAGE_TIME = 1000;
/** In milliseconds: a browser that needs longer to answer doesn't hold the bet up. */
const LONGEST_DELAY = 1000;

/** Those that this page has asked for, until they are free again: it knows of its own bets. */
const ownLocks = new Set<string>();

/** Whether no other page of this browser has sent the same picks a moment ago, when their mark can't be read here yet. */
export function isFirstSender(selectionsIds: readonly SelectionId[]): Observable<boolean> {
  const name = `bet ${selectionsIds.map(String).sort().join()}`;
  // Only secure pages have locks.
  if (!('locks' in navigator) || ownLocks.has(name)) {
    return of(true);
  }
  ownLocks.add(name);
  const isFirst = new Promise<boolean>((resolve) => {
    const hold = async (lock: Lock | null): Promise<void> => {
      resolve(!!lock);
      if (lock) {
        await new Promise((release) => setTimeout(release, STORAGE_TIME));
      }
    };
    navigator.locks
      .request(name, { ifAvailable: true }, hold)
      .catch(() => resolve(true))
      .finally(() => ownLocks.delete(name));
  });
  return from(isFirst).pipe(timeout({ first: LONGEST_DELAY, with: () => of(true) }));
}
