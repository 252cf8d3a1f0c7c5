import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { periodWord } from './period-word';

/** The word for the kind of period that a match is played in; the period's number stands before it. */
@Component({
  selector: 'match-period-type',
  template: '{{ word() }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchPeriodTypeComponent {
  /** The labels of the match's sport, region and league. */
  readonly sportType = input<string>();
  readonly region = input<string>();
  readonly league = input<string>();

  protected readonly word = computed(() => periodWord(this.sportType(), this.region(), this.league()));
}
