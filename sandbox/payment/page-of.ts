import type { PageOf } from '@modules/user-manager/models/page-of';

const ENTRIES = 10;

/** One page of a list; without a number the first. */
export function pageOf<Entry>(list: readonly Entry[], page = '1'): PageOf<Entry> {
  const start = (Number(page) - 1) * ENTRIES;
  return { paginate_by: ENTRIES, count: list.length, results: list.slice(start, start + ENTRIES) };
}
