/**
 * Names the two kinds of recommendations that are asked for separately.
 */
export enum RecommendationType {
  regular = 'regular',
  esport = 'esport',
}
