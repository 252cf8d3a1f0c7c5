/*
 * Plays the provider's schedule and widget pages behind one check of brand, language and token.
 * The widget's HTML is read once at the start, and both widget addresses send that same page once
 * their query names a league or a match.
 */
import { FastifyReply, FastifyRequest } from 'fastify';
import { readFile } from 'node:fs/promises';
import type { Service } from '../services';
import { playerPropsSchedule } from './schedule';

interface ProviderRequest {
  Querystring: { sb?: string; language?: string; jwtToken?: string; leagueId?: string; event?: string };
}

/** The outside provider of bets on single players. */
export const playerPropsService: Service = async (app, { operator }) => {
  const widget = await readFile('sandbox/player-props/widget.html', 'utf8');

  app.addHook('preHandler', async (request: FastifyRequest<ProviderRequest>, reply: FastifyReply) => {
    const { sb, language, jwtToken } = request.query;
    // A guest has no session, so both sides are undefined and match; a logged-in player must send
    // the session's own token.
    if (!sb || !language || jwtToken !== operator.sessions.of(request)?.providerToken) {
      await reply.code(400).send({ error: 'Brand, language or token is wrong.' });
    }
  });

  // An empty list set by a test counts as a schedule; the world's matches step in only when none
  // is set.
  app.get('/api/schedule', async () => ({
    data: operator.playerPropsSchedule ?? playerPropsSchedule(operator.offer.world),
  }));

  app.get<ProviderRequest>('/cross-game-widgets', async ({ query }, reply) =>
    query.leagueId ? reply.type('text/html').send(widget) : reply.code(400).send({ error: 'Which league?' }),
  );

  app.get<ProviderRequest>('/widgets', async ({ query }, reply) =>
    query.event ? reply.type('text/html').send(widget) : reply.code(400).send({ error: 'Which match?' }),
  );
};
