/*
 * Keeps a one-second clock that publishes the time of day and the length of the session. The
 * server's two times give the length at the start, and each tick adds to it locally until the
 * server tells new ones. The service is a singleton that outlives its users, so whoever shows the
 * session calls onInit first and onDestroy at the end, with start and stop in between as the user
 * comes and goes.
 */
import { inject, Injectable } from '@angular/core';
import { SessionTime } from '@modules/shared/models/user-info';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { UserQueries } from '@modules/shared/user/user-queries';
import { addSeconds, differenceInSeconds, isValid, parseISO } from 'date-fns';
import { BehaviorSubject, filter, interval, Subscription } from 'rxjs';

const SECOND = 1000;
const SECONDS_IN_MINUTE = 60;

/** What is shown of the session now. */
export interface SessionActivity {
  /** The length of the session, counted from the beginning of 1970. */
  readonly sessionTime?: Date;
  readonly currentDate?: Date;
  readonly currentTime?: Date;
}

/** Counts on from what the server has told of the session's length. */
@Injectable({ providedIn: 'root' })
export class SessionTimerService {
  private readonly user = inject(UserQueries);

  /**
   * Null means there is nothing to show, as before the first tick or after the user has gone.
   */
  readonly userSessionActivityControl$ = new BehaviorSubject<SessionActivity | null>(null);

  private currentDateTime?: Date;
  private sessionTime?: Date;
  /** Seconds, begun anew each minute. */
  private counter?: number;
  private clock?: Subscription;
  private serverTimes?: Subscription;

  constructor() {
    // A clock still running would replace this null at its next tick, so it has to be stopped as
    // well, which is left to the caller of stop.
    whenUserGoes(() => {
      this.sessionTime = undefined;
      this.userSessionActivityControl$.next(null);
    });
  }

  onInit(): void {
    // Ends an earlier run first, so that a second onInit leaves neither two clocks nor two
    // subscriptions.
    this.onDestroy();
    this.currentDateTime = undefined;
    this.sessionTime = undefined;
    // The length becomes a date counted from 1970: 3725 seconds give 01:02:05 UTC on the first
    // day.
    this.serverTimes = this.user.sessionTime$
      .pipe(filter((time) => time !== null))
      .subscribe((time) => (this.sessionTime = addSeconds(0, this.calculateSessionTimeInSeconds(time))));
    this.start();
  }

  onDestroy(): void {
    this.stop();
    this.serverTimes?.unsubscribe();
  }

  start(): void {
    this.refreshDateTimeAndCounter();
    // A repeated start keeps the running clock; a second one would count each second twice.
    this.clock ??= interval(SECOND).subscribe(() => this.tick());
  }

  stop(): void {
    this.clock?.unsubscribe();
    this.clock = undefined;
    // Cleared so that the next start takes the seconds from the clock again.
    this.counter = undefined;
  }

  /** 0 when the server hasn't told both times. */
  calculateSessionTimeInSeconds({ lastLoginAt, currentServerTime }: SessionTime): number {
    const [from, to] = [parseISO(lastLoginAt), parseISO(currentServerTime)];
    return isValid(from) && isValid(to) ? differenceInSeconds(to, from) : 0;
  }

  private tick(): void {
    this.counter = ((this.counter ?? 0) + 1) % SECONDS_IN_MINUTE;
    // The tick that brings the counter from 59 to 0 adds nothing to the session. Without the
    // server's times there is no length to advance, yet the current time is still published.
    if (this.counter !== 0 && this.sessionTime) {
      this.sessionTime = addSeconds(this.sessionTime, 1);
    }
    this.refreshDateTimeAndCounter();
    this.userSessionActivityControl$.next({
      sessionTime: this.sessionTime,
      currentDate: this.currentDateTime,
      currentTime: this.currentDateTime,
    });
  }

  private refreshDateTimeAndCounter(): void {
    this.currentDateTime = new Date();
    // Only an empty counter is filled, so at 10:00:30 it begins with 30 and then follows the
    // ticks.
    this.counter ??= this.currentDateTime.getSeconds();
  }
}
