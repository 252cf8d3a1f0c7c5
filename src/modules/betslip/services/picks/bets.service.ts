import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { distinctByLength, filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { Participants } from '@modules/shared/models/participants';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  BehaviorSubject,
  filter,
  lastValueFrom,
  map,
  merge,
  Observable,
  ReplaySubject,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { BetslipBet, findBet, SelectionId } from '../../classes/betslip-bet';
import { BetslipLink, followBetslipLinks } from '../../classes/betslip-link';
import { BetsReason } from '../../enums/bets-reason.enum';
import { NewBetSource } from '../../enums/new-bet-source.enum';
import { BetsOfferService } from './bets-offer.service';
import { BetsOnDevice } from './bets-on-device';
import { BetsQueries } from './bets-queries';
import { LoadedBetslipEvents } from '../loaded-betslip-events';
import { WithdrawnPicks } from './withdrawn-picks';

export interface BetsChangedEvent {
  /** The live list: nobody keeps or sorts it. */
  readonly bets: readonly BetslipBet[];
  readonly reason: BetsReason;
  /** Only of an added bet. */
  readonly newBetSource?: NewBetSource;
}

export interface NewBetEvent {
  /** With the new one. */
  readonly count: number;
  readonly source: NewBetSource;
}

export interface RemovedBetInfo {
  readonly matchId: SelectionId;
  readonly marketId: SelectionId;
  readonly selectionId: SelectionId;
}

export type SelectionsIds = Record<SelectionId, true>;

/** The betslip's bets, at most one for each selection. The device keeps them. */
@Injectable({ providedIn: 'root' })
export class BetsService extends BetsQueries {
  private readonly device = inject(BetsOnDevice);
  private readonly offer = inject(BetsOfferService);
  private readonly withdrawn = inject(WithdrawnPicks);
  private readonly firstPage = inject(FirstPageService);
  private readonly destroyRef = inject(DestroyRef);

  readonly betsChanged = new ReplaySubject<BetsChangedEvent>(1);
  readonly newBetSubject = new Subject<NewBetEvent>();
  readonly betAdded$ = new Subject<BetslipBet>();
  readonly betAddedAnalyticalEvent$ = new Subject<readonly [bet: BetslipBet, source: NewBetSource]>();
  /** Nothing in place of a bet that went with all others. */
  readonly removeBetSubject = new Subject<BetslipBet | undefined>();
  readonly removeBetMiniInfo$ = new Subject<RemovedBetInfo>();
  readonly toggleBankerSubject = new Subject<void>();
  /** Whether the bet takes part from now on. */
  readonly toggleActiveSubject = new Subject<boolean>();
  /** Another betslip takes the place of this one: whatever is on its way into it stays out. */
  readonly replaced$ = new Subject<void>();
  /** The link whose picks have taken the place of the betslip, until another betslip does. Whoever loads them adds them. */
  readonly linked$ = new BehaviorSubject<BetslipLink | undefined>(undefined);
  readonly hasFixedStake$ = new BehaviorSubject(false);
  /** The app was away from the offer, and the bets have the odds and states of now again. */
  readonly refreshed$ = new Subject<void>();

  readonly selectionsIds: SelectionsIds = {};
  /** False until the first page is open: nothing is stored before. */
  routerNavigationEnded = false;
  /** How many bets the summary of single bets counts. */
  singleNumberOfBets = 0;

  /** Of the picks for whose answer this page waits: only it knows when their mark may go. */
  private readonly sent = new Set<string>();
  private isFollowing = false;
  private readonly restart$ = new Subject<void>();
  /** Only now the changes of the restored bets are followed: what came since the offer's answer was missed. */
  private readonly restored$ = new Subject<void>();

  constructor() {
    super();
    this.betsChanged.subscribe(({ reason }) => this.keepUp(reason));
    const router = inject(Router);
    router.events
      .pipe(filterNavigationEnd, take(1), takeUntilDestroyed())
      .subscribe(() => (this.routerNavigationEnded = true));
    inject(UserQueries)
      .isLoggedIn.pipe(takeUntilDestroyed())
      .subscribe(() => this.announce(BetsReason.Init));
    whenUserGoes(() => {
      this.sent.clear();
      this.bets.forEach((bet) => delete bet.limit);
      this.announce(BetsReason.ClearLimits);
    });
    merge(this.offer.refresh$, this.restored$)
      .pipe(
        filter(() => this.bets.length > 0),
        switchMap(() => this.refreshBets()),
        takeUntilDestroyed(),
      )
      .subscribe();
    followBetslipLinks(router)
      .pipe(takeUntilDestroyed())
      .subscribe((link) => {
        this.makeRoom();
        this.linked$.next(link);
      });
    inject(LoadedBetslipEvents)
      .betReadySubject.pipe(takeUntilDestroyed())
      .subscribe(() => this.makeRoom());
    this.firstPage.isShown$.pipe(filter(Boolean), take(1), takeUntilDestroyed()).subscribe(() => void this.bringBack());
    this.device.written$.pipe(takeUntilDestroyed()).subscribe(() => this.followOtherPages());
  }

  get hasFixedStake(): boolean {
    return this.hasFixedStake$.value;
  }

  /** How many stored bets are still on their way back. */
  get numberOfAwaitedBets(): number {
    return this.device.awaited.length;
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
    this.offer.setSelectionsIds(this.selectionsIds);
    this.offer.leave(bet);
    this.bets.splice(this.bets.indexOf(bet), 1);
    this.announce(BetsReason.RemoveBet);
    this.removeBetSubject.next(emitBet ? bet : undefined);
    this.removeBetMiniInfo$.next({ matchId: match.id, marketId: market.id, selectionId: selection.id });
    return true;
  }

  /** Several at once. */
  deleteBets(selectionsIds: readonly SelectionId[]): void {
    selectionsIds.forEach((id) => this.deleteBetId(id, false));
    this.announce(BetsReason.ClearBets);
  }

  /** The operator has taken them out of the offer: their user will be told. */
  withdraw(selectionsIds: readonly SelectionId[]): void {
    this.followOtherPages();
    const bets = selectionsIds.map((id) => this.findBet(id)).filter(isDefined);
    this.withdrawn.add(bets);
    bets.forEach(({ selection }) => this.deleteBetId(selection.id));
  }

  clearBets(): void {
    this.deleteBets(this.getSelectionsIds());
  }

  /** For another betslip: what is still on its way back doesn't join it. */
  makeRoom(): void {
    this.restart$.next();
    this.replaced$.next();
    this.linked$.next(undefined);
    this.device.stopAwaiting();
    this.clearBets();
    this.withdrawn.forget();
  }

  /** Also those that are still on their way back. */
  clearActiveBets(): void {
    this.device.stopAwaiting(({ isActive }) => isActive);
    this.deleteBets(this.getActiveSelectionsIds());
  }

  /** The device keeps the mark: who leaves the app before the answer finds it again with the bet. */
  setSent(selectionsIds: readonly SelectionId[], sentBy?: string): void {
    selectionsIds.forEach((id) => this.sent[sentBy === undefined ? 'delete' : 'add'](String(id)));
    const mark = { sentBy, sentAt: sentBy === undefined ? undefined : Date.now() };
    selectionsIds.map((id) => this.findBet(id)).forEach((bet) => bet && Object.assign(bet, mark));
    this.saveBetsToLocalStorage();
  }

  /** The user has heard that nobody knows what became of them. When they were sent stays: they may still be found. */
  setDoubtTold(selectionsIds: readonly SelectionId[]): void {
    selectionsIds.forEach((id) => {
      this.sent.delete(String(id));
      delete this.findBet(id)?.sentBy;
    });
    this.saveBetsToLocalStorage();
  }

  /** This page waits for the answer. */
  isSentHere({ selection }: BetslipBet): boolean {
    return this.sent.has(String(selection.id));
  }

  /** From now on these are the bets that go with `clearPlacedBets`, and don't come back after a restart. */
  setPlacedBets(selectionsIds: readonly SelectionId[]): void {
    const placed = new Set(selectionsIds.map(String));
    for (const bet of this.bets) {
      const isPlaced = placed.has(String(bet.selection.id));
      if (bet.isPlaced && !isPlaced) {
        // Who keeps it chooses it anew.
        bet.pickedAt = Date.now();
      }
      bet.isPlaced = isPlaced;
    }
    this.saveBetsToLocalStorage();
    this.withdrawn.forget(selectionsIds);
  }

  clearPlacedBets(): void {
    const placed = this.bets.filter(({ isPlaced }) => isPlaced);
    if (placed.length > 0) {
      this.deleteBets(placed.map(({ selection }) => selection.id));
    }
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

  /** Changes what the offer has news of. False when that is no bet of these. */
  takeNews(isMeant: (bet: BetslipBet) => boolean, change: (bet: BetslipBet) => unknown): boolean {
    const meant = this.bets.filter(isMeant);
    let hasOtherOdds = false;
    for (const bet of meant) {
      const { rate } = bet.selection;
      change(bet);
      hasOtherOdds ||= bet.selection.rate.decimal !== rate.decimal;
      bet.isSuspendedOrNotVisible = this.checkIfSuspendedOrNotVisible(bet);
    }
    if (hasOtherOdds) {
      // At once: a press places the odds of now, so the screens have to show them.
      this.announce(BetsReason.Update);
    }
    return meant.length > 0;
  }

  /** Tells everybody that something in the bets has changed. */
  announce(reason: BetsReason, newBetSource?: NewBetSource): void {
    this.betsChanged.next({ bets: this.bets, reason, ...(newBetSource !== undefined && { newBetSource }) });
  }

  /** Brings the stored bets back, with the odds of now, as soon as the offer answers. */
  refreshFromLocalStorage(): Promise<readonly BetslipBet[]> {
    this.device.awaitStored(this.bets);
    return this.bringBack();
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

  /**
   * What was added, taken out or placed in another page of this browser holds here, too. The browser may tell of it late:
   * whoever writes or places the bets looks first.
   */
  followOtherPages(): void {
    const change = this.isFollowing ? undefined : this.device.takeOver(this.bets, this.sent);
    if (!change) {
      return;
    }
    this.isFollowing = true;
    if (change.gone.length > 0) {
      this.deleteBets(change.gone);
    }
    this.isFollowing = false;
    if (change.isOutdated) {
      this.saveBetsToLocalStorage();
    }
    if (change.hasAdded && this.firstPage.isShown$.value) {
      void this.bringBack();
    }
  }

  saveBetsToLocalStorage(): void {
    // Between two states of another page's betslip there is nothing to store.
    if (this.routerNavigationEnded && !this.isFollowing) {
      this.followOtherPages();
      this.device.save(this.bets);
    }
  }

  resetBetslipLocalStorage(): void {
    this.device.reset();
  }

  /** The ids of the active selections, whenever their number changes. */
  getActiveSelections(): Observable<readonly SelectionId[]> {
    return this.betsChanged.pipe(
      map(() => [...new Set(this.getActiveSelectionsIds())]),
      distinctByLength(),
    );
  }

  private putBet(newBet: BetslipBet, source: NewBetSource, position = this.bets.length): boolean {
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
    this.device.stopAwaiting(({ selection }) => String(selection.id) === String(bet.selection.id));
    this.withdrawn.forget([bet.selection.id]);
    this.selectionsIds[bet.selection.id] = true;
    this.offer.setSelectionsIds(this.selectionsIds);
    this.announce(BetsReason.AddBet, source);
    this.newBetSubject.next({ count: this.bets.length, source });
    if (isNew) {
      this.offer.follow(entry);
    }
    this.betAdded$.next(entry);
    this.betAddedAnalyticalEvent$.next([entry, source]);
    return true;
  }

  /** Runs before anybody else hears of a change. */
  private keepUp(reason: BetsReason): void {
    this.followOtherPages();
    const hasFixedStake = this.checkFixedStake();
    if (hasFixedStake && this.bonus.isActive) {
      this.bonus.toggle(false);
    }
    this.hasFixedStake$.next(hasFixedStake);
    if (this.bets.length > 0 || this.numberOfAwaitedBets > 0) {
      this.saveBetsToLocalStorage();
    } else if (reason !== BetsReason.Init) {
      this.resetBetslipLocalStorage();
    }
    this.bets.forEach((bet) => (bet.isSuspendedOrNotVisible = this.checkIfSuspendedOrNotVisible(bet)));
  }

  private async bringBack(): Promise<readonly BetslipBet[]> {
    this.restart$.next();
    const restored$ = this.offer
      .collect(() => this.device.awaited)
      .pipe(
        tap((bets) => this.takeBack(bets)),
        takeUntil(this.restart$),
        takeUntilDestroyed(this.destroyRef),
      );
    await lastValueFrom(restored$, { defaultValue: [] });
    return this.bets;
  }

  /** Their place is before the bets that were chosen after them. */
  private takeBack(restored: readonly BetslipBet[]): void {
    const { awaited } = this.device;
    const others = new Set(this.bets);
    this.withdrawn.add(awaited.filter(({ selection }) => !findBet(restored, selection.id)));
    restored
      .filter(({ selection }) => findBet(awaited, selection.id))
      .forEach((bet) => {
        const isLater = (other: BetslipBet) => others.has(other) && (other.pickedAt ?? 0) >= (bet.pickedAt ?? 0);
        const next = this.bets.findIndex(isLater);
        this.putBet(bet, NewBetSource.LocalStorage, next < 0 ? undefined : next);
      });
    this.device.stopAwaiting();
    this.announce(BetsReason.LocalStorage);
    this.restored$.next();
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
