/** The groups that an address names, from the sport down: the numbers after "--", or all numbers where it has none. */
export function readSportsGroupsIds(segments: readonly string[]): number[] {
  return segments
    .slice(segments.indexOf('--') + 1)
    .map(Number)
    .filter(Boolean);
}
