import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';

/** What the editors have written for search engines about one league or match. */
export interface SeoExtraEntry {
  readonly leagueId?: number;
  readonly matchId?: number | string;
  readonly metaTitle?: string;
  readonly metaDescription?: string;
  /** HTML. */
  readonly content?: string;
}

/** The entries of the editors' file, which may be blank or hold anything. */
export function readSeoExtras(file: unknown): readonly SeoExtraEntry[] {
  return entriesOf(file, isObject);
}
