import { chunk } from '@modules/shared/helpers/pure-utils';

export type Id = string | number;

/** In the order of their texts, so that equal sets give equal addresses: 10 stands before 9. */
export function sortIds(ids: readonly Id[]): string[] {
  return ids.map(String).sort();
}

export function joinSorted(ids: readonly Id[]): string {
  return sortIds(ids).join(',');
}

export function withoutEmptyIds<T extends Id>(ids: readonly T[]): T[] {
  return ids.filter((id) => !!id);
}

/** Joined lists of the sorted ids, each with about `budget` characters of ids, so that addresses stay short. */
export function chunkIds(ids: readonly Id[], budget: number): string[] {
  const sorted = sortIds(ids);
  const longest = Math.max(...sorted.map(({ length }) => length));
  return chunk(sorted, budget / longest).map((piece) => piece.join(','));
}
