/*
 * Answers two addresses with the streams of one match, as a list with one entry or none. Both look
 * the match up in the operator's world and let streamsOf decide by the match's own settings and
 * the visitor's country. The first also demands a session; the second does without one but keeps
 * only the providers on a short public list.
 */
import { TvStreamJson } from '@modules/shared/models/offer-json';
import { FastifyRequest } from 'fastify';
import { originOf } from '../http/origin';
import { asks } from '../http/question';
import { known } from '../http/refusals';
import type { Service } from '../services';
import { WorldMatch } from '../world';

interface StreamRoute {
  Params: { matchId: string };
}

/** Where a match can be watched: some only by those who are signed in. */
export const tvStreamsRoutes: Service = async (app, { operator }) => {
  const matchOf = (request: FastifyRequest<StreamRoute>): WorldMatch =>
    known(operator.offer.world.matches.get(request.params.matchId));

  app.get<StreamRoute>('/matches/tv-streams/:matchId', asks({ hasNoLanguage: true }), async (request) => {
    operator.sessions.require(request);
    return streamsOf(matchOf(request), request);
  });

  app.get<StreamRoute>('/matches/public-tv-streams/:matchId', asks({ hasNoLanguage: true }), async (request) =>
    streamsOf(matchOf(request), request).filter(({ provider }) => publicProviders.includes(provider)),
  );
};

const publicProviders = ['twitch', 'youtube'];

function streamsOf({ number, match }: WorldMatch, request: FastifyRequest): TvStreamJson[] {
  const { enabled, countries, stream_provider: provider } = match.streams ?? {};
  // The comparison with the listed countries is exact, so the header is put in upper case first:
  // "br" finds a listed "BR".
  const country = String(request.headers['x-real-ip-country'] ?? '').toUpperCase();
  if (!enabled || !provider || !countries?.includes(country)) {
    return [];
  }
  return [{ provider, urls: { hls: { url: addressOf(provider, number, `${originOf(request)}/op/providers`) } } }];
}

/** Streams of other houses are addressed as those houses do it. */
function addressOf(provider: string, number: number, providers: string): string {
  // The match's number goes into each address: with 7 the default case ends in "/streams/7.m3u8".
  switch (provider) {
    case 'twitch':
      return `${providers}/twitch/?channel=arena${number}&parent=twitch.example`;
    case 'youtube':
      return `${providers}/youtube/watch?v=${number}`;
    default:
      return `${providers}/streams/${number}.m3u8`;
  }
}
