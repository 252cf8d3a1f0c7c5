import { roundStake } from '@modules/shared/helpers/round-stake';
import { floorStake, isNumeric } from './betslip-amounts';

/** How all of the betslip rounds amounts. */
export class BetslipBaseClass {
  isNumeric(value: unknown): boolean {
    return isNumeric(value);
  }

  /** To the nearest cent. */
  roundStake(amount: number): number {
    return roundStake(amount);
  }

  /** To the cent below. */
  floorStake(amount: number): number {
    return floorStake(amount);
  }
}
