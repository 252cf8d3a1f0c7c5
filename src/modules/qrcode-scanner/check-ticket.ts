import { operatorNow } from '@modules/shared/helpers/operator-time';
import type { MyBet } from '@modules/shared/models/my-bet';

export const WRONG_TICKET = 'Código do bilhete incorreto.';
const EXPIRED_TICKET = 'Este bilhete está expirado.';
/** Bets have codes of either length. */
const CODE_LENGTHS: readonly number[] = [11, 22];

/** What is known of a ticket's bet, and what is wrong with it. An expired one can be printed all the same. */
export interface TicketCheck {
  readonly bet?: MyBet;
  readonly error?: string;
  readonly isExpired?: boolean;
}

export function isBetCode(uuid: string): boolean {
  return CODE_LENGTHS.includes(uuid.length);
}

/** The ticket itself names the same instant as its end. */
export function checkTicket(bet: MyBet, liveTime: number): TicketCheck {
  if (!bet.id) {
    return { error: WRONG_TICKET };
  }
  const isExpired = operatorNow() - Date.parse(bet.created) > liveTime;
  return { bet, isExpired, ...(isExpired && { error: EXPIRED_TICKET }) };
}
