/*
 * Picks matches and their markets out of a world for the routes of the offer. The texts of a query
 * become conditions, and the matches that meet them come back as a new array in the order of their
 * dates, from which the other functions take records and open markets. The search starts from the
 * same list with an empty query, then compares names.
 */
import { MarketJson, MatchesPackageJson, MatchJson } from '@modules/shared/models/offer-json';
import { Query, listOf } from '../http/question';
import { World, WorldMatch } from '../world';

/** The matches that a query describes, the next one first. Closed ones only show to those who name them. */
export function findMatches(world: World, query: Query): WorldMatch[] {
  // A key that is there but empty gives an empty set, which matches nothing; a missing key gives
  // undefined, and then closed matches are left out instead.
  const ids = query['matches_ids'] === undefined ? undefined : new Set(listOf(query['matches_ids']));
  const groups = listOf(query['sports_groups_ids'] ?? query['competition_id']).map(Number);
  // A missing or unreadable date parses to NaN, which is falsy, so that end of the range stays
  // open.
  const from = Date.parse(query['date_from'] ?? '') || -Infinity;
  const to = Date.parse(query['date_to'] ?? '') || Infinity;
  const found = [...world.matches.values()].filter(({ match }) => {
    const start = Date.parse(match.date);
    return (
      (ids ? ids.has(match.match_id) : match.state.status !== 'closed') &&
      isWanted(query['is_live'], match.state.is_live) &&
      isWanted(query['is_pre'], match.state.is_pre) &&
      (groups.length === 0 || groups.some((id) => match.sports_groups_ids.includes(id))) &&
      start >= from &&
      start <= to &&
      (query['tv_stream_booked'] !== 'true' || match.streams?.enabled === true)
    );
  });
  // A missing limit becomes NaN, and NaN or 0 turns into undefined, with which slice keeps the
  // whole list.
  return found.sort((a, b) => a.match.date.localeCompare(b.match.date)).slice(0, Number(query['limit']) || undefined);
}

function isWanted(wish: string | undefined, value: boolean): boolean {
  return wish === undefined || wish === String(value);
}

export function recordsOf(matches: readonly WorldMatch[]): MatchJson[] {
  return matches.map(({ match }) => match);
}

export function openMarkets({ markets }: WorldMatch): MarketJson[] {
  return [...markets.values()].filter(({ state }) => state.status !== 'closed');
}

/** The markets that match lists show in their columns. */
export function columnMarkets(match: WorldMatch): MarketJson[] {
  return openMarkets(match).filter((market) => market.primary_column);
}

export function packageOf(matches: readonly WorldMatch[]): MatchesPackageJson {
  return { matches: recordsOf(matches), primary_column_markets: matches.flatMap(columnMarkets) };
}

const mostFound = 100;

/** Live and coming matches in which a side or the league is called so; case, accents and outer blanks don't matter. */
export function searchMatches(world: World, text: string): MatchJson[] {
  const wanted = plain(text);
  return recordsOf(findMatches(world, {}))
    .filter(({ home = [], away = [], sports_groups_ids: groups }) =>
      [...home, ...away, world.groups.get(groups[2] ?? 0)?.name ?? ''].some((name) => plain(name).includes(wanted)),
    )
    .slice(0, mostFound);
}

/**
 * NFD splits "ê" into "e" and a mark, which is then dropped: " VILA ipe " and "Vila Ipê" both
 * become "vila ipe".
 */
function plain(text: string): string {
  return text.trim().toLowerCase().normalize('NFD').replace(/\p{M}/gu, '');
}
