/*
 * Keeps the states of selections over successive records of a market, replacing the map only for a
 * visible difference.
 */
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { SelectionStateApi2 } from '@modules/shared/models/selection-state-api2';

/** By the selection's id. */
export type SelectionsStates = ReadonlyMap<string, SelectionStateApi2>;

/** The same object while no button looks different. */
export function updateSelectionsStates(
  states: SelectionsStates,
  selections: readonly SelectionApi2[],
): SelectionsStates {
  const changed = selections.filter(({ id, state }) => {
    const known = states.get(id);
    return !known || known.isVisible !== state.isVisible || known.isSuspended !== state.isSuspended;
  });
  // Later entries win, so new states replace known ones. Selections missing from the latest record
  // keep theirs.
  return changed.length > 0 ? new Map([...states, ...changed.map(({ id, state }) => [id, state] as const)]) : states;
}
