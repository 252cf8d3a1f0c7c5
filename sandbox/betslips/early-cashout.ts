import { World, findSelection } from '../world';
import { Pick, Ticket, picksOf } from './ticket';

/** What the operator keeps of an early cash-out. */
const margin = 0.05;

export interface EarlyCashout {
  /** Whether it can be taken now. */
  readonly active: boolean;
  readonly amount: number;
}

/** What a bet is worth now: the odds at which it was placed, against today's. Nobody cashes out a bonus. */
export function earlyCashoutOf(ticket: Ticket, world: World): EarlyCashout {
  const picks = picksOf(ticket);
  const isOpen = !ticket.payout && !ticket.bonus && picks.some(({ outcome }) => !outcome);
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
