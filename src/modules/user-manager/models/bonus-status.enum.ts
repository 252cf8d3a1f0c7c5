/** The raw status of a bonus. */
export enum BonusStatus {
  active = 'A',
  canceled = 'C',
  completed = 'E',
}

/** Where a bonus moves in the queue. */
export enum BonusQueueDirection {
  TOP = -1,
  DOWN = 1,
}

/** The lists of an account's bonuses. */
export enum BonusListKind {
  queue = 'queue',
  freespin = 'freespin',
  active = 'active',
}
