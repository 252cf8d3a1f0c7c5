/*
 * Compares a stake with what the player's limits leave at the given time, first for losses, then
 * for wagers and single bets, and refuses at the first one exceeded.
 */
import { BetslipResponseErrorCodesEnum as Code } from '@modules/betslip/enums/betslip-response-error-codes.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { refuse } from '../http/refusals';
import type { PlayerLimits } from '../user/player-limits';

/** Refuses a stake that is above what the player's own limits leave. */
export function checkLimits(limits: PlayerLimits, stake: number, now: number): void {
  if (stake > limits.left(MyLimitType.LOST, now)) {
    refuse({
      code: Code.LOSS_LIMIT_REACHED,
      title: 'Limite de perda',
      detail: 'Com esta aposta você pode passar do seu limite de perda.',
    });
  }
  // The tighter limit counts: with 80 and 50 left, a stake of 60 is refused and the message names
  // 50.00, while exactly 50 passes.
  const left = Math.min(limits.left(MyLimitType.WAGER, now), limits.left(MyLimitType.SINGLE_BET, now));
  if (stake > left) {
    refuse({
      title: 'Limite de apostas',
      detail: `Esta aposta passa do seu limite. Você ainda pode apostar ${left.toFixed(2)} BRL.`,
    });
  }
}
