import { distinctUntilChanged, filter, MonoTypeOperatorFunction, skip } from 'rxjs';

/** Of the app's activity only the moments when it comes back from the background. */
export function returnToForeground(): MonoTypeOperatorFunction<boolean> {
  return (activity) => activity.pipe(distinctUntilChanged(), skip(1), filter(Boolean));
}
