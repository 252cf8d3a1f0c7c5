/*
 * Registers four groups of routes one after another on the same app and hands each the same
 * operator, so that they share its state.
 */
import type { Service } from '../services';
import { groupsRoutes } from './groups.routes';
import { marketsRoutes } from './markets.routes';
import { matchesRoutes } from './matches.routes';
import { tvStreamsRoutes } from './tv-streams.routes';

/** The second-generation offer over HTTP. */
export const offerService: Service = async (app, { operator }) => {
  for (const routes of [groupsRoutes, marketsRoutes, matchesRoutes, tvStreamsRoutes]) {
    await app.register(routes, { operator });
  }
};
