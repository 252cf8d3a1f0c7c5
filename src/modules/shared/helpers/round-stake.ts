/** Rounds an amount to cents. The small addition lifts halves that binary numbers keep just below: 1.005 is 1.01. */
export function roundStake(amount: number): number {
  return Math.round((amount + 0.00001) * 100) / 100;
}
