import { selectTopFivePromotedMatches } from '@modules/matches-container/top-five-promoted/select-top-five-promoted-matches';
import { MatchVizuType } from '@modules/shared/enums/match-vizu-type.enum';
import { Match } from '@modules/shared/models/match';
import { LEAGUE, REGION, SPORT } from './classic-match-order';

/** What a list leaves of its matches. What isn't named narrows nothing. */
export interface MatchesFilter {
  readonly isLive: boolean;
  /** In how the matches can be watched: one of these ways is enough. */
  readonly pictures?: readonly MatchVizuType[];
  /** Where the user is, which decides about streams. */
  readonly country?: string | null;
}

/** No list shows matches that are over or hidden. */
export function filterMatches(matches: readonly Match[], filter: MatchesFilter): Match[] {
  const { isLive, pictures = [], country } = filter;
  const canBeWatched: Readonly<Record<MatchVizuType, (match: Match) => boolean>> = {
    vizu: ({ livescoreproId }) => !!livescoreproId,
    twitch: ({ hasTwitch }) => !!hasTwitch,
    tv: ({ tvStreamExist, tvStreamCountries }) =>
      !!tvStreamExist && !!country && !!tvStreamCountries?.includes(country),
  };
  return matches.filter(
    (match) =>
      match.isVisible &&
      (isLive ? match.isLive : match.isPre) &&
      (pictures.length === 0 || pictures.some((type) => canBeWatched[type](match))),
  );
}

/** A region is named by its label. Nothing stands for all. */
export function filterBySportAndRegion(
  matches: readonly Match[],
  sportId: number | undefined,
  region: string | null | undefined,
): Match[] {
  return matches.filter(
    ({ sportsGroups }) =>
      (!sportId || sportsGroups[SPORT]?.id === sportId) && (!region || sportsGroups[REGION]?.label === region),
  );
}

/** The next matches of the promoted leagues, about `limit` of each sport. */
export function selectPromotedMatches(matches: readonly Match[], leaguesIds: readonly number[], limit = 0): Match[] {
  const candidates = matches.flatMap((match) => {
    const { date, marketsCount, sportsGroups } = match;
    const [discipline, league] = [sportsGroups[SPORT], sportsGroups[LEAGUE]];
    return discipline && league ? { match, date, marketsCount, discipline, league } : [];
  });
  return selectTopFivePromotedMatches(limit, leaguesIds, candidates).map(({ match }) => match);
}
