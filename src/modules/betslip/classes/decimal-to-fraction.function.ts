/** "28/5" for 5.6. The terms may have a common divisor, which `Fraction` takes out. A value that isn't finite has no text. */
export function decimalToFraction(value: number | null | undefined): string {
  if (value === null || value === undefined || !Number.isFinite(value)) {
    return '';
  }
  let denominator = 1;
  while (!Number.isInteger(value * denominator)) {
    denominator++;
  }
  return `${value * denominator}/${denominator}`;
}
