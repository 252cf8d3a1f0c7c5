import { ParamMap } from '@angular/router';
import { readSports } from '@modules/tv-shared/animated-matches';

const MINUTE = 60_000;
/** In milliseconds: browsers count no further. */
const LONGEST_TIME = 2 ** 31 - 1;

/** What the address of a shop's screen says of its animations. */
export interface VisualizationSettings {
  /** Whose matches are shown; none stands for all of them. */
  readonly sports: readonly number[];
  /** In milliseconds: how long each match is shown. */
  readonly period: number;
  /** With which of the matches the first round begins. */
  readonly startFrom?: number;
  /** What stands beside the animation: a column, which holds the markets of the match if this is "matchMarkets". */
  readonly right?: string;
  /** What stands below it: "sportMarkets" for the other matches of the sport. */
  readonly bottom?: string;
}

export function readVisualizationSettings(query: ParamMap): VisualizationSettings {
  const minutes = Number(query.get('minutesToShift'));
  const startFrom = query.get('startFrom') ?? '';
  return {
    sports: readSports(query),
    period: Math.min((minutes > 0 ? minutes : 1) * MINUTE, LONGEST_TIME),
    startFrom: /^\d+$/.test(startFrom) ? Number(startFrom) : undefined,
    right: query.get('right') || undefined,
    bottom: query.get('bottom') || undefined,
  };
}
