import { Matches } from '@modules/matches-container/selectors/match-groups';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { SearchType } from './search-type.enum';

/** The ids of the found matches that each filter shows, in the order of the answer. */
export type FoundMatchesIds = Readonly<Record<SearchType, readonly string[]>>;

export const NOTHING_FOUND: FoundMatchesIds = {
  [SearchType.all]: [],
  [SearchType.leagues]: [],
  [SearchType.teams]: [],
};

/**
 * The text counts as typed, with its blanks and accents; only capitals make no difference.
 * An empty one leaves the former leagues and teams as they were.
 */
export function narrowMatches(matches: Matches, text: string, former = NOTHING_FOUND): FoundMatchesIds {
  const all = pluck(matches, 'id');
  if (!text) {
    return { ...former, [SearchType.all]: all };
  }
  const wanted = text.toLocaleLowerCase();
  const holdsText = (name: string | undefined) => !!name?.toLocaleLowerCase().includes(wanted);
  const inLeagues = matches.filter(({ league }) => holdsText(league.name));
  const ofTeams = matches.filter(({ participants }) => holdsText(participants.home) || holdsText(participants.away));
  return {
    [SearchType.all]: all,
    [SearchType.leagues]: pluck(inLeagues, 'id'),
    [SearchType.teams]: pluck(ofTeams, 'id'),
  };
}
