import { getTimeFilterEnd } from '@modules/shared/time-filters/get-time-filter-end';

/** Which matches a level counts. */
export type SportsGroupsCountKey = 'live' | 'prematch';

/** What a screen wants of every level that it shows. */
export interface SportsGroupsGridViewOptions {
  /** Leaves out groups without matches. */
  readonly filterEmptyCount: boolean;
  readonly liveMode?: boolean;
  /** Only e-sport disciplines at the top level. */
  readonly esportMode?: boolean;
}

/** One level of the sports tree, with the filters of its address. */
export interface SportsGroupsGridViewConfig extends SportsGroupsGridViewOptions {
  /** The group whose children are shown; null for the disciplines. */
  readonly parentId: number | null;
  /** Both filters as the address has them. */
  readonly timeFilterHourValue?: string;
  readonly hasTvFilterValue?: string;
  readonly countKey?: SportsGroupsCountKey;
}

/** Whether the address narrows the level, so that its matches have to be counted anew. */
export function isFiltered({ timeFilterHourValue, hasTvFilterValue }: SportsGroupsGridViewConfig): boolean {
  return !!getTimeFilterEnd(timeFilterHourValue) || !!hasTvFilterValue;
}
