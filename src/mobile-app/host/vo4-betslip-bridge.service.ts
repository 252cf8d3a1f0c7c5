/*
 * Starts when the helpers of the host page arrive and the page has a betslip, then links the two
 * lists through subscriptions that live as long as the service. Outwards go removed bets and the
 * set of present ones; inwards come toggled selections and changes of state, rate and score. The
 * inward changes are asked for by active selection and matched to the bets by the id in each
 * record. Every subscription goes through one helper, which ends it with the service and logs its
 * error.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { fromInterop } from '@modules/shared/external-communication/from-interop';
import type { InteropSb34Stream } from '@modules/shared/external-communication/interop-sb34-stream';
import { vo4Helpers } from '@modules/shared/external-communication/vo4-helpers';
import type { Vo4ActiveSelection, Vo4Betslip } from '@modules/shared/external-communication/vo4-host.model';
import { Rate } from '@modules/shared/models/rate';
import { Stats } from '@modules/shared/models/stats';
import { delay, distinctUntilChanged, filter, map, merge, Observable, switchMap } from 'rxjs';
import { selectionFromVo4 } from './selection-from-vo4';

/**
 * Keeps the app's betslip and that of the page around the app in step. Live changes go into the bets in place: the
 * screen shows them with its next frame.
 */
