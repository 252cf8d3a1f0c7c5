/*
 * Keeps the conflicts of one validation and answers by id whether a pick is among them; each new
 * set replaces the former as a whole.
 */
import { Injectable } from '@angular/core';
import { SelectionId } from '../../classes/betslip-bet';
import { ValidationConflict } from '../../models/validation-answer';

/** The selections that can't be placed together, by the last validation. */
@Injectable({ providedIn: 'root' })
export class ConflictService {
  private conflicts: readonly ValidationConflict[] = [];

  setConflicts(conflicts: readonly ValidationConflict[]): void {
    this.conflicts = conflicts;
  }

  clearConflicts(): void {
    this.conflicts = [];
  }

  checkForConflict(selectionId: SelectionId): boolean {
    return this.conflicts.some(({ conflictedSelection }) => conflictedSelection === selectionId);
  }

  /**
   * One pick in conflict is enough; an empty list gives false.
   */
  isConflict(selectionsIds: readonly SelectionId[]): boolean {
    return selectionsIds.some((id) => this.checkForConflict(id));
  }
}
