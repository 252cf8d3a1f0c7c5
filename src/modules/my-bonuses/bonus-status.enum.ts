/** The raw status of a bonus. */
export enum BonusStatus {
  active = 'A',
  canceled = 'C',
  completed = 'E',
}

/** Where a bonus moves in the queue. */
export enum QueueMove {
  TOP = -1,
  DOWN = 1,
}
