import type { RateBoostSettings } from '@modules/betslip/models/rate-boost';
import { World, findSelection, selectionIdOf } from '../world';
import type { Generation } from './bet-record';

/** On a single bet or a combination, and on each combination of a system. */
const highestStakes = { single: 500, combi: 500, system: 100 };

export type BetslipType = keyof typeof highestStakes;

export function isBetslipType(name: string): name is BetslipType {
  return Object.hasOwn(highestStakes, name);
}

/** How the odds of long combinations rise. */
export const rateBoostSettings: RateBoostSettings = {
  boost: { 3: { boostValue: 0.05 }, 4: { boostValue: 0.07 }, 5: { boostValue: 0.1 } },
  sportsGroups: [],
  minSelectionRate: 1.3,
};

/** One selection of a betslip as the offer has it now. */
export type OfferedSelection = NonNullable<ReturnType<typeof findSelection>>;

/** By the id that a betslip of this generation knows; nothing when the offer has it no more. */
export function offeredSelection(world: World, id: unknown, generation: Generation): OfferedSelection | undefined {
  const isUnderstood = typeof id === (generation === 1 ? 'number' : 'string');
  return isUnderstood ? findSelection(world, generation === 1 ? selectionIdOf(Number(id)) : String(id)) : undefined;
}

/** What may be staked on these selections together. */
export function highestStakeOn(selections: readonly OfferedSelection[], type: BetslipType): number {
  return Math.min(highestStakes[type], ...selections.flatMap(({ market }) => market.fixed_stake ?? []));
}

/** What a combination's odds are multiplied by; 1 when it has too few selections that count. */
export function boostOf(selections: readonly OfferedSelection[]): number {
  const { boost = {}, minSelectionRate } = rateBoostSettings;
  const count = selections.filter(({ selection }) => (selection.rate?.decimal ?? 0) >= minSelectionRate).length;
  const reached = Object.keys(boost).findLast((threshold) => Number(threshold) <= count);
  return 1 + (boost[reached ?? '']?.boostValue ?? 0);
}

/** Those selections of one combination that share their match with another one. */
export function conflictsIn(selections: readonly OfferedSelection[]): OfferedSelection[] {
  return selections.filter((one) => selections.some((other) => other !== one && other.match === one.match));
}
