import { World, findSelection } from '../world';
import { Pick, Ticket, picksOf } from './ticket';

/** What the operator keeps of an early cash-out. */
const margin = 0.05;

export interface EarlyCashout {
  /** Whether it can be taken now. */
  readonly active: boolean;
  readonly amount: number;
}

/**
 * What a bet is worth now: the odds at which it was placed, against today's. Nobody cashes out a bonus, nor a bet on a
 * match that is over, also before its outcome is known.
 */
export function earlyCashoutOf(ticket: Ticket, world: World): EarlyCashout {
  const picks = picksOf(ticket);
  const isOver = ({ outcome, matchId }: Pick): boolean =>
    !outcome && world.matches.get(matchId)?.match.state.status === 'closed';
  const isOpen = !ticket.payout && !ticket.bonus && picks.some(({ outcome }) => !outcome) && !picks.some(isOver);
  const worth = isOpen ? ticket.parts.reduce((sum, part) => sum + part.stake * worthOf(part.picks, world), 0) : 0;
  const amount = Math.floor(100 * (1 - margin) * worth) / 100;
  return { active: amount > 0 && picks.every((pick) => pick.outcome || isOffered(pick, world)), amount };
}

function worthOf(picks: readonly Pick[], world: World): number {
  return picks.reduce((product, { outcome, rate, selectionId }) => {
    const now = findSelection(world, selectionId)?.selection.rate?.decimal;
    switch (outcome) {
      case 'won':
        return product * rate.decimal;
      case 'lost':
        return 0;
      case 'returned':
        return product;
      default:
        return now ? (product * rate.decimal) / now : 0;
    }
  }, 1);
}

function isOffered({ selectionId }: Pick, world: World): boolean {
  const found = findSelection(world, selectionId);
  return (
    found?.match.match.state.status === 'open' &&
    found.market.state.status === 'open' &&
    found.selection.status === 'open'
  );
}
