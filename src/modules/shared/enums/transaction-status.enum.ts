/** The states of a payment transaction in the wallet history. */
export enum TransactionStatus {
  CREATED = 0,
  PENDING = 1,
  COMPLETED = 2,
  CANCELLED = 3,
  FAILED = 4,
  CONFIRMED = 6,
  PREPARING = 7,
  EXECUTED = 8,
}
