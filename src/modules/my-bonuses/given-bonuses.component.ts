import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { UserBonus } from '@modules/user-manager/models/wallet-records';

/** Bonuses that were given, and how much of each has been staked. */
@Component({
  selector: 'given-bonuses',
  imports: [DateFormatPipe, DecimalPipe],
  templateUrl: './given-bonuses.component.html',
  styleUrl: './bonus-tables.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GivenBonusesComponent {
  readonly bonuses = input.required<readonly UserBonus[]>();

  protected readonly rows = computed(() => this.bonuses().map((bonus) => ({ ...bonus, progress: progressOf(bonus) })));
}

/** In percent; unset when nothing has to be staked. */
function progressOf({ turnoverSum, redemptionAmount }: UserBonus): number | undefined {
  const progress = (Number(turnoverSum) / Number(redemptionAmount)) * 100;
  return Number.isFinite(progress) ? Math.min(progress, 100) : undefined;
}
