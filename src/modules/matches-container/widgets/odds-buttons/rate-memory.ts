import { RateApi2 } from '@modules/shared/models/rate-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';

/** The odds on a button now, and those to which they are compared. */
export interface RateChange {
  readonly previous: RateApi2;
  readonly current: RateApi2;
}

/** By the selection's id. */
export type RateMemory = ReadonlyMap<string, RateChange>;

/** A change of one selection ends the marks of the others. Without a change the memory stays the same object. */
export function rememberRates(memory: RateMemory, selections: readonly SelectionApi2[]): RateMemory {
  if (selections.every(({ id, rate }) => memory.get(id)?.current.decimal === rate.decimal)) {
    return memory;
  }
  const changed = new Map(memory);
  for (const { id, rate } of selections) {
    changed.set(id, { previous: memory.get(id)?.current ?? rate, current: rate });
  }
  return changed;
}

export function endRateChange(memory: RateMemory, selectionId: string): RateMemory {
  const change = memory.get(selectionId);
  return change ? new Map(memory).set(selectionId, { previous: change.current, current: change.current }) : memory;
}
