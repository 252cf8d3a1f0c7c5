import { sports } from './catalogue/sports';

/** The first generation knows every record by a number; the root of the sports tree is a group there, too. */
export const rootNumber = 1;

export function groupNumber(groupId: number | null): number {
  return groupId === null ? rootNumber : (sports.find(({ id }) => id === groupId)?.number ?? groupId);
}

/** null for the root. */
export function groupIdOf(number: number): number | null {
  return number === rootNumber ? null : (sports.find((sport) => sport.number === number)?.id ?? number);
}

/** "bc:7001002" is 7001002. */
export function marketNumber(marketId: string): number {
  return Number(marketId.slice(marketId.indexOf(':') + 1));
}

/** "7001002-3" is 700100203. */
export function selectionNumber(selectionId: string): number {
  const [market = '', place = 0] = selectionId.split('-');
  return 100 * marketNumber(market) + Number(place);
}

export function selectionIdOf(number: number): string {
  return `${Math.floor(number / 100)}-${number % 100}`;
}
