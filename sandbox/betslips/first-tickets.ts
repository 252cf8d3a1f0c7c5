/*
 * Builds the bets that players already have when a sandbox starts. The table says what kind of
 * pick each bet needs; generators turn open and finished matches into such picks, and `ticketOf`
 * makes a ticket from them. The generators and the random source are shared by the whole run, so
 * the order in which picks are drawn is part of the result: a changed or inserted order can give
 * later bets other matches.
 */
import { FinishedMatch, Outcome, World, WorldMatch, finishedMatches } from '../world';
import { oddsFor, rateOf } from '../world/offer/odds';
import { Random } from '../world/random';
import { Pick, Ticket, combinations, pickOf, uuidOf } from './ticket';

/**
 * The first two ask for picks still undecided, the other three for picks with the outcome of that
 * name.
 */
type Wish = 'live' | 'coming' | 'won' | 'lost' | 'returned';

interface Order {
  readonly type: Ticket['type'];
  readonly stake: number;
  readonly picks: readonly Wish[];
  /** All picks together when missing. */
  readonly sizes?: readonly number[];
  /**
   * Left undefined on the ticket when missing, so a question for one place doesn't find it.
   */
  readonly place?: Ticket['place'];
}

const hourMs = 3_600_000;

/** What each player has bet before the world began, the latest first. */
const orders: Readonly<Record<string, readonly Order[]>> = {
  marina: [
    { type: 'single', stake: 20, picks: ['live'] },
    { type: 'combi', stake: 15, picks: ['live', 'coming', 'coming'] },
    { type: 'single', stake: 50, picks: ['coming'] },
    { type: 'system', stake: 40, picks: ['coming', 'coming', 'coming'], sizes: [2, 3] },
    { type: 'single', stake: 10, picks: ['live'] },
    { type: 'combi', stake: 5, picks: ['coming', 'coming', 'coming', 'coming'] },
    { type: 'single', stake: 30, picks: ['won'] },
    { type: 'combi', stake: 12, picks: ['won', 'lost', 'won'] },
    { type: 'single', stake: 25, picks: ['lost'] },
    { type: 'system', stake: 30, picks: ['won', 'won', 'lost'], sizes: [2] },
    { type: 'single', stake: 8, picks: ['lost'] },
    { type: 'combi', stake: 10, picks: ['won', 'won'] },
  ],
  rafael: [
    { type: 'single', stake: 5, picks: ['live'] },
    { type: 'single', stake: 5, picks: ['won'] },
  ],
  beatriz: [
    { type: 'single', stake: 30, picks: ['coming', 'live', 'coming'], sizes: [1] },
    { type: 'single', stake: 20, picks: ['returned'] },
  ],
  osvaldo: [
    { type: 'single', stake: 10, picks: ['won'], place: 'POS' },
    { type: 'single', stake: 2, picks: ['lost'], place: 'terminal' },
    { type: 'single', stake: 4, picks: ['won'], place: 'terminal' },
  ],
  camila: [
    { type: 'single', stake: 20, picks: ['won'], place: 'POS' },
    { type: 'combi', stake: 10, picks: ['won', 'won'], place: 'POS' },
    { type: 'single', stake: 15, picks: ['returned'], place: 'POS' },
    { type: 'single', stake: 5, picks: ['lost'], place: 'POS' },
    { type: 'single', stake: 25, picks: ['coming'], place: 'POS' },
  ],
};

