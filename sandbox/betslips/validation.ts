import type { SelectionId } from '@modules/betslip/classes/betslip-bet';
import type { ValidationAnswer, ValidationVariant } from '@modules/betslip/models/validation-answer';
import { refuse } from '../http/refusals';
import { World } from '../world';
import type { Generation } from './bet-record';
import { BetslipType, OfferedSelection, boostOf, conflictsIn, highestStakeOn, offeredSelection } from './betslip-rules';
import { combinations } from './ticket';

/** A betslip that its player is still putting together. */
export interface BetslipQuestion {
  readonly type: BetslipType;
  readonly selections: readonly SelectionId[];
  readonly bankers: readonly SelectionId[];
  /** Of a system: how many selections go together. */
  readonly variants: readonly number[];
}

/** What of a betslip can be placed, and how much may be staked on it. */
export function validate(
  { type, selections, bankers, variants }: BetslipQuestion,
  world: World,
  generation: Generation,
  /** Whether the player has already bet on a selection. */
  isPlaced: (selectionId: string) => boolean,
): ValidationAnswer {
  const offered = new Map(selections.map((id) => [id, offeredSelection(world, id, generation)]));
  const known = selections.filter((id) => offered.get(id));
  const found = (ids: readonly SelectionId[]): OfferedSelection[] => ids.flatMap((id) => offered.get(id) ?? []);
  checkFixedStakes(found(known), type, isPlaced);

  const conflictsOf = (ids: readonly SelectionId[]) => {
    const conflicts = conflictsIn(found(ids));
    return ids
      .filter((id) => conflicts.some((conflict) => conflict === offered.get(id)))
      .map((id) => ({ conflictedSelection: id }));
  };
  if (type === 'system') {
    return variants
      .flatMap((size) => combinations(known, size))
      .filter((ids) => bankers.every((banker) => ids.includes(banker)))
      .map((ids): ValidationVariant => ({
        selections: ids,
        conflicts: conflictsOf(ids),
        limit: highestStakeOn(found(ids), type),
      }));
  }
  const missedSelections = selections.filter((id) => !offered.get(id));
  if (type === 'single') {
    return {
      missedSelections,
      // Single bets go beside each other. The app learns that they can't become a combination.
      conflicts: conflictsOf(known),
      availableBonuses: { rateBoost: false, lowerTax: false },
      limits: Object.fromEntries(known.map((id) => [id, highestStakeOn(found([id]), type)])),
    };
  }
  const boost = boostOf(found(known));
  return {
    missedSelections,
    conflicts: conflictsOf(known),
    availableBonuses: { rateBoost: boost > 1, lowerTax: false },
    ...(boost > 1 && { rateBoost: { value: boost } }),
    limit: highestStakeOn(found(known), type),
  };
}

/** A market with a fixed stake is for one bet, once. */
function checkFixedStakes(
  selections: readonly OfferedSelection[],
  type: BetslipType,
  isPlaced: (selectionId: string) => boolean,
): void {
  const fixed = selections.filter(({ market }) => market.fixed_stake);
  const fault =
    fixed.length > 0 &&
    ((fixed.some(({ selection }) => isPlaced(selection.selection_id)) && 'Selections has been already placed') ||
      (type === 'single' && selections.length > 1 && 'Fixed stake is not allowed for multisingle betslips') ||
      (fixed.length > 1 && 'There is too many selections with fixed_stake'));
  if (fault) {
    refuse({ Error: { Details: fault } });
  }
}