@Injectable({ providedIn: 'root' })
export class Vo4BetslipBridgeService {
  private readonly betslip = inject(BetslipService);
  private readonly bets = inject(BetsService);
  private readonly isApi2 = inject(EnvironmentHelper).environment.api2Enabled;
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    this.follow(vo4Helpers(), () => {
      if (window.vo4?.betslip) {
        this.initBetslipControllerFromVo4(window.vo4.betslip);
      }
    });
  }

  private initBetslipControllerFromVo4(host: Vo4Betslip): void {
    host.controllerIO();
    this.watchOverToggleSelection(host);
    this.removeBetInVo4(host);
    this.activeSelectionInDa3();
    this.updateMatchesFromVo4(host);
    this.updateMarketsFromVo4(host);
    this.updateSelectionsFromVo4(host);
    this.updateMatchesStatsFromVo4(host);
  }

  private watchOverToggleSelection(host: Vo4Betslip): void {
    // One stream serves for both adding and removing: the bridge passes each toggled selection on
    // and leaves it to the betslip to decide which of the two it means.
    this.follow(fromInterop(host.createToggleSelection$$), (toggled) =>
      this.betslip.addSelection.next(selectionFromVo4(toggled, this.isApi2)),
    );
  }

  private removeBetInVo4(host: Vo4Betslip): void {
    this.follow(this.bets.removeBetMiniInfo$, ({ matchId, marketId, selectionId }) =>
      host.removeBetFromDa3(matchId, marketId, selectionId),
    );
  }

  /** The host wants to know only when the number of bets has changed. */
  private activeSelectionInDa3(): void {
    // The delay lets the current task finish, so the list is read after all changes made in it.
    // Lists are compared by length alone: swapping one bet for another within a task goes from 2
    // to 2 and isn't reported. The first list passes in any case, as there is none to compare it
    // with.
    const activeSelections$ = this.bets.betsChanged.pipe(
      delay(0),
      map(() =>
        this.bets
          .getAllBets()
          .map(
            ({ match, market, selection, fromVo4 }) => [`${match.id}#${market.id}#${selection.id}`, fromVo4] as const,
          ),
      ),
      distinctUntilChanged((before, now) => before.length === now.length),
    );
    // The host is looked up anew for each report, so a betslip that has gone, or one without this
    // method, is passed over quietly. The pairs become a record such as "7#70#700" with the bet's
    // "fromVo4" as its value.
    this.follow(activeSelections$, (selections) =>
      window.vo4?.betslip?.selectionsActiveInDa3?.(Object.fromEntries(selections)),
    );
  }

  private updateMatchesFromVo4(host: Vo4Betslip): void {
    const updates$ = this.updatesOfActive(host, ({ matchId }) => host.matchUpdateUntilMatchStateChanged$$(matchId));
    this.follow(updates$, ({ id, state: { isVisible, isSuspended } }) => {
      // The bet may have been removed while its stream was still open. Then nothing is found, and
      // the change is dropped further down.
      const bet = this.bets.getAllBets().find(({ match }) => match.id === id);
      this.changeState(bet?.match, { isVisible, isSuspended });
    });
  }

  private updateMarketsFromVo4(host: Vo4Betslip): void {
    const updates$ = this.updatesOfActive(host, ({ marketId }) => host.marketUpdateUntilMarketStateChanged$$(marketId));
    // The host may send null or undefined for a market. Without the filter, taking such a value
    // apart would throw.
    this.follow(updates$.pipe(filter((update) => !!update)), ({ id, state: { isVisible, isSuspended } }) => {
      const bet = this.bets.getAllBets().find(({ market }) => market.id === id);
      this.changeState(bet?.market, { isVisible, isSuspended });
    });
  }

  private updateSelectionsFromVo4(host: Vo4Betslip): void {
    const updates$ = this.updatesOfActive(host, ({ marketId, selectionId }) =>
      host.selectionUpdateUntilStateOrRateChanged$$(marketId, selectionId),
    );
    this.follow(updates$, ({ id, state: { isSuspended }, rate }) => {
      const selection = this.bets.getAllBets().find(({ selection }) => selection.id === id)?.selection;
      // The rate in a record may be partial, so it is laid over the present one: decimal 2.5 and
      // american "+150" with an update of decimal 3 give 3 and "+150". A new Rate replaces the old
      // object. Spreading an absent selection yields nothing, so an unknown id does no harm.
      this.changeState(selection, { isSuspended, rate: new Rate({ ...selection?.rate, ...rate }) });
    });
  }

  private updateMatchesStatsFromVo4(host: Vo4Betslip): void {
    const updates$ = this.updatesOfActive(host, ({ matchId }) =>
      host.matchStatsUpdateUntilScoreOrInfoChanged$$(matchId),
    );
    this.follow(updates$, ({ matchId, score, info }) => {
      const match = this.bets.getAllBets().find(({ match }) => match.id === matchId)?.match;
      if (match) {
        // Score and info have no part in whether a bet is suspended, so this skips the
        // recalculation that state changes need. The stats are created with the first record if
        // the match has none.
        Object.assign((match.stats ??= new Stats()), { score, info });
      }
    });
  }

  /** Changes a record of the first bet that has it, and with it which bets can be placed. */
  private changeState<T extends object>(record: T | undefined, change: Partial<T>): void {
    if (record) {
      Object.assign(record, change);
      // The flag is derived from the records of a bet, so it has to be worked out after they have
      // changed. It is renewed for all bets, whichever of them holds the record.
      for (const bet of this.bets.getAllBets()) {
        bet.isSuspendedOrNotVisible = this.bets.checkIfSuspendedOrNotVisible(bet);
      }
    }
  }

  /** One host stream for each selection that the host shows as active, until its next list. */
  private updatesOfActive<T>(
    host: Vo4Betslip,
    open: (selection: Vo4ActiveSelection) => InteropSb34Stream<T>,
  ): Observable<T> {
    // A new list unsubscribes from the streams of the one before, and an empty list leaves nothing
    // open. Two active selections of one match each open a stream for it, so the same record may
    // be applied twice, with the same result. An error in one inner stream ends the merged stream
    // for all selections.
    return fromInterop(host.getActiveSelectionsArray$$).pipe(
      delay(0),
      switchMap((selections) => merge(...selections.map((selection) => fromInterop(open(selection))))),
    );
  }

  /** A stream of the host that fails ends what follows it, and nothing else. */
  private follow<T>(stream$: Observable<T>, act: (value: T) => void): void {
    // The reference to the service's end is passed explicitly because most calls come from a
    // callback, outside the injection context that the operator would otherwise need.
    stream$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe({ next: act, error: (error) => console.error(error) });
  }
}
