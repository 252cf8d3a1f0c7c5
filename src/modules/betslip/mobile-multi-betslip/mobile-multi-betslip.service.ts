import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BonusService } from '@modules/bonus/bonus.service';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { entriesOf, isObject, uniqueValue } from '@modules/shared/helpers/pure-utils';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { catchError, EMPTY, Subject } from 'rxjs';
import { isStoredBet, restoreBet } from '../classes/stored-bets';
import { BetType } from '../enums/bet-type.enum';
import { BetslipStorageData, StoredBetslipBet } from '../models/betslip-storage-data';
import { BetsService } from '../services/picks/bets.service';
import { TypeService } from '../services/stakes/type.service';
import { ValidationService } from '../services/placement/validation.service';

const { BETSLIP, BETSLIP_MULTI } = LocalStorageNamespace;
const MINIMUM_BETS_NUMBER = 3;
const MAXIMUM_BETS_NUMBER = 5;

/** A betslip that stands aside. The time of its creation tells it from others. */
type SavedBetslip = BetslipStorageData & Required<Pick<BetslipStorageData, 'bets'>>;

/** Several betslips side by side: copies of those that the user has left, and the way back to them. */
@Injectable({ providedIn: 'root' })
export class MobileMultiBetslipService {
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly validation = inject(ValidationService);
  private readonly bonus = inject(BonusService);
  private readonly markets = inject(MarketsRepository);
  private readonly storage = inject(LocalStorageService);
  private readonly destroyRef = inject(DestroyRef);

  /** Asks to show or hide the list of betslips. */
  readonly toggleAction$ = new Subject<void>();

  private betslips = entriesOf(this.storage.getValue(BETSLIP_MULTI, 'betslips'), isSavedBetslip);
  /** Between two betslips there is nothing to save. */
  private isSwitching = false;

  /** From now on the current betslip is saved at each of its changes. */
  init(): void {
    this.bets.betsChanged.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      if (!this.isSwitching) {
        this.updateBetslips();
      }
    });
  }

  getBetslips(): readonly SavedBetslip[] {
    return this.betslips;
  }

  isBetslipCurrent({ created }: Pick<SavedBetslip, 'created'>): boolean {
    return created === this.storage.getValue(BETSLIP, 'created');
  }

  hasAnyBets(): boolean {
    return this.betslips.some(({ bets }) => bets.length > 0);
  }

  /** Saves the current betslip, unless it is one too many. */
  updateBetslips(): void {
    const current = this.readCurrent();
    const index = this.betslips.findIndex((betslip) => this.isBetslipCurrent(betslip));
    if (index >= 0) {
      this.betslips[index] = current;
    } else if (this.betslips.length < MAXIMUM_BETS_NUMBER) {
      this.betslips.push(current);
    }
    const now = Date.now();
    for (let added = 0; this.betslips.length < MINIMUM_BETS_NUMBER; added++) {
      this.betslips.push({ bets: [], activeType: BetType.Single, created: now + added });
    }
    this.storage.setValue(BETSLIP_MULTI, 'betslips', this.betslips);
  }

  /** Puts the saved betslip with this index in place of the current one. */
  onEdit(index: number): void {
    this.bonus.toggle(false);
    this.updateBetslips();
    const chosen = this.betslips[index];
    if (chosen && !this.isBetslipCurrent(chosen)) {
      this.replaceCurrent(chosen);
    }
    this.toggleAction$.next();
  }

  onAddNew(): void {
    this.updateBetslips();
    this.replaceCurrent({ ...this.readCurrent(), bets: [], created: Date.now() });
    this.toggleAction$.next();
  }

  /** Drops what the server doesn't know any more. The device hears of it with the next `updateBetslips`. */
  validateBets(): void {
    for (const { bets, activeType = BetType.Single, created } of this.betslips) {
      this.validation
        .fetchData(bets.filter(isStoredBet).map(restoreBet), this.type.getTypeState(activeType))
        .pipe(
          catchError(() => EMPTY),
          takeUntilDestroyed(this.destroyRef),
        )
        .subscribe((answer) => {
          const missed = (answer && 'missedSelections' in answer && answer.missedSelections?.map(String)) || [];
          this.keepBets(
            ({ selection }) => !missed.includes(String(selection?.id)),
            (betslip) => betslip.created === created,
          );
        });
    }
  }

  /** One bet is no combination. */
  cleanupBetslips(): void {
    this.betslips = this.betslips.map((betslip) =>
      betslip.bets.length === 1 ? { ...betslip, activeType: BetType.Single } : betslip,
    );
  }

  /** Drops bets whose market isn't offered any more. */
  updateBetsData(): void {
    const ids = this.betslips.flatMap(({ bets }) => bets.map(({ market }) => String(market?.id))).filter(uniqueValue);
    if (ids.length > 0) {
      this.markets
        .getMarketsByIds(ids)
        .pipe(
          catchError(() => EMPTY),
          takeUntilDestroyed(this.destroyRef),
        )
        .subscribe((markets) =>
          this.keepBets(({ market }) => {
            const id = String(market?.id);
            return !ids.includes(id) || markets.some((offered) => offered.id === id);
          }),
        );
    }
  }

  private keepBets(isKept: (bet: StoredBetslipBet) => boolean, isMeant = (_: SavedBetslip) => true): void {
    this.betslips = this.betslips.map((betslip) =>
      isMeant(betslip) ? { ...betslip, bets: betslip.bets.filter(isKept) } : betslip,
    );
  }

  private readCurrent(): SavedBetslip {
    this.bets.saveBetsToLocalStorage();
    const current: BetslipStorageData = this.storage.getLocalStorage(BETSLIP);
    return { ...current, bets: current.bets ?? [] };
  }

  private replaceCurrent(betslip: SavedBetslip): void {
    this.isSwitching = true;
    this.bets.makeRoom();
    this.storage.updateLocalStorage(BETSLIP, betslip);
    this.isSwitching = false;
    this.type.init();
    void this.bets.refreshFromLocalStorage();
  }
}

function isSavedBetslip(entry: unknown): entry is SavedBetslip {
  return isObject(entry) && Array.isArray(entry['bets']);
}
