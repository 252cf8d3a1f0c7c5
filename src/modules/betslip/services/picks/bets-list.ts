import { inject } from '@angular/core';
import { distinctByLength } from '@modules/shared/helpers/stream-operators';
import { Participants } from '@modules/shared/models/participants';
import { BehaviorSubject, map, Observable, ReplaySubject, Subject, tap } from 'rxjs';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { BetsReason } from '../../enums/bets-reason.enum';
import { NewBetSource } from '../../enums/new-bet-source.enum';
import { BetsOfferService } from './bets-offer.service';
import { BetsQueries } from './bets-queries';

export interface BetsChangedEvent {
  /** The live list: nobody keeps or sorts it. */
  readonly bets: readonly BetslipBet[];
  readonly reason: BetsReason;
  /** Only of an added bet. */
  readonly newBetSource?: NewBetSource;
}

export interface NewBetEvent {
  /** The number of bets, with the new one. */
  readonly count: number;
  readonly source: NewBetSource;
}

export interface RemovedBetInfo {
  readonly matchId: SelectionId;
  readonly marketId: SelectionId;
  readonly selectionId: SelectionId;
}

export type SelectionsIds = Record<SelectionId, true>;

/** The betslip's bets, at most one for each selection: they come, change and go, and everybody hears of it. */
export abstract class BetsList extends BetsQueries {
  protected readonly offer = inject(BetsOfferService);

  readonly betsChanged = new ReplaySubject<BetsChangedEvent>(1);
  readonly newBetSubject = new Subject<NewBetEvent>();
  readonly betAdded$ = new Subject<BetslipBet>();
  readonly betAddedAnalyticalEvent$ = new Subject<readonly [bet: BetslipBet, source: NewBetSource]>();
  /** The removed bet; nothing for one that went with others. */
  readonly removeBetSubject = new Subject<BetslipBet | undefined>();
  readonly removeBetMiniInfo$ = new Subject<RemovedBetInfo>();
  readonly toggleBankerSubject = new Subject<void>();
  /** Whether the bet takes part from now on. */
  readonly toggleActiveSubject = new Subject<boolean>();
  readonly hasFixedStake$ = new BehaviorSubject(false);
  /** Emits when all bets have the odds and states of now again. */
  readonly refreshed$ = new Subject<void>();
  /** Emits right after the offer has changed odds or states of bets: what they cost has to be drawn with the same frame. */
  readonly newsTaken$ = new Subject<void>();

  readonly selectionsIds: SelectionsIds = {};
  /** How many bets the summary of single bets counts. */
  singleNumberOfBets = 0;

  get hasFixedStake(): boolean {
    return this.hasFixedStake$.value;
  }

  /** False for a bet that lacks one of its records. */
  addNewBet(bet: BetslipBet, source = NewBetSource.User): boolean {
    return this.putBet(bet, source);
  }

  addNewBets(bets: readonly BetslipBet[], source = NewBetSource.User): true {
    bets.forEach((bet) => this.addNewBet(bet, source));
    return true;
  }

  /** Whether there was such a bet. Without `emitBet` it goes as one of several. */
  deleteBetId(selectionId: SelectionId, emitBet = true): boolean {
    const bet = this.findBet(selectionId);
    if (!bet) {
      return false;
    }
    const { selection, market, match } = bet;
    delete this.selectionsIds[selection.id];
    this.offer.classic?.setSelectionsIds(this.selectionsIds);
    this.offer.classic?.leave(bet);
    this.bets.splice(this.bets.indexOf(bet), 1);
    this.announce(BetsReason.RemoveBet);
    this.removeBetSubject.next(emitBet ? bet : undefined);
    this.removeBetMiniInfo$.next({ matchId: match.id, marketId: market.id, selectionId: selection.id });
    return true;
  }

  /** Removes several bets, and tells of them together. */
  deleteBets(selectionsIds: readonly SelectionId[]): void {
    selectionsIds.forEach((id) => this.deleteBetId(id, false));
    this.announce(BetsReason.ClearBets);
  }

  clearBets(): void {
    this.deleteBets(this.getSelectionsIds());
  }

  toggleBanker(selectionId: SelectionId): true {
    const bet = this.findBet(selectionId);
    if (bet) {
      this.updateBet(bet, 'isBanker', !bet.isBanker);
      this.toggleBankerSubject.next();
    }
    return true;
  }

  toggleActive(selectionId: SelectionId): true {
    const bet = this.findBet(selectionId);
    if (bet) {
      this.updateBet(bet, 'isActive', !bet.isActive);
      this.toggleActiveSubject.next(bet.isActive);
      this.announce(BetsReason.Toggle);
    }
    return true;
  }

  setStakeToBet(stake: number, selectionId: SelectionId): true {
    const bet = this.findBet(selectionId);
    if (bet) {
      this.updateBet(bet, 'stake', stake);
      this.announce(BetsReason.Stake);
    }
    return true;
  }

