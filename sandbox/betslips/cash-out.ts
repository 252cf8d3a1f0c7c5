import { World } from '../world';
import { betRecord, statusOf } from './bet-record';
import { earlyCashoutOf } from './early-cashout';
import { Ticket } from './ticket';

/** The order of a player, or that of a shop which pays out a bet. */
export interface CashoutOrder {
  readonly cashout_type?: string;
  readonly early_amount?: number;
  readonly printer_width?: number;
}

/** Pays a bet out. Gives false when the order doesn't fit the bet as it is now. */
export function cashOut(ticket: Ticket, order: CashoutOrder, world: World): boolean {
  if (order.early_amount !== undefined) {
    const { active, amount } = earlyCashoutOf(ticket, world);
    if (order.cashout_type !== 'currentSession' || !active || amount !== order.early_amount) {
      return false;
    }
    ticket.payout = { label: 'early cashout', amount };
    return true;
  }
  if (order.printer_width === undefined || !order.cashout_type || !['won', 'return'].includes(statusOf(ticket))) {
    return false;
  }
  ticket.payout = { label: 'paid', amount: betRecord(ticket, world, 2).payout.gross };
  return true;
}
