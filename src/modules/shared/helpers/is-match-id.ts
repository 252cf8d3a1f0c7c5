/** Whether the part of an address is a match's id of the second generation, such as "bc:7001". */
export function isMatchId(part: string): boolean {
  return /^(bc|bg|m):/.test(part);
}
