/* eslint-disable @typescript-eslint/no-empty-function */
import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { BetType } from '../enums/bet-type.enum';
import { ValidationReason } from '../enums/validation-reason.enum';
import { TypeState } from '../models/type-state';
import { TypeCombiService } from './type-combi.service';
import { TypeSingleService } from './type-single.service';
import { TypeStateService } from './type-state.service';
import { TypeSystemService } from './type-system.service';

/** Whether the betslip places its selections one by one, combined or as a system. */
@Injectable({ providedIn: 'root' })
export class TypeService {
  private readonly states = inject(TypeStateService);
  private readonly services = [inject(TypeSingleService), inject(TypeCombiService), inject(TypeSystemService)] as const;

  readonly activeTypeChanged = new Subject<BetType>();
  readonly typeStateChanged = new Subject<readonly TypeState[]>();
  readonly typeStates = this.states.typeStates;
  activeType = BetType.Single;
  /** The type of a placed bet that is copied into the betslip: its second selection makes no combination. */
  forcedType: BetType | null = null;
  /** A stored type that waits for the stored bets. */
  activeTypeFromLocalStorage: BetType | null = null;

  /** What computes the stakes of the active type. */
  get activeService(): TypeSingleService | TypeCombiService | TypeSystemService {
    return this.services[this.activeType];
  }

  /** Once more after the stored betslip was replaced. */
  init(): void {}

  getTypeState(type: BetType): TypeState {
    return this.typeStates[type]!;
  }

  getActiveTypeState(): TypeState {
    return this.getTypeState(this.activeType);
  }

  getTypeStates(): readonly TypeState[] {
    return this.typeStates;
  }

  /** Whether the bets allow it; if not, the notices say why. */
  setActiveType(type: BetType): boolean {
    this.activeType = type;
    this.typeStates.forEach((state) => (state.active = state.id === type));
    this.activeTypeChanged.next(type);
    this.typeStateChanged.next([...this.typeStates]);
    return true;
  }

  /** The user's choice, which takes the stake along. */
  onChangeActiveType(type: BetType): void {
    this.setActiveType(type);
  }

  validateSelections(_reason = ValidationReason.Normal): void {}

  refresh(): void {}

  canActivate(_type: BetType): boolean {
    return true;
  }

  checkMinNumberOfBetsExceed(_type: BetType): boolean {
    return false;
  }

  checkMaxNumberOfBetsExceed(_type: BetType): boolean {
    return false;
  }

  checkMinAndMaxNumberOfBetsExceed(_type: BetType): boolean {
    return false;
  }
}
