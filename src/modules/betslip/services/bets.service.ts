import { Injectable } from '@angular/core';
import { ReplaySubject, Subject } from 'rxjs';
import { BetslipBet } from '../classes/betslip-bet';
import { BetsReason } from '../enums/bets-reason.enum';
import { NewBetSource } from '../enums/new-bet-source.enum';

export interface BetsChangedEvent {
  /** The live list. */
  readonly bets: readonly BetslipBet[];
  readonly reason: BetsReason;
}

export interface RemovedBetInfo {
  readonly matchId: number | string;
  readonly marketId: number | string;
  readonly selectionId: number | string;
}

export type SelectionsIds = Record<number | string, true>;

/** The betslip's bets, at most one for each selection. */
@Injectable({ providedIn: 'root' })
export class BetsService {
  readonly betsChanged = new ReplaySubject<BetsChangedEvent>(1);
  readonly betAddedAnalyticalEvent$ = new Subject<readonly [bet: BetslipBet, source: NewBetSource]>();
  /** Nothing in place of a bet that went with all others. */
  readonly removeBetSubject = new Subject<BetslipBet | undefined>();
  readonly removeBetMiniInfo$ = new Subject<RemovedBetInfo>();
  readonly selectionsIds: SelectionsIds = {};

  private readonly bets: BetslipBet[] = [];

  getAllBets(): readonly BetslipBet[] {
    return this.bets;
  }

  addNewBet(bet: BetslipBet, source = NewBetSource.User): void {
    const index = this.findBetIndex(bet.selection.id);
    this.bets.splice(index < 0 ? this.bets.length : index, 1, bet);
    this.selectionsIds[bet.selection.id] = true;
    this.betsChanged.next({ bets: this.bets, reason: BetsReason.AddBet });
    this.betAddedAnalyticalEvent$.next([bet, source]);
  }

  /** Whether there was such a bet. */
  deleteBetId(selectionId: number | string): boolean {
    const index = this.findBetIndex(selectionId);
    const [bet] = index < 0 ? [] : this.bets.splice(index, 1);
    if (!bet) {
      return false;
    }
    delete this.selectionsIds[selectionId];
    this.betsChanged.next({ bets: this.bets, reason: BetsReason.RemoveBet });
    this.removeBetSubject.next(bet);
    this.removeBetMiniInfo$.next({ matchId: bet.match.id, marketId: bet.market.id, selectionId });
    return true;
  }

  findBetIndex(selectionId: number | string): number {
    return this.bets.findIndex(({ selection }) => selection.id === selectionId);
  }

  checkIfSuspendedOrNotVisible({
    selection,
    market,
    match,
  }: Pick<BetslipBet, 'selection' | 'market' | 'match'>): boolean {
    return selection.isSuspended || [market, match].some((record) => record.isSuspended || !record.isVisible);
  }
}
