/*
 * Serves finished sports, matches and markets as JSON lists over three GET routes. Each handler
 * works the results out of the operator's world again, gives them the snake_case fields of its
 * answer and leaves the range to sendRange. A client goes from a sport's id to its matches, and
 * from a match's id to its markets.
 */
import type { ResultMarketJson, ResultMatchJson, ResultSportJson } from '@modules/core/api/results/result-records';
import { requireApiHeaders } from '../http/api-headers';
import { asks } from '../http/question';
import { sendRange } from '../http/range';
import { known } from '../http/refusals';
import type { Service } from '../services';
import { matchResults, sportsWithResults } from './results';

const question = { ...asks({ hasNoLanguage: true }), onRequest: requireApiHeaders };

/** The results centre. */
export const resultsService: Service = async (app, { operator }) => {
  const unit = 'items';

  app.get('/sports/', question, async (request, reply) => {
    const sports = sportsWithResults(operator.offer.world).map(
      ({ id, type, name, label, position }): ResultSportJson => ({
        sport_id: id,
        sport_type: type,
        name,
        label,
        position,
      }),
    );
    return sendRange(request, reply, unit, sports);
  });

  app.get<{ Params: { sport: string } }>('/matches/:sport', question, async (request, reply) => {
    const matches = matchResults(operator.offer.world)
      .filter(({ sportId }) => sportId === Number(request.params.sport))
      .map(({ id, date, home, away, region, sport }): ResultMatchJson => ({
        match_id: id,
        date,
        home,
        away,
        region_names: region,
        sport,
      }));
    return sendRange(request, reply, unit, matches);
  });

  app.get<{ Params: { match: string } }>('/markets/:match', question, async (request, reply) => {
    const match = known(matchResults(operator.offer.world).find(({ id }) => id === request.params.match));
    // Only here is markets() called, so the selections are built for this one match and not for
    // each match that find has passed.
    const markets = match.markets().map(({ id: marketId, name, selections }): ResultMarketJson => ({
      name,
      selections: selections.map((selection) => ({
        selection_id: selection.id,
        market_id: marketId,
        name: selection.name,
        outcome: selection.outcome,
        updated: match.date,
      })),
    }));
    return sendRange(request, reply, unit, markets);
  });
};
