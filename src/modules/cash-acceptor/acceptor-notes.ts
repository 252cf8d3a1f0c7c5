import { AcceptorStatusEntry, AcceptorTransaction } from '@modules/core/api/terminal/terminal-host';

/** What the host has signed of one note. One that can't be read counts as a note of no value. */
export function readTransaction({ signed_data: text }: AcceptorStatusEntry): AcceptorTransaction {
  try {
    return JSON.parse(text) as AcceptorTransaction;
  } catch (error) {
    console.error('[CashAcceptor] unreadable transaction', error);
    return { deposit_value: 0 };
  }
}

/** What the operator has yet to book. Notes that don't say so are none of its business. */
export function findOpenNotes(status: readonly AcceptorStatusEntry[]): AcceptorStatusEntry[] {
  return status.filter((entry) => readTransaction(entry).server_confirmed === false);
}

export function sumNotes(notes: readonly AcceptorTransaction[]): number {
  return toCents(notes.reduce((sum, { deposit_value: value }) => sum + (Number(value) || 0), 0));
}

/** Amounts of money that were added up. */
export function toCents(amount: number): number {
  return Math.round(amount * 100) / 100;
}
