/*
 * Checks how lists are narrowed by state, ways to watch, sport and region, and how promoted
 * matches are picked. The cases compare ids, so both the choice and the order of the matches
 * count.
 */
import { MatchVizuType } from '@modules/shared/enums/match-vizu-type.enum';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { filterBySportAndRegion, filterMatches, selectPromotedMatches } from './filter-matches';

const group = (id: number) => new SportsGroup({ id, label: `label-${id}` });
/**
 * The three groups stand for sport, region and league, in that order. `fields` is spread last and
 * so overrides the defaults.
 */
const match = (id: number, fields: Partial<Match> = {}, groups: readonly number[] = [1, 2, 3]) =>
  new Match({ id, isVisible: true, isLive: true, isPre: false, sportsGroups: groups.map(group), ...fields });
const ids = (matches: readonly Match[]) => matches.map(({ id }) => id);

const { tv, vizu, twitch } = MatchVizuType;
const matches = [
  match(1, { livescoreproId: '7' }),
  match(2, { tvStreamExist: true, tvStreamCountries: ['BR'] }),
  match(3, { tvStreamExist: true, tvStreamCountries: ['PT'] }),
  match(4, { hasTwitch: true }),
  match(5, { isLive: false, isPre: true }),
  match(6, { isLive: false }),
  match(7, { isVisible: false }),
];

// Match 6 is neither live nor coming and match 7 is hidden, so no row expects them. With the
// country BR, match 2 passes by its stream and match 1 by its `livescoreproId`, while match 3
// streams to PT only.
it.each([
  ['live matches', { isLive: true }, [1, 2, 3, 4]],
  ['coming matches', { isLive: false }, [5]],
  ['any of the ways to watch', { isLive: true, pictures: [tv, vizu], country: 'BR' }, [1, 2]],
  ['no stream without a country', { isLive: true, pictures: [tv, twitch] }, [4]],
])('a list is narrowed to %s', (_, filter, left) => {
  expect(ids(filterMatches(matches, filter))).toEqual(left);
});

it('sport and region narrow a list together', () => {
  const places = [match(1), match(2, {}, [1, 4, 5]), match(3, {}, [6, 2, 7])];
  const left = (sportId?: number, region?: string) => ids(filterBySportAndRegion(places, sportId, region));
  expect([left(), left(1), left(undefined, 'label-2'), left(1, 'label-2')]).toEqual([[1, 2, 3], [1, 2], [1, 3], [1]]);
});

it('promoted leagues share the places of their sport', () => {
  const coming = (id: number, league: number) =>
    match(id, { marketsCount: 1, date: `2026-05-0${id}T12:00:00Z` }, [1, 2, league]);
  // Both places go to one sport: league 4 is named first and has only match 4, so match 1 of
  // league 3 takes the second.
  const all = [coming(1, 3), coming(2, 3), coming(3, 3), coming(4, 4), coming(5, 5)];
  expect(ids(selectPromotedMatches(all, [4, 3], 2))).toEqual([4, 1]);
  expect(selectPromotedMatches(all, [], 2)).toEqual([]);
});
