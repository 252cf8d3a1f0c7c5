import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { PromotedCompetition } from './promoted-competition';

it('comes from what an editor names, as far as the offer has it; a league counts before a match', () => {
  const leagues = [9, 7].map((id) => new SportsGroupWithCountApi2(id, '', null, null, 1, ''));
  const matches = ['42', 'bc:1'].map((id) => ({ id }) as MatchApi2);
  const items = [{ eventId: 42 }, { leagueId: 7, eventId: 42 }, { leagueId: 8, eventId: 42 }, {}, { eventId: 'bc:1' }];
  const promoted = PromotedCompetition.fromCmsPromoted(items, [leagues, matches]);
  expect(promoted.map(({ league, match }) => league?.id ?? match?.id)).toEqual(['42', 7, 'bc:1']);
});
