import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { getRuntimeSettings } from '@modules/shared/runtime-settings/runtime-settings';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  debounceTime,
  filter,
  finalize,
  merge,
  Observable,
  of,
  skip,
  Subject,
  Subscription,
  takeUntil,
  timer,
} from 'rxjs';
import { BaseBetslipService } from '../../base/base-betslip.service';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetMode } from '../../enums/bet-mode.enum';
import { BetType } from '../../enums/bet-type.enum';
import { BetsReason } from '../../enums/bets-reason.enum';
import { ValidationReason } from '../../enums/validation-reason.enum';
import { TypeState } from '../../models/type-state';
import {
  OfferedBonuses,
  ValidationAnswer,
  ValidationResponse,
  ValidationVariant,
} from '../../models/validation-answer';
import { BetsService } from '../picks/bets.service';
import { ConflictService } from './conflict.service';
import { RateBoostService } from '../stakes/rate-boost.service';
import { TypeCombiService } from '../stakes/type-combi.service';
import { TypeSystemService } from '../stakes/type-system.service';

/** In milliseconds: so long the prices of former picks stand there while the answer about others is on its way. */
const PRICES_TIME = 1000;

/** The notices that each answer decides anew. */
const OWN_NOTICES = [
  EError.Conflict,
  EError.FixedStakeAlreadyPlaced,
  EError.FixedStakeMultiSingle,
  EError.FixedStakeBonus,
];

