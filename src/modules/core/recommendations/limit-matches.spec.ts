import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupCountApi2 } from '@modules/shared/models/sports-group-count-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { limitMatches } from './limit-matches';
import { RecommendedCompetition } from './recommended-competition';

const match = new RecommendedCompetition({} as MatchApi2, null, '');
const league = (count: number) =>
  new RecommendedCompetition(
    null,
    new SportsGroupWithCountApi2(1, '', new SportsGroupCountApi2(count), null, 1, ''),
    '',
  );

it('stays below the limit over all groups', () => {
  const [five, four, none] = [league(5), league(4), league(0)];
  expect(limitMatches([[match, five, four], [none], [match]], 10)).toEqual([[match, five], [match]]);
});
