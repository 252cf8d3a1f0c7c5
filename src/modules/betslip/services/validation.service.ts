/* eslint-disable @typescript-eslint/class-literal-property-style, @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { EMPTY, Observable, Subject } from 'rxjs';
import { BetslipBet } from '../classes/betslip-bet';
import { BetMode } from '../enums/bet-mode.enum';
import { ValidationReason } from '../enums/validation-reason.enum';
import { TypeState } from '../models/type-state';
import { OfferedBonuses, ValidationAnswer } from '../models/validation-answer';
import { BaseBetslipService } from '../shared/base/base-betslip.service';

/** Has the server say what of the betslip can be placed. It keeps the last type state itself and knows no `TypeService`. */
@Injectable({ providedIn: 'root' })
export class ValidationService extends BaseBetslipService {
  /** After each answer, a refusal or a failure included. */
  readonly validateChanged = new Subject<ValidationReason>();
  /** Of the last validation. */
  typeState?: TypeState;
  availableBonuses?: OfferedBonuses;

  /** With what the next request asks, and the next placement pays. */
  get betMode(): BetMode {
    return BetMode.real;
  }

  get isMultiSingle(): boolean {
    return false;
  }

  get isSingle(): boolean {
    return false;
  }

  get isRateBoostAndLowerTaxAvailable(): boolean {
    return false;
  }

  validate(typeState: TypeState, _reason = ValidationReason.Normal): void {
    this.typeState = typeState;
  }

  /** Nothing when there is no selection to ask about. */
  fetchData(
    _bets: readonly BetslipBet[],
    _typeState: TypeState,
    _reason: ValidationReason,
  ): Observable<ValidationAnswer | undefined> {
    return EMPTY;
  }

  setErrors(): void {}

  clearBetsErrors(): void {}
}
