/*
 * Shows the time and the date, both derived from one signal that reads the system clock each
 * second.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { formatDate } from '@modules/shared/helpers/date';
import { interval, map } from 'rxjs';

/** Time, date and brand in the head of a shop's screen. */
@Component({
  selector: 'div[tv-clock]',
  template: `
    <div class="header-datetime">
      <p>{{ time() }}</p>
      <p>{{ day() }}</p>
    </div>
    <span class="sb-icon-logo" role="img" aria-label="Logo"></span>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvClockComponent {
  /**
   * Each tick reads the clock anew instead of adding a second, so late ticks add up to no error.
   * The initial value fills the first second, before the interval has told anything.
   */
  private readonly date = toSignal(interval(1000).pipe(map(() => Date.now())), { initialValue: Date.now() });
  protected readonly time = computed(() => formatDate(this.date(), 'HH:mm:ss'));
  protected readonly day = computed(() => formatDate(this.date(), 'dd/MM/yyyy'));
}
