/*
 * Builds one state object for each bet type when the service is created and looks them up by type.
 * The objects are shared and writable, so whoever injects the service sees the same flags.
 */
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetType } from '../../enums/bet-type.enum';
import { TypeState } from '../../models/type-state';

const MAX_NUMBER_OF_BETS = 20;
const MAX_NUMBER_OF_SYSTEM_BETS = 8;

/** How many bets each type takes. */
@Injectable({ providedIn: 'root' })
export class TypeStateService {
  /** One for each type, in the order of `BetType`. `TypeService` writes on them. */
  readonly typeStates: readonly TypeState[];

  constructor() {
    // `||` also replaces a configured 0 by 20. The setting doesn't reach the system type, which
    // keeps its own 8.
    const max = inject(EnvironmentHelper).config.customEnvironment?.betslip?.maxNumberOfBets || MAX_NUMBER_OF_BETS;
    const bounds = { active: false, disabled: false };
    this.typeStates = [
      { ...bounds, id: BetType.Single, name: 'Single', minNumberOfBets: 0, maxNumberOfBets: max },
      { ...bounds, id: BetType.Combi, name: 'Combi', minNumberOfBets: 2, maxNumberOfBets: max },
      { ...bounds, id: BetType.System, name: 'System', minNumberOfBets: 2, maxNumberOfBets: MAX_NUMBER_OF_SYSTEM_BETS },
    ];
  }

  getTypeState(type: BetType): TypeState | undefined {
    return this.typeStates.find(({ id }) => id === type);
  }
}
