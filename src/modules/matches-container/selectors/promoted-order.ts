import { MatchApi2 } from '@modules/shared/models/match-api2';
import { Observable } from 'rxjs';
import { Matches, MatchesGroups, MatchesGroups2 } from './match-groups';

/** What the operator puts forward, in its order. */
export interface PromotedEvents {
  getRecommendedLeaguesApi(): Observable<readonly number[]>;
  getRecommendedMatchesApi(): Observable<readonly string[]>;
}

/** The leagues that the operator has chosen for a page of its own. */
export interface CustomPageLeagues {
  getLeaguesWithTimeFilter(): Observable<readonly { readonly id: number }[]>;
}

/**
 * First the promoted matches, then one match of each promoted league, then the others, each in the order of the ids.
 * Grouping by league afterwards brings the whole promoted leagues forward.
 */
export function putPromotedFirst(
  matches: Matches,
  leaguesIds: readonly number[],
  matchesIds: readonly string[],
): Matches {
  return bringForward(
    bringForward(matches, leaguesIds, ({ league }) => league.id),
    matchesIds,
    ({ id }) => id,
  );
}

/** For each id in turn, the first match that it names. */
function bringForward<Id>(matches: Matches, ids: readonly Id[], idOf: (match: MatchApi2) => Id): Matches {
  const rest = [...matches];
  const front = ids.flatMap((id) => {
    const index = rest.findIndex((match) => idOf(match) === id);
    return index === -1 ? [] : rest.splice(index, 1);
  });
  return [...front, ...rest];
}

/** Inside each discipline, the matches of the given leagues come first, in the order of the ids. */
export function putLeaguesFirstInDisciplines(disciplines: MatchesGroups, leaguesIds: readonly number[]): MatchesGroups {
  return disciplines.map((matches) => putFirst(matches, leaguesIds, ({ league }) => league.id));
}

/** Inside each discipline, the regions that hold one of the given leagues come first, in the order of the ids. */
export function putRegionsFirstInDisciplines(
  disciplines: MatchesGroups2,
  leaguesIds: readonly number[],
): MatchesGroups2 {
  return disciplines.map((leagues) => {
    const regionsIds = leaguesIds.flatMap((id) =>
      leagues.filter(([match]) => match?.league.id === id).map(([match]) => match?.region.id),
    );
    return putFirst(leagues, regionsIds, ([match]) => match?.region.id);
  });
}

/** The leagues of each discipline stand in the order of the ids, and so does the discipline of the first one. */
export function putLeaguesInOrder(disciplines: MatchesGroups2, leaguesIds: readonly number[]): MatchesGroups2 {
  const ordered = disciplines.map((leagues) => putFirst(leagues, leaguesIds, ([match]) => match?.league.id));
  return putFirst(ordered, leaguesIds, ([league]) => league?.[0]?.league.id);
}

/** Entries with one of the ids come first, in the order of the ids. The others keep theirs. */
export function putFirst<Entry, Id>(
  entries: readonly Entry[],
  ids: readonly Id[],
  idOf: (entry: Entry) => Id,
): readonly Entry[] {
  const ranks = new Map(ids.map((id, index) => [id, index] as const).reverse());
  const rankOf = (entry: Entry) => ranks.get(idOf(entry)) ?? ids.length;
  return [...entries].sort((a, b) => rankOf(a) - rankOf(b));
}
