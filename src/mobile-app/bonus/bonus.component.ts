/*
 * Shows the bonus and counts down its time. A timer looks at the current bonus every second and
 * turns the time left into text. When the time is used up, the timer stops and the service is
 * told.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BonusService } from '@modules/bonus/bonus.service';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filter, interval, map, merge, Subscription } from 'rxjs';
import { describeTimeLeft } from './time-left';

const TICK = 1000;

/** The user's betting bonus and the time that it has left. It ends when there is none. */
@Component({
  selector: 'bonus',
  imports: [DateFormatPipe],
  templateUrl: './bonus.component.html',
  styleUrl: './bonus.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.is-first]': 'index() === 0' },
})
export class BonusComponent {
  readonly index = input(0);

  private readonly bonus = inject(BonusService);

  /** Stays when the bonus has ended, but goes with its user. */
  protected readonly availableBonus = toSignal(
    merge(
      this.bonus.availableBonus$.pipe(filter((bonus) => bonus !== null)),
      inject(UserQueries).userGone$.pipe(map(() => undefined)),
    ),
  );
  /** Empty until the first tick. */
  protected readonly timeLeft = signal({ days: '', hours: '', minutes: '', seconds: '' });
  private readonly countdown: Subscription;

  constructor() {
    // Not awaited: the view gets its bonus from the stream above.
    void this.bonus.forceSetupBonus();
    this.countdown = interval(TICK)
      .pipe(takeUntilDestroyed(inject(DestroyRef)))
      .subscribe(() => this.updateTimeLeft());
  }

  private updateTimeLeft(): void {
    const left = this.availableBonus()?.timeLeft;
    // There is no bonus yet, or its user has gone. The timer runs on.
    if (left === undefined) {
      return;
    }
    if (left > 0) {
      this.timeLeft.set(describeTimeLeft(left));
    } else {
      // Stopped before the service is told, so the end is reported once. The last text stays, and
      // this instance doesn't start counting again.
      this.countdown.unsubscribe();
      this.bonus.bonusExpired();
    }
  }
}
