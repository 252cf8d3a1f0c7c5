import { Match } from '@modules/shared/models/match';

/** An instant in ISO form; an empty text sets no bound. A function is asked anew for each request. */
export type DateBound = string | (() => string);

/** Which matches of the first-generation offer a list holds. */
export interface MatchesListOptions {
  readonly isLive?: boolean;
  /** The most important matches of all sports. */
  readonly top?: boolean;
  /** Of the most important ones. A live list with a limit takes no new matches between its answers. */
  readonly limit?: number;
  /** Sports, regions or leagues. None at all stand for the whole offer. */
  readonly sportsGroupsId?: readonly number[];
  /** The sports group that the page belongs to; 1 is the whole offer. */
  readonly parentId?: number;
  readonly dateFrom?: DateBound;
  readonly dateTo?: DateBound;
  /** Narrows which matches of these sports groups join the list when they begin. */
  readonly admits?: (match: Match) => boolean;
}
