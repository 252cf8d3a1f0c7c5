import { inject, Injectable } from '@angular/core';
import { entriesOf } from '@modules/shared/helpers/pure-utils';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { filter, fromEvent, map, merge } from 'rxjs';
import { BetslipBet, findBet, SelectionId } from '../../classes/betslip-bet';
import { isStoredBet, restoreBet, storeBet } from '../../classes/stored-bets';
import { BetType } from '../../enums/bet-type.enum';

const { BETSLIP } = LocalStorageNamespace;

/** What another page of this browser has made of the stored bets. */
export interface OtherPageChange {
  /** The selections that it has taken out or placed. */
  readonly gone: readonly SelectionId[];
  /** Bets of its own are awaited here now. */
  readonly hasAdded: boolean;
  /** It has written without knowing what this page has to say: which answers it awaits, and what it has placed. */
  readonly isOutdated: boolean;
}

/** The betslip's bets as the device keeps them, for all pages of this browser together. */
@Injectable({ providedIn: 'root' })
export class BetsOnDevice {
  private readonly storage = inject(LocalStorageService);

  /** Emits whenever this page or another one writes the stored bets. */
  readonly written$ = merge(
    fromEvent<StorageEvent>(window, 'storage').pipe(map(({ key }) => key)),
    // Whatever is stored of the betslip, its bets are written with it.
    this.storage.localStorageChanged,
  ).pipe(filter((key) => key === BETSLIP));

  private waiting = this.read();
  /** The picks that were placed here: when each was chosen, by its selection. Another page may still write them. */
  private readonly placed = new Map<string, number | undefined>();

  /**
   * Stored bets that aren't back yet, because the offer hasn't answered. They stay stored, before all others. Of one
   * selection only the newer bet stays.
   */
  get awaited(): readonly BetslipBet[] {
    return this.waiting;
  }

  /** Awaits all that is stored, but for the bets that are there. */
  awaitStored(bets: readonly BetslipBet[]): void {
    this.waiting = this.read().filter(({ selection }) => !findBet(bets, selection.id));
  }

  stopAwaiting(isMeant = (_: BetslipBet) => true): void {
    this.waiting = this.waiting.filter((bet) => !isMeant(bet));
  }

  /** Stores the bets, but for those that were placed: they don't come back. */
  save(bets: readonly BetslipBet[]): void {
    const kept = [...this.waiting, ...bets].filter(({ isPlaced }) => !isPlaced);
    kept.forEach(({ selection }) => this.placed.delete(String(selection.id)));
    this.rememberPlaced(bets);
    this.storage.setValue(BETSLIP, 'bets', kept.map(storeBet));
  }

  /** Removes the stored bets and their stakes, but not what the user has still to hear of withdrawn picks. */
  reset(): void {
    const [created, withdrawn] = ['created', 'withdrawn'].map((key) => this.storage.getValue(BETSLIP, key));
    this.storage.updateLocalStorage(BETSLIP, { bets: [], activeType: BetType.Single, created, withdrawn });
  }

  /**
   * Takes over what another page has written since, and the marks of the picks that it has sent. `sent` are the selections
   * for whose answer this page waits. Nothing when no other page has written.
   */
  takeOver(bets: readonly BetslipBet[], sent: ReadonlySet<string>): OtherPageChange | undefined {
    const change = this.storage.takeOver(BETSLIP, 'bets', 'withdrawn');
    if (!change) {
      return undefined;
    }
    const former = toIds(readBets(change.former));
    const stored = this.read();
    const now = stored.filter((bet) => !this.wasPlaced(bet));
    const isGone = ({ selection: { id } }: BetslipBet): boolean => former.has(String(id)) && !findBet(now, id);
    const hasLostMark = takeMarks(now, bets, sent);
    const added = now.filter((bet) => !former.has(String(bet.selection.id)) && !this.keepBet(bets, bet));
    const gone = [...this.waiting, ...bets].filter(isGone);
    this.waiting = [...this.waiting.filter((bet) => !isGone(bet)), ...added];
    // What this page has sent stays until it can tell what became of it.
    gone.filter(({ selection }) => sent.has(String(selection.id))).forEach((bet) => (bet.isPlaced = true));
    this.rememberPlaced(gone);
    return {
      gone: gone.filter(({ isPlaced }) => !isPlaced).map(({ selection }) => selection.id),
      hasAdded: added.length > 0,
      isOutdated: hasLostMark || now.length < stored.length,
    };
  }

  /** Whether the pick is here already. One that was placed here, and that another page has chosen anew, stays. */
  private keepBet(bets: readonly BetslipBet[], { selection, pickedAt }: BetslipBet): boolean {
    const bet = findBet(bets, selection.id) ?? findBet(this.waiting, selection.id);
    if (bet) {
      Object.assign(bet, { isPlaced: false, pickedAt });
    }
    return !!bet;
  }

  private rememberPlaced(bets: readonly BetslipBet[]): void {
    bets
      .filter(({ isPlaced }) => isPlaced)
      .forEach(({ selection, pickedAt }) => this.placed.set(String(selection.id), pickedAt));
  }

  /** Whether it is the very pick that was placed, and not the same selection chosen anew. */
  private wasPlaced({ selection, pickedAt }: BetslipBet): boolean {
    const id = String(selection.id);
    return this.placed.has(id) && this.placed.get(id) === pickedAt;
  }

  private read(): readonly BetslipBet[] {
    return readBets(this.storage.getValue(BETSLIP, 'bets'));
  }
}

/** Another page may have chosen or sent the same picks anew, and tell what became of them. True when it has lost a mark of this one. */
function takeMarks(stored: readonly BetslipBet[], bets: readonly BetslipBet[], sent: ReadonlySet<string>): boolean {
  let hasLostMark = false;
  for (const { selection, pickedAt, sentBy, sentAt } of stored) {
    const bet = findBet(bets, selection.id);
    if (bet && !sent.has(String(selection.id))) {
      Object.assign(bet, { pickedAt, sentBy, sentAt });
    } else if (bet) {
      hasLostMark ||= sentBy === undefined;
    }
  }
  return hasLostMark;
}

/** The device may hold anything. */
function readBets(stored: unknown): readonly BetslipBet[] {
  return entriesOf(stored, isStoredBet).map(restoreBet);
}

function toIds(bets: readonly BetslipBet[]): ReadonlySet<string> {
  return new Set(bets.map(({ selection }) => String(selection.id)));
}
