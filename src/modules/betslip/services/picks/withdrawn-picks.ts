import { inject, Injectable } from '@angular/core';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { Subject } from 'rxjs';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { BetType } from '../../enums/bet-type.enum';
import { BetslipStorageData } from '../../models/betslip-storage-data';

const { BETSLIP } = LocalStorageNamespace;
const KEY = 'withdrawn' satisfies keyof BetslipStorageData;

/** What the user hasn't heard of yet. */
type Withdrawal = NonNullable<BetslipStorageData[typeof KEY]>;

/**
 * The picks that the operator has taken out of the betslip, until their user was told: what is left is another bet. The
 * device keeps them, for a new start and for other pages.
 */
@Injectable({ providedIn: 'root' })
export class WithdrawnPicks {
  private readonly storage = inject(LocalStorageService);

  /** Emits when the user wants to place what is left, and has to be told first. */
  readonly asked$ = new Subject<void>();

  /** Those that their user had sent without hearing what became of them: they may have been placed. */
  inDoubt: readonly BetslipBet[] = [];

  get untold(): Withdrawal | undefined {
    const stored: unknown = this.storage.getValue(BETSLIP, KEY);
    return isObject(stored) && Array.isArray(stored['selections']) ? (stored as unknown as Withdrawal) : undefined;
  }

  /** To be called before the bets leave the betslip: the type may change when they do. */
  add(bets: readonly BetslipBet[]): void {
    const open = bets.filter(({ isPlaced }) => !isPlaced);
    this.inDoubt = [...this.inDoubt, ...open.filter(({ sentAt }) => sentAt !== undefined)];
    const selections = open.map(({ selection }) => String(selection.id));
    if (selections.length > 0) {
      const former = this.untold;
      // Single may be what the last withdrawal has left.
      const type = this.storage.getValue<BetType>(BETSLIP, 'activeType') || former?.type || BetType.Single;
      this.keep({ selections: [...(former?.selections ?? []), ...selections], type, at: Date.now() });
    }
  }

  /** To be called when the user was told of these selections, has placed them, or has chosen them anew. */
  forget(selectionsIds: readonly SelectionId[] = this.untold?.selections ?? []): void {
    const { untold } = this;
    const ids = new Set(selectionsIds.map(String));
    if (untold?.selections.some((id) => ids.has(id))) {
      this.keep({ ...untold, selections: untold.selections.filter((id) => !ids.has(id)) });
    }
  }

  /** Whether any of the bets was there when others went: whoever has chosen all of them since knows what they place. */
  haveLeft(bets: readonly BetslipBet[]): boolean {
    const { untold } = this;
    return !!untold && bets.some(({ pickedAt = 0 }) => pickedAt <= untold.at);
  }

  private keep(untold: Withdrawal): void {
    if (untold.selections.length > 0) {
      this.storage.setValue(BETSLIP, KEY, untold);
    } else {
      this.storage.deleteValue(BETSLIP, KEY);
    }
  }
}
