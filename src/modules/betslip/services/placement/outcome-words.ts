/*
 * Holds the Portuguese words for how a bet has ended, and finds the reason of a refusal by its
 * error code.
 */
import { BetslipResponseErrorCodesEnum } from '../../enums/betslip-response-error-codes.enum';
import { PlaceBetQueueEntry } from '../../models/place-bet-queue-entry';

const { RATES_CHANGED, LOSS_LIMIT_REACHED, STAKE_LIMIT, SELECTION_SUSPENDED } = BetslipResponseErrorCodesEnum;

export const PLACED = 'aposta foi feita';
export const REFUSED = 'aposta cancelada';

const REASONS: ReadonlyMap<number | string | undefined, string> = new Map<number | string, string>([
  [RATES_CHANGED, 'Cotações foram alteradas'],
  [LOSS_LIMIT_REACHED, 'O usuário excedeu o limite de perdas'],
  [STAKE_LIMIT, 'A aposta está baixo do valor mínimo'],
  [SELECTION_SUSPENDED, 'A seleção está suspensa'],
]);

/** Why a bet was refused, where there is a word for it. */
export function reasonOf({ errorCode }: PlaceBetQueueEntry): string | undefined {
  // An unlisted or absent code gives undefined. Keys are compared with their type, so a code must
  // come as the enum has it.
  return REASONS.get(errorCode);
}
