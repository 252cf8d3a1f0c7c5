import { cashToHandOver } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { formatDate } from '@modules/shared/helpers/date';
import type { MyBet } from '@modules/shared/models/my-bet';

/**
 * Why a payout has failed whose answer was lost: the bet was paid in this shop since. The operator's record names the shop,
 * not the till, so the money may have been handed over already.
 */
export class PayoutInDoubt {
  constructor(readonly bet: MyBet) {}
}

/** What the cashier has to know before the customer gets any money. */
export function doubtOf(bet: MyBet): string {
  const { date = '', location = '' } = bet.merchantData?.payoutInfo ?? {};
  const payout = `${cashToHandOver(bet).toFixed(2)} ${bet.currency}, ${formatDate(date, 'dd/MM/yyyy HH:mm')}, ${location}`;
  return `${payout}. Entregue o dinheiro só se nenhum outro caixa já o entregou.`;
}
