import { filter, MonoTypeOperatorFunction } from 'rxjs';

/** Milliseconds. */
const ABSENCE_TIME = 2000;

/** A code that stays before the camera counts once; it counts anew when it has been away for a while. */
export function withoutRepeats(): MonoTypeOperatorFunction<string> {
  let last = '';
  let lastSeen = 0;
  return filter((code) => {
    const isNew = code !== last || Date.now() - lastSeen > ABSENCE_TIME;
    last = code;
    lastSeen = Date.now();
    return isNew;
  });
}