/** Has the server say what of the betslip can be placed. It keeps the last type state itself and knows no `TypeService`. */
@Injectable({ providedIn: 'root' })
export class ValidationService extends BaseBetslipService {
  private readonly bets = inject(BetsService);
  private readonly combi = inject(TypeCombiService);
  private readonly system = inject(TypeSystemService);
  private readonly rateBoost = inject(RateBoostService);
  private readonly bonus = inject(BonusService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly errors = inject(ErrorsService);
  private readonly conflicts = inject(ConflictService);
  private readonly userGone$ = inject(UserQueries).userGone$;

  /** After each answer, a refusal or a failure included. */
  readonly validateChanged = new Subject<ValidationReason>();
  /** The type that was validated last. */
  typeState?: TypeState;
  availableBonuses?: OfferedBonuses;

  /** The question that the next one replaces. */
  private waiting = Subscription.EMPTY;
  /** The numbers of the newest questions. */
  private lastAsked = 0;
  private lastAnswered = 0;
  /** The type and the picks that the last answer was about; empty before it. */
  private answeredSubject = '';

  constructor() {
    super();
    // A balance may change the bonus twice in a row.
    merge(this.bonus.activeBonusChanged$.pipe(skip(1), debounceTime(0)), this.system.variantsChanged$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.validateAgain());
    whenUserGoes(() => this.forgetAnswer());
  }

  /** What the next placement is paid with. The server is asked about the betslip with the same. */
  get betMode(): BetMode {
    const type = this.typeState?.id ?? BetType.Single;
    if (type === BetType.System) {
      return BetMode.real;
    }
    if (this.bonus.isExists && this.bets.isSaidToTakeBonus(type)) {
      return this.bonus.isWithMultiplier ? BetMode.withMultiplier : BetMode.bonusMoney;
    }
    const isCombi = type === BetType.Combi;
    if (isCombi && this.isRateBoostAndLowerTaxAvailable) {
      return this.bonus.isRateBoostForced ? BetMode.rateBoost : BetMode.lowerTax;
    }
    if (!this.isMultiSingle && this.availableBonuses?.lowerTax) {
      return BetMode.lowerTax;
    }
    return isCombi && this.availableBonuses?.rateBoost ? BetMode.rateBoost : BetMode.real;
  }

  get isMultiSingle(): boolean {
    return this.typeState?.id === BetType.Single && this.bets.getNumberOfActiveBets() > 1;
  }

  get isSingle(): boolean {
    return this.typeState?.id === BetType.Single && this.bets.getNumberOfActiveBets() === 1;
  }

  get isRateBoostAndLowerTaxAvailable(): boolean {
    return !!this.availableBonuses?.rateBoost && !!this.availableBonuses.lowerTax;
  }

  validate(typeState: TypeState, reason = ValidationReason.Normal): void {
    this.typeState = typeState;
    this.errors.keep(
      EError.Suspended,
      this.bets.getAllBets().some(({ isSuspendedOrNotVisible }) => isSuspendedOrNotVisible),
    );
    if (getRuntimeSettings().disableBetValidation) {
      return;
    }
    this.waiting.unsubscribe();
    const bets = this.bets.getActiveBets();
    if (bets.length === 0) {
      this.lastAnswered = ++this.lastAsked;
      this.conflicts.clearConflicts();
      this.forgetPrices();
      this.forgetLimits();
      return;
    }
    const question = this.ask(bets, typeState, reason);
    if (reason !== ValidationReason.SecondBet) {
      this.waiting = question;
    }
  }

  /** Nothing when there is no selection to ask about. */
  fetchData(bets: readonly BetslipBet[], typeState: TypeState): Observable<ValidationAnswer | undefined> {
    const active = bets.filter(({ isActive }) => isActive);
    if (active.length === 0) {
      return of(undefined);
    }
    const idsOf = (some: readonly BetslipBet[]) => some.map(({ selection }) => selection.id);
    const selections = idsOf(active);
    const address = `${this.betslipUrl}validate/${typeState.name.toLowerCase()}/`;
    const options = { headers: this.headers, withCredentials: true };
    const isSystem = typeState.id === BetType.System;
    const bankers = isSystem
      ? idsOf(active.filter(({ isBanker, selection }) => isBanker && !selection.isSuspended))
      : [];
    const variants = isSystem ? this.getVariants(bankers.length, active.length) : [];
    if (this.hasBetslipsGateway) {
      return this.http.post<ValidationAnswer>(
        `${address}?bet_mode=${this.betMode}`,
        { selections, ...(isSystem && { bankers, variants }) },
        options,
      );
    }
    const lists = Object.entries({ selections, variants, bankers }).filter(([, list]) => list.length > 0);
    const query = [...lists.map(([name, list]) => `${name}=${list.join(',')}`), `bet_mode=${this.betMode}`].join('&');
    return this.http.get<ValidationAnswer>(`${address}?${query}`, options);
  }

  /** Marks the bets that conflict. */
  setErrors(): void {
    this.markConflicts(this.bets.getAllBets().filter(({ selection }) => this.conflicts.checkForConflict(selection.id)));
  }

  markConflicts(bets: readonly BetslipBet[]): void {
    if (bets.length > 0) {
      bets.forEach((bet) => (bet.errors = [...new Set([...bet.errors, EError.Conflict])]));
      this.errors.showError(EError.Conflict);
      this.bets.announce(BetsReason.SetErrors);
    }
  }

  /** Takes back what the last answer has told the user. */
  clearBetsErrors(): void {
    OWN_NOTICES.forEach((id) => this.errors.hideError(id));
    this.bets.getAllBets().forEach((bet) => (bet.errors = []));
    this.bets.announce(BetsReason.ClearErrors);
  }

  /** Limits and offers are those of one user. */
  private forgetAnswer(): void {
    this.conflicts.clearConflicts();
    this.takeOffers();
    this.forgetPrices();
    this.forgetLimits();
  }

  private ask(bets: readonly BetslipBet[], typeState: TypeState, reason: ValidationReason): Subscription {
    const subject = `${typeState.name} ${bets.map(({ selection }) => selection.id).join()}`;
    const number = ++this.lastAsked;
    if (subject !== this.answeredSubject) {
      this.forgetLimits();
    }
    const latePrices = timer(PRICES_TIME)
      .pipe(filter(() => number > this.lastAnswered && !['', subject].includes(this.answeredSubject)))
      .subscribe(() => this.forgetPrices());
    return this.fetchData(bets, typeState)
      .pipe(
        takeUntil(this.userGone$),
        finalize(() => latePrices.unsubscribe()),
      )
      .subscribe({
        next: (answer) => {
          if (this.takesAnswer(number)) {
            // Only with the answer: otherwise types that conflicts close would open for a moment with each question.
            this.conflicts.clearConflicts();
            this.answeredSubject = subject;
            this.applyAnswer(answer, typeState.id);
          }
          this.validateChanged.next(reason);
        },
        error: (error: unknown) => {
          if (this.takesAnswer(number)) {
            this.conflicts.clearConflicts();
            if (subject !== this.answeredSubject) {
              this.forgetPrices();
            }
            this.applyError(error, typeState.id);
          }
          const isSecondBet = reason === ValidationReason.SecondBet;
          this.validateChanged.next(
            isSecondBet ? ValidationReason.ResponseErrorSecondBet : ValidationReason.ResponseError,
          );
        },
      });
  }

  /** False once a newer question has been answered. */
  private takesAnswer(number: number): boolean {
    const isNewest = number > this.lastAnswered;
    this.lastAnswered = Math.max(number, this.lastAnswered);
    return isNewest;
  }

  /** A boost or a tax of their own is only for the picks that the operator was asked about. */
  private forgetPrices(): void {
    this.rateBoost.rateBoostUpdate$.next(undefined);
    this.settings.setCustomTax();
  }

  /**
   * Limits are those of the picks that the operator was asked about. Other picks would have their stake lowered to them
   * before their own answer is there.
   */
  private forgetLimits(): void {
    this.combi.limit = -1;
    this.system.getSystems().forEach((system) => (system.limit = -1));
  }

  private validateAgain(): void {
    if (this.typeState) {
      this.validate(this.typeState);
    }
  }

  /** How many selections go together in each chosen variant. Variants follow a removed bet only a moment later. */
  private getVariants(bankers: number, selections: number): number[] {
    return this.system
      .getSystems()
      .filter(({ selected, numberOfWinBets: size }) => selected && size >= bankers && size <= selections)
      .map(({ numberOfWinBets }) => numberOfWinBets);
  }

  private applyAnswer(answer: ValidationAnswer | undefined, type: BetType): void {
    this.clearBetsErrors();
    if (isListOfVariants(answer)) {
      this.rateBoost.rateBoostUpdate$.next(undefined);
      this.settings.setCustomTax(findCustomTax(answer));
      this.applyVariants(answer);
    } else if (answer) {
      this.applyResponse(answer, type);
    }
  }

  private applyResponse(answer: ValidationResponse, type: BetType): void {
    const hasOtherOffers = this.takeOffers(answer.availableBonuses ?? this.availableBonuses);
    this.rateBoost.rateBoostUpdate$.next(answer.rateBoost);
    if (hasOtherOffers) {
      this.validateAgain();
    }
    if (answer.conflicts) {
      this.conflicts.setConflicts(answer.conflicts);
    }
    this.bets.withdraw(answer.missedSelections ?? []);
    this.settings.setCustomTax(answer.customTax);
    if (type === BetType.Single) {
      this.applySingle(answer);
    } else {
      this.combi.limit = answer.limit ?? -1;
      this.setErrors();
    }
  }

  /** True when the offers differ from the former ones. Other offers change the bet mode, and with it the answer. */
  private takeOffers(offers?: OfferedBonuses): boolean {
    const former = this.availableBonuses;
    this.availableBonuses = offers;
    this.rateBoost.isRateBoostAndLowerTaxAvailable = this.isRateBoostAndLowerTaxAvailable;
    return !!offers?.rateBoost !== !!former?.rateBoost || !!offers?.lowerTax !== !!former?.lowerTax;
  }

  private applySingle({ limits = {} }: ValidationResponse): void {
    this.errors.hideError(EError.Conflict, true);
    setTimeout(() => {
      if (this.bets.hasFixedStake && this.isMultiSingle) {
        this.errors.showError(EError.FixedStakeMultiSingle);
      }
    });
    for (const bet of this.bets.getAllBets()) {
      bet.limit = limits[bet.selection.id] ?? bet.limit;
    }
    this.bets.announce(BetsReason.Update);
  }

  private applyVariants(answer: readonly ValidationVariant[]): void {
    for (const system of this.system.getSystems()) {
      system.variants = answer.filter(({ selections }) => selections.length === system.numberOfWinBets);
      system.conflict = system.variants.some(({ conflicts }) => !!conflicts?.length);
      const limits = system.variants.map(({ limit = 0 }) => limit).filter((limit) => limit > 0);
      system.limit = limits.length > 0 ? Math.min(...limits) : system.limit;
    }
    const conflicts = answer.flatMap((variant) => variant.conflicts ?? []);
    if (conflicts.length > 0) {
      this.conflicts.setConflicts(conflicts);
    }
    this.setErrors();
  }

  private applyError(error: unknown, type: BetType): void {
    this.clearBetsErrors();
    switch (readDetails(error)) {
      case 'There is too many selections with fixed_stake':
        this.markConflicts(this.bets.getAllBets().filter(({ market }) => market.fixedStake));
        break;
      case 'Selections has been already placed':
        this.errors.showError(EError.FixedStakeAlreadyPlaced);
        break;
      case 'Fixed stake is not allowed for multisingle betslips':
        if (type === BetType.Single) {
          this.errors.showError(EError.FixedStakeMultiSingle);
        }
    }
  }
}

function isListOfVariants(answer: ValidationAnswer | undefined): answer is readonly ValidationVariant[] {
  return Array.isArray(answer);
}

/** The highest of all combinations, if the first one has a tax of its own. */
function findCustomTax(variants: readonly ValidationVariant[]): number | undefined {
  return variants[0]?.customTax ? Math.max(...variants.map(({ customTax }) => customTax ?? 0)) : undefined;
}

function readDetails(error: unknown): unknown {
  const body: unknown = error instanceof HttpErrorResponse ? error.error : undefined;
  return (body as { readonly Error?: { readonly Details?: unknown } } | null | undefined)?.Error?.Details;
}
