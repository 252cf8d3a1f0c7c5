import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatchPeriodTypeComponent } from './match-period-type.component';
import { MatchClock } from './match-time.component';

interface Labelled {
  readonly label: string;
}

/** The clock and the period of a live match, of either generation: "67` / 2 tempo". */
@Component({
  selector: 'match-clock',
  imports: [MatchPeriodTypeComponent],
  template: `
    {{ time() }}
    @if (period(); as period) {
      {{ time() ? '/ ' : '' }}{{ period }}
      @let groups = sportsGroups();
      <match-period-type [sportType]="groups[0]?.label" [region]="groups[1]?.label" [league]="groups[2]?.label" />
    }
    {{ remark() }}
  `,
  host: { class: 'scorebox__clock' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchClockComponent {
  readonly stats = input<MatchClock>();
  /** Its number; none during a break. */
  readonly period = input<number | string | null>();
  readonly remark = input('');
  /** Discipline, region and league. */
  readonly sportsGroups = input.required<readonly Labelled[]>();

  /** The minute, or what is left of the period as "12:34". */
  protected readonly time = computed(() => {
    const { currentMinute, remainingTime } = this.stats() ?? {};
    return [currentMinute && `${currentMinute}\``, remainingTime?.slice(3, 8)].filter((part) => !!part).join(' ');
  });
}
