/** What a user has done, and can do, with the parts of a promotion's picture. Each list holds CSS selectors. */
export interface ImagePromotion {
  readonly used_elements?: readonly string[];
  readonly clicked_elements?: readonly string[];
  readonly available_elements?: readonly string[];
  /** Empty for guests. */
  readonly clickable_elements?: readonly string[];
}

export interface AssignedPromotion {
  /** Whether this press was the one by which the user takes part. */
  readonly created?: boolean;
}
