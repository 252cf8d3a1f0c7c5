/** An amount as it is typed, with a point and at most two decimals: a comma counts as the point. */
export function cutDecimals(text: string): string {
  const [whole = '', ...decimals] = text.replaceAll(',', '.').split('.');
  return decimals.length > 0 ? `${whole}.${decimals.join('').slice(0, 2)}` : whole;
}
