/*
 * Heads a group of equally sized combinations with a title and a range of odds. The component only
 * supplies the input and the locale; the wording and the formatting are in two exported functions
 * that need no injection and can be called from elsewhere.
 */
import { formatNumber } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import type { CombinationItem } from '@modules/shared/models/combination-item';

/** Of a system bet: how many combinations of one size there are, and between which odds. */
@Component({
  selector: 'combinations-head',
  template: `
    <div class="betslip-bet">
      <p>{{ name() }}</p>
      <b class="betslip-bet__odds">{{ odds() }}</b>
    </div>
  `,
  styleUrls: ['./placed-bet.scss'],
  styles: `
    p {
      flex: 1;
      font: var(--kv-type-label);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CombinationsHeadComponent {
  readonly combinations = input.required<CombinationItem>();

  private readonly locale = inject(LOCALE_ID);
  protected readonly name = computed(() => nameOfSize(this.combinations()));
  protected readonly odds = computed(() => oddsOfSize(this.combinations(), this.locale));
}

/** "Sistema 2/3, 3 Combinações". */
export function nameOfSize({
  description,
  numberOfCombinations: count,
  numberOfWinSelections: size,
}: CombinationItem): string {
  // Picks singular or plural: size 1 with a count of 1 gives "1 Single", a count of 4 gives "4
  // Singles". The description is used only for larger sizes.
  const isOne = count === 1;
  return size === 1
    ? `${count} ${isOne ? 'Single' : 'Singles'}`
    : `Sistema ${description}, ${count} ${isOne ? 'Combinação' : 'Combinações'}`;
}

/** Fractional and american odds are texts, and stand as they come. */
export function oddsOfSize({ maxRate, minRate }: CombinationItem, locale: string): string {
  // Numbers get exactly two decimals in the given locale, so 1.5 and 12 read "1.50 - 12.00" in
  // English. Equal limits are still both printed.
  return [minRate, maxRate]
    .map((rate) => (typeof rate === 'number' ? formatNumber(rate, locale, '1.2-2') : rate))
    .join(' - ');
}
