/** What the editors have written for search engines about one league or match. */
export interface SeoExtraEntry {
  readonly leagueId?: number;
  readonly matchId?: number | string;
  readonly metaTitle?: string;
  readonly metaDescription?: string;
  /** HTML. */
  readonly content?: string;
}
