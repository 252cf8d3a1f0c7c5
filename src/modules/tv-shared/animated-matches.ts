import { ParamMap } from '@angular/router';
import { Match } from '@modules/shared/models/match';

/**
 * The live matches that can be shown as an animation. Main screen and animations both ask here: if they differed, each
 * would call the other without end.
 */
export function findAnimatedMatches(matches: readonly Match[]): readonly Match[] {
  return matches.filter(({ isLive, isVisible, livescoreproId }) => isLive && isVisible && !!livescoreproId);
}

/** The sport that a screen's address names; none stands for all of them. */
export function readSports(params: ParamMap): readonly number[] {
  const id = Number(params.get('sport'));
  return id > 0 ? [id] : [];
}