  /** Without `emit` the change is only stored. */
  updateBet<Field extends keyof BetslipBet>(
    bet: BetslipBet,
    field: Field,
    value: BetslipBet[Field],
    emit = true,
  ): void {
    bet[field] = value;
    if (emit) {
      this.announce(BetsReason.Update);
    } else {
      this.saveBetsToLocalStorage();
    }
  }

  /** Gives several bets the same stake, and tells once if that changes any. Without `emit` it is only stored. */
  setStakes(bets: readonly BetslipBet[], stake: number, emit = true): void {
    const changed = bets.filter((bet) => bet.stake !== stake);
    if (changed.length > 0) {
      changed.forEach((bet) => {
        bet.stake = stake;
        delete bet.ownStake;
      });
      if (emit) {
        this.announce(BetsReason.Update);
      } else {
        this.saveBetsToLocalStorage();
      }
    }
  }

  /** Changes the bets that the offer has news of. False when there is none. */
  takeNews(isMeant: (bet: BetslipBet) => boolean, change: (bet: BetslipBet) => unknown): boolean {
    const meant = this.bets.filter(isMeant);
    let isOther = false;
    for (const bet of meant) {
      const { isSuspendedOrNotVisible } = bet;
      const { rate } = bet.selection;
      change(bet);
      bet.isSuspendedOrNotVisible = this.checkIfSuspendedOrNotVisible(bet);
      isOther ||=
        bet.selection.rate.decimal !== rate.decimal || bet.isSuspendedOrNotVisible !== isSuspendedOrNotVisible;
    }
    if (isOther) {
      // At once: a press places the odds and picks of now, so the screens have to show them, and what they cost.
      this.announce(BetsReason.Update);
      this.newsTaken$.next();
    }
    return meant.length > 0;
  }

  /** Tells everybody that something in the bets has changed. */
  announce(reason: BetsReason, newBetSource?: NewBetSource): void {
    this.betsChanged.next({ bets: this.bets, reason, ...(newBetSource !== undefined && { newBetSource }) });
  }

  /** Brings the odds and states of all bets up to date, as soon as the offer answers. */
  refreshBets(): Observable<unknown> {
    return this.offer.renew(this.bets).pipe(
      tap(() => {
        this.announce(BetsReason.Update);
        this.refreshed$.next();
      }),
    );
  }

  /** The ids of the active selections, whenever their number changes. */
  getActiveSelections(): Observable<readonly SelectionId[]> {
    return this.betsChanged.pipe(
      map(() => [...new Set(this.getActiveSelectionsIds())]),
      distinctByLength(),
    );
  }

  /** Writes the present bets to the device. */
  abstract saveBetsToLocalStorage(): void;

  /** A bet comes in: whatever is still kept of its selection from before counts no more. */
  protected abstract forgetFormer(selectionId: SelectionId): void;

  protected putBet(newBet: BetslipBet, source: NewBetSource, position = this.bets.length): boolean {
    const bet = source === NewBetSource.Shared ? withParticipants(newBet) : newBet;
    if (!isComplete(bet)) {
      return false;
    }
    const former = this.findBetIndex(bet.selection.id);
    const isNew = former < 0;
    const entry = {
      ...bet,
      errors: [],
      isSuspendedOrNotVisible: this.checkIfSuspendedOrNotVisible(bet),
      pickedAt: source === NewBetSource.LocalStorage ? bet.pickedAt : Date.now(),
    };
    this.bets.splice(isNew ? position : former, isNew ? 0 : 1, entry);
    this.forgetFormer(bet.selection.id);
    this.selectionsIds[bet.selection.id] = true;
    this.offer.classic?.setSelectionsIds(this.selectionsIds);
    this.announce(BetsReason.AddBet, source);
    this.newBetSubject.next({ count: this.bets.length, source });
    if (isNew) {
      this.offer.classic?.follow(entry);
    }
    this.betAdded$.next(entry);
    this.betAddedAnalyticalEvent$.next([entry, source]);
    return true;
  }

  /** A bonus can't pay for a fixed stake. */
  protected followFixedStake(): void {
    const hasFixedStake = this.checkFixedStake();
    if (hasFixedStake && this.bonus.isActive) {
      this.bonus.toggle(false);
    }
    this.hasFixedStake$.next(hasFixedStake);
  }
}

/** A shared bet names both sides in one text. */
function withParticipants(bet: BetslipBet): BetslipBet {
  const { name } = bet.match as { name?: string };
  if (name === undefined) {
    return bet;
  }
  const [home = '', away = ''] = name.split(' vs ');
  return { ...bet, match: { ...bet.match, participants: new Participants(home, away) } };
}

/** Outside pages hand over bets, too. */
function isComplete({ selection, market, match }: Partial<BetslipBet>): boolean {
  return !!selection?.rate && !!market && !!match?.sportsGroups && !!match.participants;
}
