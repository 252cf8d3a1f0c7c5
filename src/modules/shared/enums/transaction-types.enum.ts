/** The directions of a payment transaction. */
export enum TransactionTypes {
  deposit = 'D',
  withdrawal = 'W',
}
