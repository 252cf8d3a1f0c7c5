/** One page of a list of the payment or the wallet API. */
export interface PageOf<Entry> {
  /** Entries a page. */
  readonly paginate_by: number;
  /** Entries on all pages. */
  readonly count: number;
  readonly results: readonly Entry[];
}
