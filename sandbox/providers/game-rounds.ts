/*
 * Takes a stake of 10 from the session's purse and pays 25 whenever the number of stakes booked
 * there, this one included, is even.
 */
import { refuse } from '../http/refusals';
import type { Session } from '../user/sessions';

const STAKE = 10;
const PRIZE = 25;

/** One round of any virtual game: every second one wins. */
export function playRound({ account: { purse } }: Session, time: string): { readonly won: number } {
  if (purse.holds('real') < STAKE) {
    refuse('Saldo insuficiente.');
  }
  purse.book('stake', STAKE, time);
  const won = purse.bookings.filter(({ kind }) => kind === 'stake').length % 2 === 0 ? PRIZE : 0;
  if (won > 0) {
    purse.book('win', won, time);
  }
  return { won };
}
