import { MatchApi2 } from '@modules/shared/models/match-api2';

/** Whether both records, the earlier one first, are of one match that has not begun between them. */
export function isSameStage(a: MatchApi2, b: MatchApi2): boolean {
  return a.id === b.id && (a.state.isLive || !b.state.isLive);
}
