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
  /** Names the market of a list, and opens the choice of others. */
  readonly marketChoice: string;
  /** Where the app asks for one match: its id follows. */
  readonly matchRecord: string;
  /** Where the app asks for live matches, and where it hears of changes. */
  readonly liveMatches: string;
  readonly socket: string;
  /** What the app calls the records that the sandbox's controls name by their texts. */
  idOf(matchId: string): string;
  selectionIdOf(selectionId: string): string | number;
}

export const SECOND_GENERATION: Offer = {
  row: 'match-row',
  matchPage: 'match-details',
  markets: 'match-markets-view',
  marketChoice: 'market-chooser',
  matchRecord: '/op/offer/matches/',
  liveMatches: '/op/offer/matches/conference-view/',
  socket: '/op/sockets/offer',
  idOf: (id) => id,
  selectionIdOf: (id) => id,
};

export const FIRST_GENERATION: Offer = {
  edition: 'classic',
  row: 'match-item',
  matchPage: 'single-match-view',
  markets: 'markets-group',
  marketChoice: 'market-select-modal-button',
  matchRecord: '/op/classic/_api/v1/offer/matches/full/',
  liveMatches: '/op/classic/_api/v1/offer/matches/?is_live=true',
  socket: '/op/sockets/classic',
  idOf: (id) => String(marketNumber(id)),
  selectionIdOf: selectionNumber,
};

/** For journeys that hold in both: `describe.each(OFFERS)('in the edition $edition', (offer) => …)`. */
export const OFFERS: readonly Offer[] = [SECOND_GENERATION, FIRST_GENERATION];

/** Where an edition stands on an operator: "classic" is `classic.localhost`. */
export function originOf(address: string, edition?: string): string {
  return edition ? address.replace('localhost', `${edition}.localhost`) : address;
}
