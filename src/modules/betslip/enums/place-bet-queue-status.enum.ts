export enum PlaceBetQueueStatus {
  processing,
  error,
  success,
  /** Gone for everybody who reads the queue. */
  softDelete,
}
