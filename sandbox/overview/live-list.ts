/*
 * Builds the data for a page of live matches out of the world's maps. liveList picks out the live
 * matches once, settles on a sport and its column of odds, and finds the leagues below that sport
 * in the tree of groups. toLeague and toMatch then turn the records into plain text for display.
 * Nothing is kept between calls, so each answer shows the world at that moment.
 */
import type { MatchStatisticsJson, PrimaryColumnJson, SportsGroupJson } from '@modules/shared/models/offer-json';
import type { World, WorldMatch } from '../world';

/** The live matches of one sport, as the page about the world shows them. */
export interface LiveList {
  readonly sports: readonly Sport[];
  readonly sportId: number;
  /** The market whose odds are shown, and the captions above them. */
  readonly market: string;
  readonly captions: readonly string[];
  readonly leagues: readonly League[];
}

interface Sport {
  readonly id: number;
  readonly name: string;
  readonly label: string;
  readonly live: number;
}

interface League {
  readonly id: number;
  readonly name: string;
  readonly region: string;
  readonly flag: string;
  readonly matches: readonly Match[];
}

interface Match {
  readonly id: string;
  readonly clock: string;
  readonly sides: readonly { readonly name: string; readonly score: string }[];
  readonly odds: readonly { readonly value: string; readonly isOpen: boolean }[];
}

/** Without a sport it is the first one of the offer. */
export function liveList(world: World, wantedSportId?: number): LiveList {
  const live = [...world.matches.values()].filter(
    ({ match }) => match.state.is_live && match.state.status !== 'closed',
  );
  // A match carries the ids of its groups, so this one test serves both for counting by sport and
  // for filling a league.
  const liveIn = (id: number): WorldMatch[] => live.filter(({ match }) => match.sports_groups_ids.includes(id));
  const groups = [...world.groups.values()];
  const sports = groups.filter(({ parent_id }) => parent_id === null);
  const sportId = wantedSportId ?? sports[0]?.sports_group_id ?? 0;
  const column = world.columns.find(({ sports_group_id }) => sports_group_id === sportId);
  // A league lies two steps below its sport. With sport 1 and its region 10, a group whose parent
  // is 10 passes; region 10 itself doesn't, because its parent, the sport, has no parent.
  const leagues = groups.filter(({ parent_id }) => world.groups.get(parent_id ?? 0)?.parent_id === sportId);
  return {
    sports: sports.map(({ sports_group_id: id, name, label }) => ({
      id,
      name,
      label: label ?? '',
      live: liveIn(id).length,
    })),
    sportId,
    market: column?.name ?? '',
    captions: Object.values(column?.columns ?? {}),
    leagues: leagues
      .map((league) =>
        toLeague(league, world.groups.get(league.parent_id ?? 0), liveIn(league.sports_group_id), column),
      )
      .filter(({ matches }) => matches.length > 0),
  };
}

function toLeague(
  { sports_group_id, name }: SportsGroupJson,
  region: SportsGroupJson | undefined,
  matches: readonly WorldMatch[],
  column: PrimaryColumnJson | undefined,
): League {
  return {
    id: sports_group_id,
    name,
    region: region?.name ?? '',
    flag: region?.label ?? '',
    matches: matches.map((match) => toMatch(match, column?.primary_column_id)),
  };
}

function toMatch({ match, statistics, markets }: WorldMatch, columnId: number | undefined): Match {
  const { home = [], away = [] } = match;
  const score = statistics?.total_score;
  // The odds come from the primary market of the shown column. A match without such a market stays
  // in the list, with no odds.
  const market = [...markets.values()].find(
    ({ primary_column, is_primary }) => is_primary && primary_column === columnId,
  );
  // A price is open only while its selection, its market and the match are all open, so suspending
  // the match closes its whole row. A rate of 1.5 is written "1.50".
  return {
    id: match.match_id,
    clock: clock(statistics),
    sides: [
      { name: home.join(' / '), score: String(score?.home ?? '') },
      { name: away.join(' / '), score: String(score?.away ?? '') },
    ],
    odds: (market?.selections ?? []).map(({ rate, status }) => ({
      value: rate?.decimal.toFixed(2) ?? '',
      isOpen: status === 'open' && market?.state.status === 'open' && match.state.status === 'open',
    })),
  };
}

/** The minute, the time left of the period, or the number of the period: what the sport has. */
function clock(statistics: MatchStatisticsJson | null): string {
  if (statistics?.event_type === 'period') {
    return 'int.';
  }
  if (statistics?.current_minute) {
    return `${statistics.current_minute}\``;
  }
  // Cutting three characters turns "00:12:34" into "12:34". The number of the period, such as
  // "2º", is used only when no time left is known.
  return statistics?.remaining_time?.slice(3) ?? (statistics?.current_period ? `${statistics.current_period}º` : '');
}
