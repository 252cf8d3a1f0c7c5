export class MatchHelper {
  /** The key of a column choice: the group's id or index, then the index of the column. */
  static getIdentifier(...parts: readonly (number | string)[]): string {
    return parts.join('');
  }
}
