import { ChangeDetectionStrategy, Component, effect, input, OnDestroy, signal } from '@angular/core';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';

const MINUTE = 60_000;

/** The time to the start of a match, when it is near; else the day and time of the start. */
@Component({
  selector: 'countdown-timer',
  imports: [DateFormatPipe],
  template: `
    @if (time(); as time) {
      Início em: {{ time }}
    } @else {
      <b>{{ startDate() | dateFormat: 'HH:mm' }}</b> {{ startDate() | dateFormat: 'dd.MM' }}
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountdownTimerComponent implements OnDestroy {
  readonly startDate = input.required<string>();

  /** In milliseconds: so near is near. */
  readonly limitInMiliseconds = 12 * 60 * MINUTE;
  /** Hours and minutes. */
  protected readonly time = signal('');
  private timeout?: ReturnType<typeof setTimeout>;

  constructor() {
    effect(() => this.setUpDisplayValue(Date.parse(this.startDate())));
  }

  ngOnDestroy(): void {
    clearTimeout(this.timeout);
  }

  /** A minute that has begun counts as a whole one. */
  private setUpDisplayValue(start: number): void {
    clearTimeout(this.timeout);
    const duration = start - operatorNow();
    if (!(duration > 0 && duration < this.limitInMiliseconds)) {
      this.time.set('');
      return;
    }
    const minutes = Math.ceil(duration / MINUTE);
    this.time.set([Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':'));
    this.timeout = setTimeout(() => this.setUpDisplayValue(start), duration % MINUTE || MINUTE);
  }
}
