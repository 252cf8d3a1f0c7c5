import { Participants } from '@modules/shared/models/participants';
import { ResultStatus } from './result-status.enum';

export interface ResultSport {
  readonly id: number | string;
  readonly name: string;
  readonly label: string;
  readonly position: number;
  /** "virtual" for a virtual sport. */
  readonly type?: string;
}

export interface ResultMatch {
  readonly id: number | string;
  readonly date: string;
  /** What a virtual match is called, also without participants. */
  readonly name?: string;
  readonly participants?: Participants;
  readonly region?: string;
  readonly sport?: string;
  readonly competition?: number;
}

export interface ResultSelection {
  readonly id: number | string;
  readonly marketId: number | string;
  readonly marketName: string;
  readonly name: string;
  /** The name of a `ResultStatus`; empty for one that nobody knows. */
  readonly result: string;
  readonly updated: string;
}

export interface ResultSportJson {
  readonly sport_id: number;
  readonly sport_type: string;
  readonly name: string;
  readonly label: string;
  readonly position: number;
}

export interface ResultMatchJson {
  readonly match_id: string;
  readonly date: string;
  readonly home: string;
  readonly away: string;
  readonly region_names: string;
  readonly sport: string;
}

export interface ResultMarketJson {
  readonly name: string;
  readonly selections: readonly ResultSelectionJson[];
}

export interface ResultSelectionJson {
  readonly selection_id: string;
  readonly market_id: string;
  readonly name: string;
  readonly outcome: number;
  readonly updated: string;
}

export function resultSport({ sport_id: id, sport_type: type, name, label, position }: ResultSportJson): ResultSport {
  return { name, label, position, id, type };
}

export function resultMatch({
  match_id: id,
  date,
  home,
  away,
  region_names: region,
  sport,
}: ResultMatchJson): ResultMatch {
  const sides = [home, away].filter(Boolean);
  // A race has none, and is called after its sport.
  return {
    competition: 0,
    date,
    id,
    name: sides.join(' vs ') || sport,
    participants: sides.length > 0 ? new Participants(home, away) : undefined,
    region,
    sport,
  };
}

export function resultSelections({ name: marketName, selections }: ResultMarketJson): ResultSelection[] {
  return selections.map(({ selection_id: id, market_id: marketId, name, outcome, updated }) => ({
    id,
    marketId,
    marketName,
    name,
    result: ResultStatus[outcome] ?? '',
    updated,
  }));
}
