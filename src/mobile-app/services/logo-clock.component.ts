/*
 * Renders the local time as hours and minutes and refreshes it every 15 seconds, or renders
 * nothing for a visitor who is signed out.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { UserQueries } from '@modules/shared/user/user-queries';
import { format } from 'date-fns';
import { filter, map, of, switchMap, timer } from 'rxjs';

const REFRESH_CLOCK_INTERVAL = 15_000;

/** The time of day for a signed-in user. */
@Component({
  selector: 'logo-clock',
  template: '{{ currentTime() }}',
  // It stands in a page that may be translated.
  host: { translate: 'no' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LogoClockComponent {
  /**
   * Nothing is shown while the sign-in state is still undefined. The timer fires at once and then
   * repeats, so the display lags the real minute by up to 15 seconds. Signing out switches to the
   * empty text, which also stops the timer.
   */
  protected readonly currentTime = toSignal(
    inject(UserQueries).isLoggedIn.pipe(
      filter(isDefined),
      switchMap((isLoggedIn) =>
        isLoggedIn ? timer(0, REFRESH_CLOCK_INTERVAL).pipe(map(() => format(new Date(), 'HH:mm'))) : of(''),
      ),
    ),
  );
}