/** The players' bets by login. The same world gives the same bets. */
export function firstTickets(world: World): Map<string, Ticket[]> {
  // A fixed seed of its own: the draws below repeat exactly as long as the world and the order of
  // calls stay the same.
  const random = new Random(7);
  const open = random.shuffled([...world.matches.values()].filter(({ match }) => match.state.status === 'open'));
  const finished = finishedMatches(world);
  // Won picks come from finished matches at even indexes and lost ones from odd indexes, so no
  // match serves both.
  const won = settledPicks(
    finished.filter((_, index) => index % 2 === 0),
    'won',
    random,
  );
  // Nothing is drawn yet. `returned` wraps the same generator as `won`, so a returned pick uses up
  // a match that a won pick could have had.
  const sources: Readonly<Record<Wish, Iterator<Pick, undefined>>> = {
    live: openPicks(
      open.filter(({ match }) => match.state.is_live),
      random,
    ),
    coming: openPicks(
      open.filter(({ match }) => match.state.is_pre),
      random,
    ),
    won,
    returned: returnedPicks(won),
    lost: settledPicks(
      finished.filter((_, index) => index % 2 === 1),
      'lost',
      random,
    ),
  };
  return new Map(
    Object.entries(orders).map(([login, list], player) => {
      // The index counts dropped orders too, so ids don't shift when one is missing. The first
      // player's begin at 880100, the second's at 1760200.
      const tickets = list.flatMap((order, index): Ticket[] => {
        // A source that has run dry adds nothing, which leaves the list too short. The bet is then
        // dropped as a whole, though the picks already drawn stay used.
        const picks = order.picks.flatMap((wish) => sources[wish].next().value ?? []);
        const isComplete = picks.length === order.picks.length;
        return isComplete ? [ticketOf(order, picks, 880_100 * (player + 1) + index, world.now - index * hourMs)] : [];
      });
      // The table's order isn't enough, because an early match can move a bet further back in time
      // than the one listed after it.
      return [login, tickets.sort((a, b) => b.created.localeCompare(a.created))];
    }),
  );
}

function ticketOf({ type, stake, sizes, place }: Order, picks: readonly Pick[], id: number, latest: number): Ticket {
  // A system has one part per combination: three picks with sizes 2 and 3 give three pairs and one
  // triple, so a stake of 40 becomes four parts of 10.
  const parts = (sizes ?? [picks.length]).flatMap((size) => combinations(picks, size));
  // A bet must be older than its matches. If its earliest one began two hours ago, it was placed
  // three hours ago, even when `latest` is now.
  const created = Math.min(latest, ...picks.map(({ matchDate }) => Date.parse(matchDate) - hourMs));
  return {
    id,
    uuid: uuidOf(id),
    type,
    created: new Date(created).toISOString(),
    place,
    currency: 'BRL',
    rateType: 'decimal',
    parts: parts.map((combination) => ({ stake: stake / parts.length, picks: combination })),
    tax: 0,
    boost: 1,
  };
}

/** Matches that were called off, whatever their score. */
function* returnedPicks(picks: Iterable<Pick>): Generator<Pick, undefined> {
  for (const pick of picks) {
    // The copy keeps the odds of the won pick and replaces its outcome.
    yield { ...pick, outcome: 'returned' };
  }
  return undefined;
}

function* openPicks(matches: readonly WorldMatch[], random: Random): Generator<Pick, undefined> {
  for (const match of matches) {
    // A match whose main market is missing or not open is passed over. Others give at most one
    // pick, so a combination from one source never holds a match twice.
    const market = [...match.markets.values()].find(({ is_primary, state }) => is_primary && state.status === 'open');
    const selections = market?.selections?.filter(({ status }) => status === 'open') ?? [];
    if (market && selections.length > 0) {
      yield pickOf(match, market, random.pick(selections));
    }
  }
  return undefined;
}

function* settledPicks(
  matches: readonly FinishedMatch[],
  outcome: Outcome,
  random: Random,
): Generator<Pick, undefined> {
  for (const match of matches) {
    const market = [...match.markets.values()].find(({ is_primary }) => is_primary);
    // The outcome is looked up, not made: a match where no selection of the main market ended that
    // way is skipped.
    const selection = market?.selections?.find(({ selection_id: id }) => match.outcomes.get(id) === outcome);
    if (market && selection) {
      // Its last odds, from the end of the match, would pay next to nothing.
      const rate = rateOf(oddsFor(random.between(0.3, 0.7), 0, 10));
      // The overriding fields must follow the spread, or the values from `pickOf` would win.
      yield { ...pickOf(match, market, selection), rate, outcome, isLive: false };
    }
  }
  return undefined;
}
