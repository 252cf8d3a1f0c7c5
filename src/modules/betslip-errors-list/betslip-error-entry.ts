import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { EError } from './betslip-error.enum';

/** One notice of the betslip. `ErrorsService` changes the entries in place. */
export interface BetslipErrorEntry {
  readonly id: EError;
  /** Whether the user may close it. */
  readonly closeable: boolean;
  visible: boolean;
  /** Only of the notices that each bet type shows for itself. */
  readonly showOnBetslipType?: Partial<Record<BetType, boolean>>;
}
