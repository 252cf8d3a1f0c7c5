import { MatchJson } from '@modules/shared/models/offer-json';
import { Fixture } from '../fixtures';
import { Random } from '../random';
import { League } from './leagues';
import { Sport, sportOf } from './sports';

/** What the operator offers around a match: pictures, streams, the bet builder. */
export type MatchExtras = Pick<MatchJson, 'rank' | 'info' | 'integrations' | 'streams'>;

/** Most matches of e-sport are shown by somebody. */
const ESPORT_STREAMS = ['twitch', 'youtube', undefined, 'twitch'];

export function extrasOf(league: League, number: number, random: Random): MatchExtras {
  const sport = sportOf(league.sportId);
  const isFamous = league.tier === 1;
  const hasStream = random.happens(isFamous ? 0.6 : 0.15);
  return {
    rank: 100 - 20 * league.tier + random.whole(0, 9),
    info:
      league.name.startsWith('Taça') && random.happens(0.3)
        ? `Jogo de volta, ida: ${random.whole(0, 3)}-${random.whole(0, 2)}`
        : '',
    integrations: {
      livescorepro_id: !sport.isEsport && random.happens(isFamous ? 0.7 : 0.3) ? `lsp-${number}` : null,
      scoreframe_id: noScoreframe(sport, random),
      bg_betbuilder: league.provider === 'bg' && sport.label === 'football',
      abios_enabled: !!sport.isEsport && league.provider === 'bc',
      score_tracker: null,
      betbuilder_id: league.provider === 'bg' && sport.label === 'football' ? `bb:${number}` : null,
    },
    streams: streamsOf(
      hasStream
        ? streamProvider(league, sport, random)
        : sport.isEsport && ESPORT_STREAMS[number % ESPORT_STREAMS.length],
    ),
  };
}

/** No provider draws a match here. The chance is taken all the same: each later one hangs on it. */
function noScoreframe(sport: Sport, random: Random): null {
  if (!sport.isEsport) {
    random.next();
  }
  return null;
}

function streamsOf(provider: string | false | undefined): MatchExtras['streams'] {
  return { enabled: !!provider, countries: provider ? ['BR', 'PT', 'AR'] : [], stream_provider: provider || null };
}

function streamProvider(league: League, sport: Sport, random: Random): string {
  if (sport.isEsport) {
    return random.pick(['twitch', 'youtube']);
  }
  return league.provider === 'm' ? 'br' : league.provider;
}

/** Famous leagues have up to 40 markets a match, small ones a handful. */
export function marketCountOf(league: League, random: Random): number {
  return league.tier === 1 ? random.whole(28, 40) : league.tier === 2 ? random.whole(10, 24) : random.whole(3, 10);
}

/** The one team whose football matches have several hundred markets. */
export function isGreatMatch({ home, away }: Pick<Fixture, 'home' | 'away'>): boolean {
  return [...home, ...away].includes('Estrela do Cerrado');
}

export const greatMatchMarketCount = 300;
