import { RecommendationJson } from '@modules/shared/models/offer-json';
import { World, WorldMatch } from './world';

type Subject = Pick<RecommendationJson, 'category' | 'subject_id'>;

const league = (id: number): Subject => ({ category: 'league', subject_id: id });

/** What the operator recommends now: leagues and matches, some of which may be gone by the time they are looked up. */
export function recommendations(world: World): RecommendationJson[] {
  const coming = (leagueId: number): Subject[] => events(world, leagueId, ({ state }) => state.is_pre);
  const live = (leagueId: number): Subject[] => events(world, leagueId, ({ state }) => state.is_live);
  return [
    ...group('regular', '', [
      ...coming(507).slice(0, 1),
      league(507),
      league(504),
      league(908),
      ...live(507).slice(0, 1),
      league(941),
      // This cup has no matches now, and the last league has left the offer.
      league(914),
      league(499),
    ]),
    ...group('regular', 'top', [...live(504).slice(0, 1), ...coming(504).slice(0, 1), ...coming(916).slice(0, 1)]),
    ...group('regular', 'Futebol europeu', [league(919), league(923), ...coming(912).slice(0, 1)]),
    ...group(
      'regular',
      'ao vivo',
      events(world, 952, ({ streams }) => !!streams?.enabled).map((event) => ({ ...event, category: 'stream' })),
    ),
    ...group('esport', '', [league(1001), league(1009), ...coming(1001).slice(0, 1)]),
    ...group('esport', 'Cyber futebol', [league(1006), league(1005)]),
  ];
}

function group(type: string, subcategory: string, subjects: readonly Subject[]): RecommendationJson[] {
  return subjects.map((subject, index) => ({
    ...subject,
    subcategory,
    recommendation_type: type,
    position: index + 1,
  }));
}

/** The open matches of a league, the next one first. */
function events(world: World, leagueId: number, isWanted: (match: WorldMatch['match']) => boolean): Subject[] {
  return [...world.matches.values()]
    .map(({ match }) => match)
    .filter(
      (match) =>
        match.sports_groups_ids[2] === leagueId &&
        match.away?.length !== 0 &&
        match.state.status === 'open' &&
        isWanted(match),
    )
    .sort((a, b) => a.date.localeCompare(b.date))
    .map((match) => ({ category: 'event', subject_id: match.match_id }));
}
