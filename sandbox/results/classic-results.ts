/*
 * Serves the results centre's sports, the matches of one sport and the selections of one match,
 * all from the operator's world. One loop registers the match and selection routes twice, under
 * `/` and `/virtual-`, each over its own part of the results. Clients go from number to number: a
 * sport's leads to its matches, a match's to its selections.
 */
import type { ResultMatch, ResultSelection, ResultSport } from '@modules/core/api/results/result-records';
import { ResultStatus } from '@modules/core/api/results/result-status.enum';
import { requireApiHeaders } from '../http/api-headers';
import { Query, asks } from '../http/question';
import { sendRange } from '../http/range';
import { known } from '../http/refusals';
import type { Service } from '../services';
import { MatchResult, matchResults, sportsWithResults } from './results';
import { virtualSport } from './virtual-races';

interface ListRoute {
  Querystring: Query;
}

const question = (...keys: string[]) => ({ ...asks({ keys, hasNoLanguage: true }), onRequest: requireApiHeaders });

/** The results centre of the first generation: virtual sports have addresses of their own. */
export const classicResults: Service = async (app, { operator }) => {
  app.get('/sports/', question(), async (request, reply) => {
    const sports = sportsWithResults(operator.offer.world).map(
      ({ number, name, label, position, type }): ResultSport => ({ id: number, name, label, position, type }),
    );
    return sendRange(request, reply, '', sports);
  });

  for (const isVirtual of [false, true]) {
    const prefix = isVirtual ? '/virtual-' : '/';
    // A function, so that each request works on the world as it is then.
    const results = (): MatchResult[] =>
      matchResults(operator.offer.world).filter(({ sportId }) => (sportId === virtualSport.id) === isVirtual);

    app.get<ListRoute>(`${prefix}matches/`, question('sport_id', 'date_from', 'date_to'), async (request, reply) => {
      const { sport_id: sportNumber, date_from: from, date_to: to } = request.query;
      const sport = sportsWithResults(operator.offer.world).find(({ number }) => number === Number(sportNumber));
      // Both dates are inclusive, and a missing or unreadable one leaves its side open, since NaN
      // gives way to an infinity. An unknown sport yields an empty list.
      const matches = results().filter(
        ({ sportId, date }) =>
          sportId === sport?.id &&
          Date.parse(date) >= (Date.parse(from ?? '') || -Infinity) &&
          Date.parse(date) <= (Date.parse(to ?? '') || Infinity),
      );
      return sendRange(request, reply, '', matches.map(matchRecord));
    });

    app.get<ListRoute>(`${prefix}selections/`, question('match_id'), async (request, reply) => {
      // Searches only this prefix's results, so a virtual match is not found under `/selections/`.
      const match = known(results().find(({ number }) => number === Number(request.query['match_id'])));
      return sendRange(request, reply, '', selectionRecords(match));
    });
  }
};

/**
 * A match with a name goes out without participants, region or competition.
 */
function matchRecord({ number, date, name, home, away, region, sport }: MatchResult): ResultMatch {
  return name
    ? { id: number, date, name, sport }
    : { id: number, date, participants: { home, away }, region, sport, competition: 0 };
}

/**
 * Flattens the markets: two with three selections each give six records, all dated like the match.
 */
function selectionRecords({ date, markets }: MatchResult): ResultSelection[] {
  return markets().flatMap((market) =>
    market.selections.map(({ number, name, outcome }) => ({
      id: number,
      marketId: market.number,
      marketName: market.name,
      name,
      result: ResultStatus[outcome],
      updated: date,
    })),
  );
}
