import { filter, MonoTypeOperatorFunction } from 'rxjs';

/** Milliseconds. */
const ABSENCE_TIME = 2000;

/** A code that stays before the camera counts once; it counts anew when it has been away for a while. */
export function withoutRepeats(): MonoTypeOperatorFunction<string> {
  const lastSeen = new Map<string, number>();
  return filter((code) => {
    const absence = Date.now() - (lastSeen.get(code) ?? -Infinity);
    lastSeen.set(code, Date.now());
    return absence > ABSENCE_TIME;
  });
}
