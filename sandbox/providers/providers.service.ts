/*
 * Registers the HTTP routes that embedded widgets, players and games call, and the small pages
 * that their frames load. A payment visit's outcome and a game round go through the shared
 * `operator`, each found by a token in the body. Other routes answer from generated playlists,
 * boosts or HTML, and a static folder serves the remaining addresses.
 */
import fastifyStatic from '@fastify/static';
import { resolve } from 'node:path';
import { refuse } from '../http/refusals';
import type { Service } from '../services';
import { betBuilderRoutes } from './bet-builder.routes';
import { listBoosts } from './boosts';
import { nameMatch, playlist, providerPage, tellHeight } from './frames';
import { playRound } from './game-rounds';
import type { ProviderOutcome } from './payment-provider';

/** The scripts of outside companies whose widgets and players the pages embed. */
export const providersService: Service = async (app, { operator }) => {
  app.post<{ Body: Readonly<Record<string, unknown>> | undefined }>('/addCustomLog', async ({ body }, reply) => {
    // A falsy field counts as missing, so an empty text or 0 is reported like an absent one.
    const missing = ['cookies', 'date', 'logVersion'].filter((field) => !body?.[field]);
    return missing.length > 0 ? reply.code(400).send({ missing }) : {};
  });

  app.post<{ Body: ProviderOutcome & { readonly token: string } }>('/plix/outcome', async ({ body }, reply) => {
    const { token, ...outcome } = body;
    // A token that was never issued, or whose outcome has already been taken, ends in 404.
    return operator.paymentProvider.endVisit(token, outcome) ? {} : reply.code(404).send({});
  });

  app.post<{ Body: { readonly token: string } }>('/games/rounds', async ({ body }) => {
    const session = operator.sessions.findByProviderToken(body.token);
    return playRound(session ?? refuse('A sessão terminou.', 403), operator.time());
  });

  app.get('/streams/:match', async (_, reply) => reply.type('application/vnd.apple.mpegurl').send(playlist()));

  app.get<{ Params: { match: string } }>('/boosts/:match', async ({ params }) =>
    listBoosts(operator.offer.world, params.match),
  );

  await app.register(betBuilderRoutes, { operator });

  // Address, title and optional script; where the script is left out, `providerPage` uses its
  // empty default.
  const frames: readonly (readonly [string, string, string?])[] = [
    ['/twitch/', 'Twitch'],
    ['/youtube/embed/:video', 'YouTube'],
    ['/animation/', 'Animação', nameMatch],
    ['/esports/:client/event-info/:match', 'Informação', tellHeight('eventInfo')],
    ['/esports/:client/pregame-stats/:match', 'Estatísticas antes da partida', tellHeight('preStats')],
    ['/esports/:client/live-timeline/:match', 'Linha do tempo', tellHeight('liveTimeline')],
    ['/esports/:client/live-stats/:match', 'Estatísticas ao vivo', tellHeight('liveStats')],
    ['/esports/:client/stream/:match', 'Transmissão', tellHeight('stream')],
  ];
  for (const [address, title, script] of frames) {
    app.get(address, async (_, reply) => reply.type('text/html').send(providerPage(title, script)));
  }

  // The folder is resolved from the working directory, so the process has to start in the
  // project's root.
  await app.register(fastifyStatic, { root: resolve('sandbox/providers/public'), decorateReply: false });
};
