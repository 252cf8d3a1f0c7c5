import { marketNumber, selectionNumber } from '@sandbox/world';

/** How one generation of the offer stands on the pages of its edition, and in what the operator sends. */
export interface Offer {
  /** For `visitor`; the default edition has no name. */
  readonly edition?: string;
  /** A match in a list. In both generations its odds buttons are `.odds`. */
  readonly row: string;
  /** All of a match's page, and its markets alone. */
  readonly matchPage: string;
  readonly markets: string;
  /** Where the app asks for one match: its id follows. */
  readonly matchRecord: string;
  /** Where it asks for the matches of the picks, and nobody else does. */
  readonly matchesOfPicks: string;
  /** The live page without any match. */
  readonly nothingLive: string;
  /** Where the app asks for live matches, and where it hears of changes. */
  readonly liveMatches: string;
  readonly socket: string;
  /** Where bets are placed. Addresses of other requests begin so, too. */
  readonly bets: string;
  /** What the app calls the records that the sandbox's controls name by their texts. */
  idOf(matchId: string): string;
  selectionIdOf(selectionId: string): string | number;
  /** An id as the other generation has them. */
  readonly foreignId: string | number;
}

export const SECOND_GENERATION: Offer = {
  row: 'match-row',
  matchPage: 'match-details',
  markets: 'match-markets-view',
  matchRecord: '/op/offer/matches/',
  matchesOfPicks: '/op/offer/matches/?lang=',
  nothingLive: 'Não há eventos disponíveis',
  liveMatches: '/op/offer/matches/conference-view/',
  socket: '/op/sockets/offer',
  bets: '/op/betslips/',
  idOf: (id) => id,
  selectionIdOf: (id) => id,
  foreignId: 700001,
};

export const FIRST_GENERATION: Offer = {
  edition: 'classic',
  row: 'match-item',
  matchPage: 'single-match-view',
  markets: 'markets-group',
  matchRecord: '/op/classic/_api/v1/offer/matches/full/',
  matchesOfPicks: '/op/classic/_api/v1/offer/matches/full/',
  nothingLive: 'no momento não há Jogos ao Vivo',
  liveMatches: '/op/classic/_api/v1/offer/matches/?is_live=true',
  socket: '/op/sockets/classic',
  bets: '/op/classic/_api/v1/betslip/',
  idOf: (id) => String(marketNumber(id)),
  selectionIdOf: selectionNumber,
  foreignId: 'bc:700001',
};

/** For journeys that hold in both: `describe.each(OFFERS)('in the edition $edition', (offer) => …)`. */
export const OFFERS: readonly Offer[] = [SECOND_GENERATION, FIRST_GENERATION];

/** Where an edition stands on an operator: "classic" is `classic.localhost`. */
export function originOf(address: string, edition?: string): string {
  return edition ? address.replace('localhost', `${edition}.localhost`) : address;
}
