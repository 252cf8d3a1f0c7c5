/** How far the device's clock is behind the operator's, in milliseconds; below 0 when it is ahead. */
let delay = 0;

/** To be called with the time that an answer of the operator tells, as soon as it is here. */
export function learnOperatorTime(time: number): void {
  if (!isNaN(time)) {
    delay = time - Date.now();
  }
}

/** What the operator's clock showed when the device's showed the given time. */
export function toOperatorTime(time: number): number {
  return time + delay;
}

/**
 * What time it is for the operator, in milliseconds. People's clocks are wrong by minutes or days, so whatever is compared
 * with the times of matches, bets, bonuses and the like is compared with this.
 */
export function operatorNow(): number {
  return toOperatorTime(Date.now());
}
