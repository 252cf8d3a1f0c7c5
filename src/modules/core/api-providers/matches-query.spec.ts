import { MatchesQuery, prepareParams } from './matches-query';
import { queryParams } from './offer-client';

describe('the query for matches', () => {
  it.each<[MatchesQuery, Record<string, string>]>([
    [{}, {}],
    [{ isLive: false, hasTv: false, sportsGroupsIds: [0] }, { is_live: 'false' }],
    [
      { isPre: true, hasTv: true, limit: 0 },
      { is_pre: 'true', tv_stream_booked: 'true', limit: '0' },
    ],
    [
      { sportsGroupsIds: [9, 10], matchesIds: ['m:2', 'bc:1'], dateFrom: null, dateTo: new Date('2026-12-24T03:00Z') },
      { sports_groups_ids: '10,9', matches_ids: 'bc:1,m:2', date_to: '2026-12-24T03:00:00.000Z' },
    ],
  ])('of %j is %j', (query, params) => {
    expect(queryParams(prepareParams(query))).toEqual(params);
  });
});
