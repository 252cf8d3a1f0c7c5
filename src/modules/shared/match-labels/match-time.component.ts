import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** What is read of a match's statistics, of either generation. */
export interface MatchClock {
  readonly currentMinute?: number | null;
  /** Hours, minutes and seconds: "00:12:34". */
  readonly remainingTime?: string | null;
}

/** The minute of a live match, or what is left of its period. Follows a new record, not changes inside one. */
@Component({
  selector: 'match-time',
  template: '{{ time() }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchTimeComponent {
  readonly stats = input<MatchClock | null>();
  readonly show = input<'currentMinute' | 'remainingTime'>('currentMinute');

  protected readonly time = computed(() => {
    const { currentMinute, remainingTime } = this.stats() ?? {};
    if (currentMinute) {
      return `${currentMinute}\``;
    }
    return this.show() === 'remainingTime' ? (remainingTime ?? '').slice(3, 8) : '';
  });
}
