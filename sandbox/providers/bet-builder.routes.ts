import { known, refuse } from '../http/refusals';
import type { Service } from '../services';
import { addCombination, findSelection } from '../world';

/** So many markets of a match does the provider offer for combinations. */
const MARKETS = 12;

/** What the bet builder's own page asks for: the picks of a match, and the number of a combination of them. */
export const betBuilderRoutes: Service = async (app, { operator }) => {
  app.get<{ Params: { fixture: string } }>('/bet-builder/:fixture', async ({ params }) => {
    const { markets } = known(operator.offer.world.matchesByNumber.get(Number(params.fixture)));
    return [...markets.values()]
      .filter(({ state }) => state.status === 'open')
      .slice(0, MARKETS)
      .map(({ name, selections = [] }) => ({
        name,
        picks: selections
          .filter(({ status }) => status === 'open')
          .map(({ selection_id: id, name: pick, rate }) => ({ id, name: pick, odds: rate?.decimal })),
      }));
  });

  app.post<{ Body: { readonly picks?: readonly string[] } }>('/bet-builder/', async ({ body }) => {
    const { world } = operator.offer;
    const picks = body.picks ?? [];
    const matches = new Set(picks.map((id) => findSelection(world, id)?.match));
    if (picks.length < 2 || matches.size !== 1 || matches.has(undefined)) {
      refuse({ error_message: 'A combination has several picks of one match.' });
    }
    return { number: addCombination(world, picks) };
  });
};
