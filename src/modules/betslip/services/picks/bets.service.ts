import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, filter, lastValueFrom, merge, Subject, switchMap, take, takeUntil, tap } from 'rxjs';
import { BetslipBet, findBet, SelectionId } from '../../classes/betslip-bet';
import { BetslipLink, followBetslipLinks } from '../../classes/betslip-link';
import { BetsReason } from '../../enums/bets-reason.enum';
import { NewBetSource } from '../../enums/new-bet-source.enum';
import { BetsList } from './bets-list';
import { BetsOnDevice } from './bets-on-device';
import { LoadedBetslipEvents } from '../loaded-betslip-events';
import { WithdrawnPicks } from './withdrawn-picks';

/**
 * The betslip's bets, which the device keeps: they come back after a new start, are the same in all pages of this browser,
 * and remember that they were sent or placed.
 */
@Injectable({ providedIn: 'root' })
export class BetsService extends BetsList {
  private readonly device = inject(BetsOnDevice);
  private readonly withdrawn = inject(WithdrawnPicks);
  private readonly firstPage = inject(FirstPageService);
  private readonly destroyRef = inject(DestroyRef);

  /** Emits when another betslip takes the place of this one: whatever is on its way into this one stays out. */
  readonly replaced$ = new Subject<void>();
  /** The link whose picks have taken the place of the betslip, until another betslip does. Whoever loads them adds them. */
  readonly linked$ = new BehaviorSubject<BetslipLink | undefined>(undefined);
  /** False until the first page is open: nothing is stored before. */
  routerNavigationEnded = false;

  /** The selections for whose answer this page waits. No other page may take their mark away. */
  private readonly sent = new Set<string>();
  private isFollowing = false;
  private readonly restart$ = new Subject<void>();
  /**
   * Emits when the stored bets are back. Their changes are followed only from now on, so they are asked for once more.
   */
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

  /** How many stored bets are still on their way back. */
  get numberOfAwaitedBets(): number {
    return this.device.awaited.length;
  }

  /** Takes out bets whose selections have left the offer. The user will be told. */
  withdraw(selectionsIds: readonly SelectionId[]): void {
    this.followOtherPages();
    const bets = selectionsIds.map((id) => this.findBet(id)).filter(isDefined);
    this.withdrawn.add(bets);
    bets.forEach(({ selection }) => this.deleteBetId(selection.id));
  }

  /** Empties the betslip for another one. Stored bets that aren't back yet don't join that. */
  makeRoom(): void {
    this.restart$.next();
    this.replaced$.next();
    this.linked$.next(undefined);
    this.device.stopAwaiting();
    this.clearBets();
    this.withdrawn.forget();
  }

  /** Also stored ones that aren't back yet. */
  clearActiveBets(): void {
    this.device.stopAwaiting(({ isActive }) => isActive);
    this.deleteBets(this.getActiveSelectionsIds());
  }

  /**
   * Marks the bets as sent by this user, or takes the mark away. The device keeps it for a user who leaves the app
   * before the answer.
   */
  setSent(selectionsIds: readonly SelectionId[], sentBy?: string): void {
    selectionsIds.forEach((id) => this.sent[sentBy === undefined ? 'delete' : 'add'](String(id)));
    const mark = { sentBy, sentAt: sentBy === undefined ? undefined : Date.now() };
    selectionsIds.map((id) => this.findBet(id)).forEach((bet) => bet && Object.assign(bet, mark));
    this.saveBetsToLocalStorage();
  }

  /**
   * To be called when the user has heard that nobody knows what became of these bets. `sentAt` stays: by that they may
   * still be found.
   */
  setDoubtTold(selectionsIds: readonly SelectionId[]): void {
    selectionsIds.forEach((id) => {
      this.sent.delete(String(id));
      delete this.findBet(id)?.sentBy;
    });
    this.saveBetsToLocalStorage();
  }

  /** Whether this page waits for the answer about the bet. */
  isSentHere({ selection }: BetslipBet): boolean {
    return this.sent.has(String(selection.id));
  }

  /** Marks these bets alone as placed: they go with `clearPlacedBets`, and don't come back after a new start. */
  setPlacedBets(selectionsIds: readonly SelectionId[]): void {
    const placed = new Set(selectionsIds.map(String));
    for (const bet of this.bets) {
      const isPlaced = placed.has(String(bet.selection.id));
      if (bet.isPlaced && !isPlaced) {
        // A user who keeps a placed bet chooses it anew.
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

  /** Brings the stored bets back, with the odds of now, as soon as the offer answers. */
  refreshFromLocalStorage(): Promise<readonly BetslipBet[]> {
    this.device.awaitStored(this.bets);
    return this.bringBack();
  }

  /**
   * Takes over what another page of this browser has added, taken out or placed. The browser may tell of it late, so
   * whoever writes or places the bets calls this first.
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

  protected override forgetFormer(selectionId: SelectionId): void {
    this.device.stopAwaiting(({ selection }) => String(selection.id) === String(selectionId));
    this.withdrawn.forget([selectionId]);
  }

  /** Runs before anybody else hears of a change. */
  private keepUp(reason: BetsReason): void {
    this.followOtherPages();
    this.followFixedStake();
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

  /** Puts each restored bet before those that were chosen after it. */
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
